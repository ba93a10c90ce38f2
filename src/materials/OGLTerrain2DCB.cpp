/*
 * Turns a terrain image into shaded ground, or into hill shading for a raster chart. Both programs
 * start with the same reader, which decodes height, normal and share of water, and drops pixels
 * without data before any colour is worked out. On the C++ side the setters store values,
 * OnSetMaterial notes the size of the image, and OnSetConstants passes everything on. The size has
 * to be known by then, since the shader finds the centres of the texels with it.
 */
#include "materials/OGLTerrain2DCB.h"

#include <cmath>

// A texel holds the height plus 12000 m in green and blue, and the normal's x and z in alpha and red. The
// driver can't filter such heights, since the lower byte jumps from 255 to 0: so four texels are decoded
// first, and then mixed. Ground without data has green's highest bit set. It is decoded as a very great
// depth, so that even a small share of it shows in the mixture. There the map's background stays as it is.
static constexpr const char* readGround = R"(
uniform sampler2D uTextureUnit0;
uniform vec2 uImageSize;
uniform float uAltitude;
uniform vec3 lightDir;
varying vec2 vTextureCoord0;

const float warningClearance = 183.0, redClearance = 30.0;

struct Ground {
  float height;
  vec3 normal;
  float water;  // the share of the texels around that are sea
};

vec4 decode(vec2 texel) {
  vec4 stored = texture2D(uTextureUnit0, (texel + 0.5) / uImageSize);
  float height = stored.g * 65280.0 + stored.b * 255.0 - 12000.0 - step(0.5, stored.g) * 1e7;
  return vec4(stored.ar * 2.0 - 1.0, height, step(abs(height), 0.5));
}

Ground readGround() {
  vec2 place = vTextureCoord0 * (uImageSize - 1.0);
  vec2 first = floor(place), share = place - first;
  vec4 mixed = mix(mix(decode(first), decode(first + vec2(1.0, 0.0)), share.x),
                   mix(decode(first + vec2(0.0, 1.0)), decode(first + 1.0), share.x), share.y);
  if (mixed.z < -1000.0) discard;
  float up = sqrt(max(1.0 - dot(mixed.xy, mixed.xy), 0.0));
  return Ground(mixed.z, normalize(vec3(mixed.x, up, mixed.y)), mixed.w);
}

vec3 warningColor(float clearance) {
  return vec3(1.0, max(clearance - redClearance, 0.0) / (warningClearance - redClearance), 0.0);
}
)";

// A warning brings its own alpha and ambient light, and black in place of uMinColor. At a
// clearance of 143 m the plain share is 10 / 50 = 0.2, and it stays there for all lower ground.
// Water is laid on last and so covers warnings as well: fully from a share of 0.65, by half at
// 0.5, which gives a soft shore.
static constexpr const char* groundProgram = R"(
uniform sampler2D uTextureUnit1;
uniform float uMinH, uMaxH, normalAlpha, warnAlpha, uAmbient, uAmbientWarnings;
uniform vec3 uWaterColor, uMinColor;

void main() {
  Ground ground = readGround();
  vec4 color = vec4(texture2D(uTextureUnit1, vec2((ground.height - uMinH) / (uMaxH - uMinH), 0.5)).rgb,
                    normalAlpha);
  float light = max(dot(-lightDir, ground.normal), 0.0);
  float brightness = mix(uAmbient, 1.0, light);
  vec3 darkest = (0.8 + 0.2 * brightness) * uMinColor;

  float clearance = uAltitude - ground.height;
  if (clearance < warningClearance) {
    float plainShare = clamp((clearance - 133.0) / 50.0, 0.2, 1.0);
    color = mix(vec4(warningColor(clearance), warnAlpha), color, plainShare);
    brightness = mix(uAmbientWarnings, 1.0, light);
    darkest = vec3(0.0);
  }
  color.rgb = mix(darkest, vec3(1.0), smoothstep(0.0, 1.0, color.rgb * brightness) * brightness);
  gl_FragColor = mix(color, vec4(uWaterColor, normalAlpha), smoothstep(0.35, 0.65, ground.water));
}
)";

// Only the horizontal part of the light counts here, so level ground gets 0 in all four channels,
// alpha included, as do slopes that face away from the light. The light therefore needs a
// horizontal part. Warnings use the whole light, or level ground would show them black.
static constexpr const char* overRasterProgram = R"(
void main() {
  Ground ground = readGround();
  gl_FragColor = vec4(max(dot(-normalize(vec3(lightDir.x, 0.0, lightDir.z)), ground.normal), 0.0));
  float clearance = uAltitude - ground.height;
  if (clearance < warningClearance) {
    float light = max(dot(-lightDir, ground.normal), 0.0);
    gl_FragColor = vec4(smoothstep(0.0, 1.0, light * warningColor(clearance)), 0.5);
  }
}
)";

// The reader has to come first, because GLSL wants Ground, readGround and the uniforms declared
// before main uses them.
std::string OGLTerrain2DCB::getGroundProgram() { return std::string(readGround).append(groundProgram); }
std::string OGLTerrain2DCB::getOverRasterProgram() {
  return std::string(readGround).append(overRasterProgram);
}

void correctHeightLimitsForTerrainGradient(float& lowest, float& average, float& highest) {
  constexpr float leastRange = 1000, flatWithin = 0.1f;
  // Heights of 5, 5 and 5 become 5, 6 and 1005. Without this case the factor below would divide by
  // zero.
  if (std::abs(lowest - average) < flatWithin && std::abs(highest - average) < flatWithin) {
    highest = lowest + leastRange;
    average = lowest + 1;
  } else if (highest - lowest < leastRange) {
    // The centre lies between lowest and average, so most of the widening usually goes upwards:
    // 200, 300 and 600 give a centre of 250, a factor of 2.5 and limits of 125 and 1125. Both
    // values are fixed before the limits change.
    const float centre = (lowest + average) / 2, factor = leastRange / (highest - lowest);
    lowest = centre - (centre - lowest) * factor;
    highest = centre + (highest - centre) * factor;
  }
}

void OGLTerrain2DCB::setHeightLimits(float lowest, float average, float highest, float aircraftAltitude) {
  correctHeightLimitsForTerrainGradient(lowest, average, highest);
  lowestMetres = lowest;
  highestMetres = highest;
  altitudeMetres = aircraftAltitude;
}

void OGLTerrain2DCB::OnSetMaterial(const irr::video::SMaterial& material) {
  // Without a first texture the former size stays, at the start 1 by 1. For a width of 256,
  // coordinate 1 leads to texel 255, which is read at 255.5 / 256.
  if (const irr::video::ITexture* image = material.getTexture(0))
    imageSize.set(image->getSize().Width, image->getSize().Height);
}

void OGLTerrain2DCB::OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32) {
  // The count tells how many floats are read from the address of the value on. For the colours it
  // is 3, which leaves out their alpha: the shader takes that from normalAlpha and warnAlpha.
  const auto set = [&](const char* name, const auto& value, int count = 1) {
    services->setPixelShaderConstant(name, &value, count);
  };
  // With warnings off, ground at 3000 m has a clearance of 97000 m, far above 183 m, so the
  // shaders skip their warning branch.
  constexpr float aboveAllGround = 100000;
  set("uTextureUnit0", irr::s32(0));
  set("uTextureUnit1", irr::s32(1));
  set("uImageSize", imageSize.X, 2);
  set("uMinH", lowestMetres);
  set("uMaxH", highestMetres);
  set("uAltitude", areWarningsEnabled ? altitudeMetres : aboveAllGround);
  set("normalAlpha", alpha.normal);
  set("warnAlpha", alpha.warning);
  set("uAmbient", ambient.normal);
  set("uAmbientWarnings", ambient.warning);
  set("lightDir", light.X, 3);
  set("uWaterColor", water.r, 3);
  set("uMinColor", darkest.r, 3);
}
