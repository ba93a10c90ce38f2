#include "practice/terrain/Noise.h"

#include <cmath>
#include <cstdint>

float getChance(int a, int b, int seed) {
  // Multiplying by large odd numbers, and shifting the high bits down again, mixes all bits.
  std::uint32_t bits =
      std::uint32_t(a) * 0x9E3779B1u + std::uint32_t(b) * 0x7FEB352Du + std::uint32_t(seed) * 0x846CA68Bu;
  for (int round = 0; round < 2; ++round) bits = (bits ^ bits >> 15) * 0x2C1B3C6Du;
  return float(bits >> 8) / (1 << 24);
}

// Smooth waves: each corner of a unit grid has a random slope, and the slopes are blended between the
// corners.
static double getWave(double x, double y, int seed) {
  const int left = int(std::floor(x)), bottom = int(std::floor(y));
  const auto slopeFrom = [&](int cornerX, int cornerY) {
    return (getChance(cornerX, cornerY, seed) - 0.5) * (x - cornerX) +
           (getChance(cornerX, cornerY, ~seed) - 0.5) * (y - cornerY);
  };
  const auto blend = [](double from, double to, double share) {
    return from + (to - from) * share * share * (3 - 2 * share);
  };
  constexpr double toUnit = 3.5;
  return toUnit * blend(blend(slopeFrom(left, bottom), slopeFrom(left + 1, bottom), x - left),
                        blend(slopeFrom(left, bottom + 1), slopeFrom(left + 1, bottom + 1), x - left),
                        y - bottom);
}

// Adds waves of decreasing size. Each octave has half the length and height of the one before, and is turned,
// so that the grid can't be seen.
template <class Shape>
static double addOctaves(const RegionPoint& place, double wavelengthKm, int seed, Shape shape) {
  constexpr int octaves = 4;
  double x = place.eastKm / wavelengthKm, y = place.northKm / wavelengthKm;
  double sum = 0, weights = 0, weight = 1;
  for (int octave = 0; octave < octaves; ++octave, weight /= 2) {
    sum += weight * shape(getWave(x, y, seed * octaves + octave));
    weights += weight;
    const double turnedX = 1.6 * x - 1.2 * y;
    y = 1.2 * x + 1.6 * y;
    x = turnedX;
  }
  return sum / weights;
}

double getRollingNoise(const RegionPoint& place, double wavelengthKm, int seed) {
  return addOctaves(place, wavelengthKm, seed, [](double wave) { return 1.6 * wave; });
}

double getRidgedNoise(const RegionPoint& place, double wavelengthKm, int seed) {
  return addOctaves(place, wavelengthKm, seed, [](double wave) { return std::pow(1 - std::abs(wave), 2); });
}
