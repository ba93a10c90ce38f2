/*
 * Stores the values that the ground shaders of the map and of the 3D view share, and hands them
 * over when the driver asks for them. The setters only store, so a draw gets whatever was set last
 * before it. The derived callbacks put warningProgram in front of their own programs and call
 * OnSetConstants here before they add constants of their own.
 */
#include "materials/GroundCallback.h"

#include <cmath>
#include <numbers>

#include "core/warnings/GroundWarning.h"

const char* const GroundCallback::warningProgram = R"(
uniform sampler2D uTextureUnit0, uTextureUnit1;
uniform float uMinH, uMaxH, uAltitude, uRedUpTo, uFadesFrom, uWarningEndsAt;

vec3 getWarningColor(float clearance) {
  return vec3(1.0, max(clearance - uRedUpTo, 0.0) / (uWarningEndsAt - uRedUpTo), 0.0);
}

float getOwnShare(float clearance) {
  return clamp((clearance - uFadesFrom) / (uWarningEndsAt - uFadesFrom), 0.2, 1.0);
}
)";

void widenHeightLimits(float& lowest, float& average, float& highest) {
  constexpr float leastRange = 1000, flatWithin = 0.1f;
  // Flat ground comes first, because equal limits would make the factor below divide by zero.
  if (std::abs(lowest - average) < flatWithin && std::abs(highest - average) < flatWithin) {
    highest = lowest + leastRange;
    average = lowest + 1;
  } else if (highest - lowest < leastRange) {
    // Limits of 100 and 500 with an average of 200 give a centre of 150 and a factor of 2.5, so
    // they become 25 and 1025.
    const float centre = (lowest + average) / 2, factor = leastRange / (highest - lowest);
    lowest = centre - (centre - lowest) * factor;
    highest = centre + (highest - centre) * factor;
  }
}

void GroundCallback::setHeightLimits(float lowest, float average, float highest, float aircraftAltitude) {
  widenHeightLimits(lowest, average, highest);
  lowestMetres = lowest;
  highestMetres = highest;
  altitudeMetres = aircraftAltitude;
}

void GroundCallback::setLight(double seconds) {
  constexpr double secondsPerRound = 40;
  const double angle = 2 * std::numbers::pi * seconds / secondsPerRound;
  // The light falls at 45 degrees all the time: it goes east at 0 s and north at 10 s.
  light = irr::core::vector3df(std::cos(angle), -1, std::sin(angle)).normalize();
}

void GroundCallback::OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32) {
  const auto set = [&](const char* name, const auto& value, int count = 1) {
    services->setPixelShaderConstant(name, &value, count);
  };
  // From this altitude even the highest ground has a huge clearance, which switches the warning
  // off without a second program.
  constexpr float aboveAllGround = 100000;
  set("uTextureUnit0", irr::s32(0));
  set("uTextureUnit1", irr::s32(1));
  set("uMinH", lowestMetres);
  set("uMaxH", highestMetres);
  set("uAltitude", areWarningsEnabled ? altitudeMetres : aboveAllGround);
  set("uRedUpTo", GroundWarning::redUpTo);
  set("uFadesFrom", GroundWarning::fadesFrom);
  set("uWarningEndsAt", GroundWarning::endsAt);
  set("lightDir", light.X, 3);
}
