/*
 * Relates places in km to samples of a square grid, collects the samples in a circle or an
 * outline, and blurs the values. An index is row * side + column, with rows counted southwards and
 * columns eastwards, so that each neighbour is at a fixed offset.
 */
#include "practice/terrain/Field.h"

#include <algorithm>
#include <cmath>
#include <numbers>

static constexpr float straight = Field::spacingKm, diagonal = straight * std::numbers::sqrt2;
const std::array<Field::Step, 8> Field::steps = {{{-side - 1, diagonal},
                                                  {-side, straight},
                                                  {-side + 1, diagonal},
                                                  {-1, straight},
                                                  {1, straight},
                                                  {side - 1, diagonal},
                                                  {side, straight},
                                                  {side + 1, diagonal}}};

double getDistanceKm(const RegionPoint& a, const RegionPoint& b) {
  const double east = a.eastKm - b.eastKm, north = a.northKm - b.northKm;
  return std::sqrt(east * east + north * north);
}

int Field::getNearestSample(const RegionPoint& place) {
  return (reach - int(std::lround(place.northKm / spacingKm))) * side + reach +
         int(std::lround(place.eastKm / spacingKm));
}

std::vector<int> Field::getSamplesAround(const RegionPoint& place, double radiusKm) {
  const int centre = getNearestSample(place), radius = int(radiusKm / spacingKm) + 1;
  std::vector<int> samples;
  for (int row = -radius; row <= radius; ++row)
    for (int column = -radius; column <= radius; ++column) {
      const int sample = centre + row * side + column;
      // The distance also drops columns beyond an edge, whose index belongs to the far side of a
      // neighbouring row.
      if (sample >= 0 && sample < count && getDistanceKm(getPlace(sample), place) <= radiusKm)
        samples.push_back(sample);
    }
  return samples;
}

// The points, from west to east, where a line from west to east crosses the outline.
static std::vector<double> findCrossings(const RegionLine& outline, double northKm) {
  std::vector<double> crossings;
  const RegionPoint* from = &outline.back();
  for (const RegionPoint& to : outline) {
    // An end exactly on the line counts as south of it, so the number of crossings is even. Level
    // edges fail the test, which keeps the division from having a zero divisor.
    if ((from->northKm > northKm) != (to.northKm > northKm))
      crossings.push_back(
          std::lerp(from->eastKm, to.eastKm, (northKm - from->northKm) / (to.northKm - from->northKm)));
    from = &to;
  }
  std::ranges::sort(crossings);
  return crossings;
}

std::vector<int> Field::getSamplesInside(const RegionLine& outline) {
  std::vector<int> samples;
  for (int row = 0; row < side; ++row) {
    const std::vector<double> crossings = findCrossings(outline, getPlace(row * side).northKm);
    // The inside lies between the two crossings of a pair: -0.1 and 0.25 km give east = -1 to 2.
    // Columns aren't clipped, so the outline must stay within the field's width.
    for (std::size_t i = 0; i < crossings.size(); i += 2)
      for (int east = int(std::ceil(crossings[i] / spacingKm)); east * spacingKm < crossings[i + 1]; ++east)
        samples.push_back(row * side + reach + east);
  }
  return samples;
}

// Blurs the rows, and turns them into columns. Beyond the edge all values are 0.
static Field blurAndTranspose(const Field& field, int radius) {
  Field result;
  for (int row = 0; row < Field::side; ++row) {
    const float* line = &field[row * Field::side];
    double sum = 0;
    // The sum slides along the row: one value enters and one leaves, so the cost doesn't grow with
    // the window. Starting at -radius fills it before column 0.
    for (int column = -radius; column < Field::side; ++column) {
      if (column + radius < Field::side) sum += line[column + radius];
      if (column > radius) sum -= line[column - radius - 1];
      if (column >= 0) result[column * Field::side + row] = float(sum / (2 * radius + 1));
    }
  }
  return result;
}

// The second pass blurs the former columns and turns the field back.
void Field::blur(int radius) { *this = blurAndTranspose(blurAndTranspose(*this, radius), radius); }
