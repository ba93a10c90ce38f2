#include "practice/terrain/GivenGround.h"

#include <algorithm>
#include <cmath>
#include <ranges>

// Airfields are so wide that they stay flat in the coarser levels of the terrain, which the 3D view uses.
static constexpr double airfieldMarginKm = 0.55, valleyHalfWidthKm = 0.16;

GivenGround::GivenGround(const Landscape& landscape) {
  for (const RegionLine& coast : landscape.coasts)
    for (const int sample : Field::getSamplesInside(coast)) kinds.at(sample) = FREE;
  for (const RegionLine& valley : landscape.valleys) levelAlong(valley, valleyHalfWidthKm);
  for (const RegionLine& lake : landscape.lakes)
    level(Field::getSamplesInside(lake), getMetres(lake.front()));
  for (const Landscape::Airfield& field : landscape.airfields) {
    if (field.centre.feet == 0) continue;
    level(Field::getSamplesAround(field.centre, airfieldMarginKm / 2), getMetres(field.centre));
    for (const Landscape::Strip& runway : field.runways)
      levelAlong({runway.from, runway.to}, airfieldMarginKm);
  }
  for (int sample = 0; sample < Field::count; ++sample)
    if (!isGiven(sample)) freeSamples.push_back(sample);
  stretchBase();
  measureDistances();
}

void GivenGround::level(const std::vector<int>& samples, float metres) {
  for (const int sample : samples) {
    if (isSea(sample)) continue;
    kinds[sample] = LEVEL;
    base[sample] = metres;
  }
}

// Levels first a wide and then a narrow strip, so that each sample ends with the height of a point close
// beside it.
void GivenGround::levelAlong(const RegionLine& line, double halfWidthKm) {
  for (const double radiusKm : {halfWidthKm, halfWidthKm / 2})
    for (std::size_t i = 1; i < line.size(); ++i) {
      const RegionPoint &from = line[i - 1], &to = line[i];
      const int parts = int(::getDistanceKm(from, to) / Field::spacingKm) + 1;
      for (int part = 0; part <= parts; ++part) {
        const double share = double(part) / parts;
        const RegionPoint point{std::lerp(from.eastKm, to.eastKm, share),
                                std::lerp(from.northKm, to.northKm, share),
                                std::lerp(from.feet, to.feet, share)};
        level(Field::getSamplesAround(point, radiusKm), getMetres(point));
      }
    }
}

void GivenGround::stretchBase() {
  for (const int radius : {16, 16, 16, 8, 8, 8, 4, 4, 4, 2, 2, 1, 1}) {
    Field blurred = base;
    blurred.blur(radius);
    for (const int sample : freeSamples) base[sample] = blurred[sample];
  }
}

// Measures along the eight directions between neighbours, in one pass down and one up. The blur smooths the
// corners that this gives.
void GivenGround::measureDistances() {
  const auto takeFromNeighbours = [this](int sample) {
    for (const Field::Step& step : Field::steps)
      distanceKm[sample] = std::min(distanceKm[sample], distanceKm[sample + step.offset] + step.km);
  };
  for (const int sample : freeSamples) distanceKm[sample] = Field::side * Field::spacingKm;
  std::ranges::for_each(freeSamples, takeFromNeighbours);
  std::ranges::for_each(freeSamples | std::views::reverse, takeFromNeighbours);
  Field rounded = distanceKm;
  rounded.blur(5);
  for (const int sample : freeSamples) distanceKm[sample] = std::min(distanceKm[sample], rounded[sample]);
}
