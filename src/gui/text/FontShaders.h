#pragma once

// The GLSL programs that turn a distance field into sharp text. With "#define SHADOWS" before it, the
// fragment program draws a drop shadow too.
extern const char* const fontVertexProgram;
extern const char* const fontFragmentProgram;
