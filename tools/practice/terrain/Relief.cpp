#include "practice/terrain/Relief.h"

#include <algorithm>
#include <cmath>

#include "practice/terrain/Erosion.h"
#include "practice/terrain/GivenGround.h"
#include "practice/terrain/Noise.h"

namespace {

enum Seed { LOWLAND, CLIFFS, RIDGES, BEND_EAST, BEND_NORTH, ROUGHNESS, FUNNELS };

double getBell(double distanceKm, double widthKm) { return std::exp(-std::pow(distanceKm / widthKm, 2)); }

// The height of the hills above the base in metres, before the erosion: rolling lowland, and a massif with
// spurs round each peak.
double getRise(const RegionPoint& place, const Landscape& landscape) {
  const RegionPoint bent{place.eastKm + 1.2 * getRollingNoise(place, 7, BEND_EAST),
                         place.northKm + 1.2 * getRollingNoise(place, 7, BEND_NORTH)};
  const double ridges = getRidgedNoise(bent, 6.5, RIDGES);
  const double lowland = (430 + 260 * getRollingNoise(place, 9, LOWLAND)) * (0.1 + ridges * ridges);
  double sumOfCubes = std::pow(lowland, 3);  // the highest counts most; equal ones form a saddle
  for (const RegionPoint& peak : landscape.peaks) {
    const double height = getMetres(peak), distanceKm = getDistanceKm(place, peak);
    const double widthKm = 3 + height / 280, summit = getBell(distanceKm, 1.3);
    const double massif = height * std::exp(-std::pow(distanceKm / widthKm, 1.4));
    sumOfCubes += std::pow(massif * std::lerp(0.33 + 1.05 * ridges * ridges, 1, summit), 3);
  }
  return std::cbrt(sumOfCubes);
}

// How much of its height a hill may have: 0 on the given ground, and 1 far from it. In some places that rises
// as a cliff, in others behind a plain.
double getFreedom(int sample, const GivenGround& given) {
  const double widthKm = 1.1 * std::exp(0.9 * getRollingNoise(Field::getPlace(sample), 8, CLIFFS));
  return 1 - std::exp(-std::pow(given.getDistanceKm(sample) / widthKm, 1.2));
}

Field raiseHills(const Landscape& landscape, const GivenGround& given) {
  Field metres = given.getBase();
  for (const int sample : given.getFreeSamples()) {
    const RegionPoint place = Field::getPlace(sample);
    const double rise = getRise(place, landscape) * (1 + 0.16 * getRollingNoise(place, 1.7, ROUGHNESS));
    metres[sample] += float(rise * getFreedom(sample, given));
  }
  return metres;
}

// The greatest height of the ground that leaves both approaches free: a funnel that rises a quarter as
// steeply as a glide path.
double getCeiling(const RegionPoint& place, const Landscape::Strip& runway, double halfWidthKm) {
  constexpr double ahead = 12, aside = 220, widening = 0.08;  // slopes in metres per km
  const double lengthKm = getDistanceKm(runway.from, runway.to);
  const double east = (runway.to.eastKm - runway.from.eastKm) / lengthKm;
  const double north = (runway.to.northKm - runway.from.northKm) / lengthKm;
  const double x = place.eastKm - runway.from.eastKm, y = place.northKm - runway.from.northKm;
  const double along = x * east + y * north, across = std::abs(x * north - y * east);
  const double beyondKm = std::max({-along, along - lengthKm, 0.0});
  constexpr double lengthOfFinalKm = 10;
  const double outsideKm = std::hypot(std::max(across - halfWidthKm - widening * beyondKm, 0.0),
                                      std::max(beyondKm - lengthOfFinalKm, 0.0));
  return getMetres(runway.from) + ahead * beyondKm + aside * outsideKm;
}

// Lowers the ground below the runways' ceilings. It is compressed, not cut off, so that it keeps its shapes.
void clearApproaches(Field& metres, const Landscape& landscape, const GivenGround& given) {
  for (const int sample : given.getFreeSamples()) {
    const RegionPoint place = Field::getPlace(sample);
    const double halfWidthKm = 0.2 + 1.1 * getRidgedNoise(place, 3.5, FUNNELS);  // for uneven edges
    double ceiling = INFINITY;
    for (const Landscape::Airfield& field : landscape.airfields)
      for (const Landscape::Strip& runway : field.runways)
        ceiling = std::min(ceiling, getCeiling(place, runway, halfWidthKm));
    const double base = given.getBase()[sample], room = std::max(ceiling - base, 1.0);
    metres[sample] = float(base + room * std::tanh((metres[sample] - base) / room));
  }
}

// Stretches the ground round the spot so that the spot has its height.
void fitTo(const RegionPoint& spot, double widthKm, Field& metres, const GivenGround& given) {
  const int centre = Field::getNearestSample(spot);
  const auto getWeight = [&](int sample) {
    return getBell(getDistanceKm(Field::getPlace(sample), spot), widthKm) * metres[sample] *
           std::min(given.getDistanceKm(sample) / widthKm, 1.0);
  };
  if (given.isGiven(centre)) return;
  const double stretch = (getMetres(spot) - metres[centre]) / getWeight(centre);
  for (const int sample : Field::getSamplesAround(spot, 3 * widthKm))
    metres[sample] += float(stretch * getWeight(sample));
}

// Lowers all ground near the peak that is higher than the peak.
void keepHighest(const RegionPoint& peak, Field& metres) {
  constexpr double radiusKm = 2, fallPerKm = 40;
  for (const int sample : Field::getSamplesAround(peak, radiusKm))
    metres[sample] = std::min(
        metres[sample], float(getMetres(peak) - fallPerKm * getDistanceKm(Field::getPlace(sample), peak)));
}

// Gives the spot's height to all samples from which the program computes the height there.
void setHeightAt(const RegionPoint& spot, Field& metres) {
  for (const int sample : Field::getSamplesAround(spot, 1.5 * Field::spacingKm)) {
    const RegionPoint place = Field::getPlace(sample);
    if (std::max(std::abs(place.eastKm - spot.eastKm), std::abs(place.northKm - spot.northKm)) <
        Field::spacingKm)
      metres[sample] = getMetres(spot);
  }
}

}  // namespace

Field shapeRelief(const Landscape& landscape) {
  constexpr double widthOfPeakKm = 2.5, widthOfSiteKm = 0.8;
  const GivenGround given(landscape);
  Field metres = raiseHills(landscape, given);
  clearApproaches(metres, landscape, given);
  for (const RegionPoint& peak : landscape.peaks) fitTo(peak, widthOfPeakKm, metres, given);
  erode(metres, given);
  for (const RegionPoint& peak : landscape.peaks) {
    fitTo(peak, widthOfPeakKm, metres, given);
    keepHighest(peak, metres);
  }
  for (const RegionPoint& foot : landscape.obstacleFeet) fitTo(foot, widthOfSiteKm, metres, given);
  for (const RegionPoint& spot : landscape.peaks) setHeightAt(spot, metres);
  for (const RegionPoint& spot : landscape.obstacleFeet) setHeightAt(spot, metres);
  for (int sample = 0; sample < Field::count; ++sample)
    metres[sample] = given.isSea(sample) ? 0 : std::max(metres[sample], 1.0f);
  return metres;
}
