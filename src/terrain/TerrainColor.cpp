/*
 * Computes the colour of one spot of ground in steps: a base colour from its relative height in
 * the area, a tint if the aircraft is near its height, then brightness and opacity.
 * `calcTerrainColor` runs these steps with the help of the other functions. No state is kept, so
 * the result depends on the arguments alone.
 */
#include "terrain/TerrainColor.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "core/warnings/GroundWarning.h"

using Colour = irr::core::vector3df;  // red, green and blue, from 0 to 255

static Colour mix(const Colour& from, const Colour& to, float share) { return from + (to - from) * share; }

// A flat area is placed in the upper half of the scale, where it isn't dark.
static float getRelativeHeight(float height, float lowest, float highest) {
  constexpr float flatSpan = 305;
  const float span = highest - lowest;
  if (std::abs(span) >= flatSpan) return highest == 0 ? 1 : std::abs(height) / highest;
  // Ground at 150 m in an area from 100 to 200 m gets (50 + 100) / 200 = 0.75. A span of 0 can't
  // be divided by, and gets 0.5.
  return span == 0 ? 0.5f : std::abs((height - lowest + span) / (2 * span));
}

// Only mountains reach the grey of rock.
static Colour getLandColour(float relativeHeight, float span) {
  const Colour green(79, 133, 54), brown(111, 75, 0), grey(200, 200, 200);
  constexpr float spanOfHills = 400, spanOfMountains = 500;
  // Blends two scales: up to a span of 400 m brown is reached at the very top, from 500 m on at
  // 0.4, and with 450 m at 0.7.
  const float mountainous = std::clamp((span - spanOfHills) / (spanOfMountains - spanOfHills), 0.0f, 1.0f);
  const float brownAt = std::lerp(1.0f, 0.4f, mountainous);
  if (relativeHeight <= brownAt) return mix(green, brown, relativeHeight / brownAt);
  // With brown at 0.4, grey is complete at 0.8 and stays so above.
  return mix(brown, grey, std::min(relativeHeight / brownAt - 1, 1.0f));
}

static std::optional<Colour> getTint(float clearance, bool warning, bool shaderSupported) {
  const auto between = [](const Colour& dangerous, const Colour& safe,
                          float metres) -> std::optional<Colour> {
    constexpr float yellowing = GroundWarning::endsAt - GroundWarning::redUpTo;
    if (metres > GroundWarning::endsAt) return std::nullopt;
    // Ground higher than the aircraft has a negative clearance in a warning, and stays fully red.
    return mix(dangerous, safe, std::max(metres - GroundWarning::redUpTo, 0.0f) / yellowing);
  };
  if (warning) return between({255, 0, 0}, {255, 255, 0}, clearance);
  // The distance counts in both directions here, so ground above and below the aircraft is tinted
  // alike.
  return shaderSupported ? std::nullopt : between({166, 0, 0}, {204, 204, 0}, std::abs(clearance));
}

irr::video::SColor calcTerrainColor(float altitude, float height, float lowest, float highest, bool warning,
                                    bool transparent, bool shaderSupported) {
  constexpr float lowland = 150, shareOfTint = 0.75f;
  const bool isWater = std::abs(height) < 0.0001;
  const float relativeHeight = getRelativeHeight(height, lowest, highest), clearance = altitude - height;
  const float darkest = highest > lowland ? 0.2f : 0.5f;

  Colour colour = isWater ? Colour(0, 80, 145) : getLandColour(relativeHeight, highest - lowest);
  float brightness = isWater ? 1 : darkest + (1 - darkest) * relativeHeight;
  if (const std::optional<Colour> tint = getTint(clearance, warning, shaderSupported)) {
    colour = mix(colour, *tint, shareOfTint);
    // Halves the darkness, so that the tint shows on low ground too: 0.2 becomes 0.6.
    brightness = (1 + brightness) / 2;
  }
  irr::u32 alpha = 0xFF;
  // The same limit as in `getTint`, so land that is tinted stays visible and the rest vanishes.
  if (warning && transparent) alpha = clearance <= GroundWarning::endsAt ? 0xC0 : isWater ? 0x80 : 0;
  const auto channel = [&](float value) {
    // A height above `highest` can push the brightness past 1, hence the clamping.
    return irr::u32(std::lround(std::clamp(brightness * value, 0.0f, 255.0f)));
  };
  return {alpha, channel(colour.X), channel(colour.Y), channel(colour.Z)};
}
