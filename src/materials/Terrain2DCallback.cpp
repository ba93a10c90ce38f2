#include "materials/Terrain2DCallback.h"

// A texel holds the height plus 12000 m in green and blue, and the normal's x and z in alpha and red. The
// driver can't filter such heights, since the lower byte jumps from 255 to 0: so four texels are decoded
// first, and then mixed. Ground without data has green's highest bit set. It is decoded as a very great
// depth, so that even a small share of it shows in the mixture. There the map's background stays as it is.
static constexpr const char* readGround = R"(
uniform vec2 uImageSize;
uniform vec3 lightDir;
varying vec2 vTextureCoord0;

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
)";

static constexpr const char* groundProgram = R"(
uniform float normalAlpha, warnAlpha, uAmbient, uAmbientWarnings;
uniform vec3 uWaterColor, uMinColor;

void main() {
  Ground ground = readGround();
  vec4 color = vec4(texture2D(uTextureUnit1, vec2((ground.height - uMinH) / (uMaxH - uMinH), 0.5)).rgb,
                    normalAlpha);
  float light = max(dot(-lightDir, ground.normal), 0.0);
  float brightness = mix(uAmbient, 1.0, light);
  vec3 darkest = (0.8 + 0.2 * brightness) * uMinColor;

  float clearance = uAltitude - ground.height;
  if (clearance < uWarningEndsAt) {
    color = mix(vec4(getWarningColor(clearance), warnAlpha), color, getOwnShare(clearance));
    brightness = mix(uAmbientWarnings, 1.0, light);
    darkest = vec3(0.0);
  }
  color.rgb = mix(darkest, vec3(1.0), smoothstep(0.0, 1.0, color.rgb * brightness) * brightness);
  gl_FragColor = mix(color, vec4(uWaterColor, normalAlpha), smoothstep(0.35, 0.65, ground.water));
}
)";

static constexpr const char* overRasterProgram = R"(
void main() {
  Ground ground = readGround();
  gl_FragColor = vec4(max(dot(-normalize(vec3(lightDir.x, 0.0, lightDir.z)), ground.normal), 0.0));
  float clearance = uAltitude - ground.height;
  if (clearance < uWarningEndsAt) {
    float light = max(dot(-lightDir, ground.normal), 0.0);
    gl_FragColor = vec4(smoothstep(0.0, 1.0, light * getWarningColor(clearance)), 0.5);
  }
}
)";

std::string Terrain2DCallback::getGroundProgram() {
  return std::string(warningProgram).append(readGround).append(groundProgram);
}

std::string Terrain2DCallback::getOverRasterProgram() {
  return std::string(warningProgram).append(readGround).append(overRasterProgram);
}

void Terrain2DCallback::OnSetMaterial(const irr::video::SMaterial& material) {
  if (const irr::video::ITexture* image = material.getTexture(0))
    imageSize.set(image->getSize().Width, image->getSize().Height);
}

void Terrain2DCallback::OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) {
  GroundCallback::OnSetConstants(services, userData);
  const auto set = [&](const char* name, const auto& value, int count = 1) {
    services->setPixelShaderConstant(name, &value, count);
  };
  set("uImageSize", imageSize.X, 2);
  set("normalAlpha", alpha.normal);
  set("warnAlpha", alpha.warning);
  set("uAmbient", ambient.normal);
  set("uAmbientWarnings", ambient.warning);
  set("uWaterColor", water.r, 3);
  set("uMinColor", darkest.r, 3);
}
