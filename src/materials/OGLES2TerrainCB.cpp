/*
 * Lights and colours the ground of the 3D view. The vertex program works out brightness, gloss and
 * the fading of the grid, and the fragment program turns the height into a colour, mixes in the
 * warning and darkens it with grid and grain. The setters only store values, while OnSetConstants
 * adds the transforms that the driver holds at that draw. The height limits start at 0 and the
 * shader divides by their difference, so setHeightLimits has to come before the first draw.
 */
#include "materials/OGLES2TerrainCB.h"

#include "materials/OGLTerrain2DCB.h"

// The light is worked out for each vertex: vertices lie close enough together, and there are far fewer of
// them than pixels.
const char* const OGLES2TerrainCB::vertexProgram = R"(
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

// At a clearance of 158 m the warning's green is 128 / 153, about 0.84, and the ground keeps 25 /
// 50 = 0.5 of its colour. It keeps at least 0.2, so relief still shows under a warning. In the
// grid, five squarings raise the line to its 32nd power: 0.9 drops to about 0.03, which leaves
// thin lines through the middle of the cells.
const char* const OGLES2TerrainCB::fragmentProgram = R"(
uniform sampler2D uTextureUnit0, uTextureUnit1;
uniform float uMinH, uMaxH, uAltitude;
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
  const float warningClearance = 183.0, fadesFrom = 133.0, redClearance = 30.0;
  float clearance = uAltitude - vElevation;
  vec3 warning = vec3(1.0, max(clearance - redClearance, 0.0) / (warningClearance - redClearance), 0.0);
  return mix(vBrightness * warning, color, clamp((clearance - fadesFrom) / (warningClearance - fadesFrom), 0.2, 1.0));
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

void OGLES2TerrainCB::setHeightLimits(float lowest, float average, float highest, float aircraftAltitude) {
  // The average only steers the widening and isn't kept. The altitude stays as it is, since
  // clearance is measured against true heights.
  correctHeightLimitsForTerrainGradient(lowest, average, highest);
  lowestMetres = lowest;
  highestMetres = highest;
  altitudeMetres = aircraftAltitude;
}

void OGLES2TerrainCB::OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32) {
  // The value is taken by reference because its address is passed on: with camera.X and a count of
  // 3 the driver reads X, Y and Z from the caller's vector. A copy would hold just the first
  // number.
  const auto set = [&](const char* name, const auto& value, int count = 1) {
    services->setPixelShaderConstant(name, &value, count);
  };
  constexpr float aboveAllGround = 100000;
  const irr::video::IVideoDriver& driver = *services->getVideoDriver();
  // The view matrix moves the world to the camera, so the translation of its inverse is the
  // camera's place in the world. A camera at a height of 500 m that isn't turned has -500 in the
  // view matrix and 500 here.
  const irr::core::matrix4 fromView(driver.getTransform(irr::video::ETS_VIEW),
                                    irr::core::matrix4::EM4CONST_INVERSE);
  const irr::core::vector3df camera = fromView.getTranslation();
  set("uWMatrix", driver.getTransform(irr::video::ETS_WORLD)[0], 16);
  set("camPos", camera.X, 3);
  set("lightDir", light.X, 3);
  set("uTextureUnit0", irr::s32(0));
  set("uTextureUnit1", irr::s32(1));
  set("uMinH", lowestMetres);
  set("uMaxH", highestMetres);
  set("uAltitude", areWarningsEnabled ? altitudeMetres : aboveAllGround);
}
