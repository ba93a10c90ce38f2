#pragma once

#include <array>
#include <vector>

#include "practice/description/Description.h"

// A number for each terrain sample of the region: a square round 0/0, row by row from the north-west.
class Field : public std::vector<float> {
 public:
  static constexpr int samplesPerDegree = 1200;
  static constexpr int reach = 440;  // samples from the centre to an edge: 41 km
  static constexpr int side = 2 * reach + 1, count = side * side;
  static constexpr double spacingKm = 111.194940345393 / samplesPerDegree;

  struct Step {
    int offset;
    float km;
  };
  // The steps to the eight neighbours of a sample that isn't on the field's edge.
  static const std::array<Step, 8> steps;

  explicit Field(float value = 0) : vector(count, value) {}

  static RegionPoint getPlace(int sample) {
    return {(sample % side - reach) * spacingKm, (reach - sample / side) * spacingKm};
  }
  static int getNearestSample(const RegionPoint& place);
  static std::vector<int> getSamplesAround(const RegionPoint& place, double radiusKm);
  static std::vector<int> getSamplesInside(const RegionLine& outline);

  // Replaces each value by the mean of the square that reaches `radius` samples to each side.
  void blur(int radius);
};

double getDistanceKm(const RegionPoint& a, const RegionPoint& b);
inline float getMetres(const RegionPoint& point) { return float(point.feet * 0.3048); }
