#include "terrain/tree/HeightGrid.h"

#include <algorithm>
#include <cstdlib>

namespace {

// The four samples round a place.
struct GridCell {
  // `row` and `column` are those of the north-western sample.
  GridCell(const HeightGrid& grid, int row, int column)
      : northWest(grid.at(row, column)),
        northEast(grid.at(row, column + 1)),
        southWest(grid.at(row + 1, column)),
        southEast(grid.at(row + 1, column + 1)) {}

  bool isKnown() const {
    return std::min(std::min(northWest, northEast), std::min(southWest, southEast)) != HeightGrid::voidSample;
  }
  // The shares are 0 at the north-western sample and 1 at the south-eastern one.
  float getHeight(float southward, float eastward) const {
    const float northern = northWest + (northEast - northWest) * eastward;
    const float southern = southWest + (southEast - southWest) * eastward;
    return northern + (southern - northern) * southward;
  }

  int northWest, northEast, southWest, southEast;
};

// What is known beside a hole.
struct Rim {
  void add(std::int16_t sample) {
    highest = std::max(highest, sample);
    // A sample of 0 m is measured sea. It is also found beside a hole in a cliff, so it doesn't tell.
    if (sample == 0) return;
    ++land;
    shore += std::abs(sample) <= 10;
  }
  // Some data have no heights for the sea. Then most of the land beside it is low, or at least a little of it
  // off a long steep coast. A small hole may as well hide the flank of a rock in a coastal plain.
  bool isOfSea(std::size_t samplesInHole) const {
    return samplesInHole > 1000 && shore > land * (samplesInHole > 10000 ? 0.1 : 0.5);
  }

  std::int16_t highest = HeightGrid::voidSample;
  int land = 0, shore = 0;
};

}  // namespace

std::optional<float> HeightGrid::interpolate(const Place& place) const {
  const int row = std::min(int(place.row), steps - 1), column = std::min(int(place.column), steps - 1);
  const GridCell cell(*this, row, column);
  if (!cell.isKnown()) return std::nullopt;
  return cell.getHeight(place.row - row, place.column - column);
}

std::optional<float> HeightGrid::carryOn(const Place& place, int firstRow, int firstColumn, int rows,
                                         int columns) const {
  const int row = std::clamp(int(place.row), firstRow, firstRow + rows - 2);
  const int column = std::clamp(int(place.column), firstColumn, firstColumn + columns - 2);
  const GridCell cell(*this, row, column);
  if (!cell.isKnown()) return std::nullopt;
  const float southward = place.row - row, eastward = place.column - column;
  return std::max(cell.getHeight(southward, eastward),
                  cell.getHeight(std::clamp(southward, 0.0f, 1.0f), std::clamp(eastward, 0.0f, 1.0f)));
}

void HeightGrid::fillVoids() {
  constexpr std::int16_t found = voidSample + 1;  // marks the voids of the present hole
  std::vector<int> hole;
  for (auto next = std::ranges::find(samples, voidSample); next != samples.end();
       next = std::find(next, samples.end(), voidSample)) {
    Rim rim;
    const auto look = [&](int row, int column) {
      std::int16_t& sample = at(row, column);
      if (sample == found) return;
      if (sample != voidSample) return rim.add(sample);
      sample = found;
      hole.push_back(row * samplesPerSide + column);
    };
    hole.clear();
    look(int(next - samples.begin()) / samplesPerSide, int(next - samples.begin()) % samplesPerSide);
    for (std::size_t i = 0; i < hole.size(); ++i) {
      const int row = hole[i] / samplesPerSide, column = hole[i] % samplesPerSide;
      for (int r = std::max(row - 1, 0); r <= std::min(row + 1, steps); ++r)
        for (int c = std::max(column - 1, 0); c <= std::min(column + 1, steps); ++c) look(r, c);
    }
    const std::int16_t height = rim.isOfSea(hole.size()) ? std::int16_t(0) : rim.highest;
    for (const int index : hole) samples[index] = height;
    if (height == voidSample) return;
  }
}
