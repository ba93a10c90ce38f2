#pragma once

#include <vector>

#include "practice/description/Landscape.h"
#include "practice/terrain/Field.h"

// The ground whose height the chart dictates: sea, lakes, valley floors and airfields. The hills rise from
// it.
class GivenGround {
 public:
  explicit GivenGround(const Landscape& landscape);

  bool isSea(int sample) const { return kinds[sample] == SEA; }
  bool isGiven(int sample) const { return kinds[sample] != FREE; }
  const std::vector<int>& getFreeSamples() const { return freeSamples; }
  // The given heights in metres, and a smooth surface stretched between them.
  const Field& getBase() const { return base; }
  // The distance from the nearest given sample.
  float getDistanceKm(int sample) const { return distanceKm[sample]; }

 private:
  enum Kind : char { SEA, LEVEL, FREE };

  void level(const std::vector<int>& samples, float metres);
  void levelAlong(const RegionLine& line, double halfWidthKm);
  void stretchBase();
  void measureDistances();

  std::vector<Kind> kinds = std::vector<Kind>(Field::count, SEA);
  std::vector<int> freeSamples;
  Field base, distanceKm;
};
