/*
 * Holds the shader sources. The fragment program reads the distance from the texture's alpha and
 * makes it opacity by a soft step around uFatness: with 0.5 and a smoothing of 0.1, a distance of
 * 0.4 is clear, 0.5 half opaque and 0.6 solid. A second step, at uFatness + uBorderSize, blends
 * from the border's colour to the text's.
 */
#include "gui/text/FontShaders.h"

// The shader callbacks set the uniforms by name, so a renamed one must change there too.
const char* const fontVertexProgram = R"(
uniform mat4 uWVPMatrix;
varying vec2 vTextureCoord0;

void main() {
  gl_Position = uWVPMatrix * gl_Vertex;
  gl_FrontColor = gl_Color;
  vTextureCoord0 = gl_MultiTexCoord0.xy;
}
)";

// In the distance field, a glyph's outline has the value 0.5, and its inside larger ones.
const char* const fontFragmentProgram = R"(
uniform sampler2D uTextureUnit0;
uniform float uFatness;
uniform float uSmoothing;
uniform vec3 uBorderColor;
uniform float uBorderSize;
#ifdef SHADOWS
uniform vec2 uShadowOffset;
uniform float uShadowSmoothing;
uniform vec4 uShadowColor;
#endif
varying vec2 vTextureCoord0;

float distanceAt(vec2 place) { return texture2D(uTextureUnit0, place).a; }
float coverage(float distance, float edge, float smoothing) {
  return smoothstep(edge - smoothing, edge + smoothing, distance);
}

void main() {
  float distance = distanceAt(vTextureCoord0);
  float inside = coverage(distance, uFatness, uSmoothing);
  float withinBorder = coverage(distance, uFatness + uBorderSize, uSmoothing);
  vec4 text = vec4(mix(uBorderColor, gl_Color.rgb, withinBorder), inside * gl_Color.a);
#ifdef SHADOWS
  float shaded = coverage(distanceAt(vTextureCoord0 - uShadowOffset), uFatness, uShadowSmoothing);
  gl_FragColor = mix(vec4(uShadowColor.rgb, uShadowColor.a * shaded), text, text.a);
#else
  gl_FragColor = text;
#endif
}
)";
