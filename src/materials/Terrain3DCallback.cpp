/*
 * Lights the 3D view's ground for each vertex and colours it for each pixel. The height limits,
 * the altitude, the light and the warning functions come from GroundCallback, and this class adds
 * the world matrix and the camera's position. Both are read from the driver at each draw, so the
 * transforms must be set before the mesh is drawn.
 */
#include "materials/Terrain3DCallback.h"

// The light is worked out for each vertex: vertices lie close enough together, and there are far fewer of
// them than pixels.
const char* const Terrain3DCallback::vertexProgram = R"(
uniform mat4 uWMatrix;
uniform vec3 camPos, lightDir;
varying vec2 vCell;
varying float vElevation, vBrightness, vGloss, vNearness;

void main() {
  const float ambient = 0.325, sunlight = 1.75;
  vec3 world = (uWMatrix * gl_Vertex).xyz;
  vec3 normal = normalize((uWMatrix * vec4(gl_Normal, 0.0)).xyz), toCamera = normalize(camPos - world);
  float lit = max(dot(-lightDir, normal), 0.0), facing = max(dot(toCamera, normal), 0.0);
  float mirrored = max(dot(reflect(lightDir, normal), toCamera), 0.0);
  vBrightness = ambient + (1.0 - ambient) * sunlight * 0.5 * (lit + facing);
  vGloss = 0.04 * mirrored * mirrored;
  vNearness = 1.0 - smoothstep(4000.0, 12000.0, distance(camPos, world));  // far grid lines would flicker
  vElevation = world.y;
  vCell = 100.0 * gl_MultiTexCoord0.xy;
  gl_Position = gl_ModelViewProjectionMatrix * gl_Vertex;
}
)";

// Brightness b is scaled by 2.6 * b / (1 + b), which flattens out: 0.325, the least, gives about
// 0.64, and 1 gives 1.3. Heights within half a metre of 0 are drawn as water. The gloss is added
// after the warning, so it lies on warned ground too, but it adds 0.04 at most.
static constexpr const char* groundProgram3D = R"(
varying vec2 vCell;
varying float vElevation, vBrightness, vGloss, vNearness;

// The colours are muted and never bright: bright ground could be taken for a warning.
vec3 groundColor() {
  const vec3 water = vec3(0.0, 0.19608, 0.42353);
  const float daylight = 2.6, greyness = 0.4;
  vec3 land = texture2D(uTextureUnit0, vec2((vElevation - uMinH) / (uMaxH - uMinH), 0.5)).rgb;
  land = mix(land, vec3(dot(land, vec3(1.0 / 3.0))), greyness);
  return daylight * vBrightness / (1.0 + vBrightness) * (abs(vElevation) < 0.5 ? water : land);
}

vec3 warned(vec3 color) {
  float clearance = uAltitude - vElevation;
  return mix(vBrightness * getWarningColor(clearance), color, getOwnShare(clearance));
}

float gridAndGrain() {
  const float darkest = 0.775;
  vec2 line = 1.0 - abs(2.0 * fract(vCell) - 1.0);
  for (int i = 0; i < 5; ++i) line *= line;
  float grid = mix(1.0, (1.0 - line.x) * (1.0 - line.y), vNearness);
  return mix(darkest, 1.0, grid) * mix(darkest, 1.0, texture2D(uTextureUnit1, 4.0 * vCell).g);
}

void main() {
  gl_FragColor = vec4(smoothstep(0.0, 1.0, gridAndGrain() * warned(groundColor()) + vGloss), 1.0);
}
)";

std::string Terrain3DCallback::getFragmentProgram() {
  // The warning part goes first, since this program uses its uniforms and functions without
  // declaring them.
  return std::string(warningProgram).append(groundProgram3D);
}

void Terrain3DCallback::OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) {
  // The base sets lightDir, which the vertex program needs, as well as the texture units. Without
  // this call the shaders would lack both.
  GroundCallback::OnSetConstants(services, userData);
  const irr::video::IVideoDriver& driver = *services->getVideoDriver();
  // Inverting the view matrix turns its translation into the camera's position in the world, from
  // which the shader gets the gloss and the distance at which the grid fades.
  const irr::core::matrix4 fromView(driver.getTransform(irr::video::ETS_VIEW),
                                    irr::core::matrix4::EM4CONST_INVERSE);
  const irr::core::vector3df camera = fromView.getTranslation();
  services->setVertexShaderConstant("uWMatrix", driver.getTransform(irr::video::ETS_WORLD).pointer(), 16);
  // Three floats are read from X on, so this relies on X, Y and Z lying next to each other.
  services->setVertexShaderConstant("camPos", &camera.X, 3);
}
