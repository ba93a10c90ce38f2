#pragma once

// The GLSL programs that turn a distance field into sharp text. The fragment program draws a drop shadow too
// when
// "#define SHADOWS" stands before it.
extern const char* const OGLFontVS;
extern const char* const OGLFontFS;
