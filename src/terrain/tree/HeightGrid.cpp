#include "terrain/tree/HeightGrid.h"

#include <algorithm>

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
  constexpr std::int16_t lowest = voidSample + 1;  // marks a void that has been found
  std::vector<int> hole;
  for (auto next = std::ranges::find(samples, voidSample); next != samples.end();
       next = std::find(next, samples.end(), voidSample)) {
    std::int16_t highest = lowest;
    const auto look = [&](int row, int column) {
      std::int16_t& sample = at(row, column);
      if (sample != voidSample) {
        highest = std::max(highest, sample);
        return;
      }
      sample = lowest;
      hole.push_back(row * samplesPerSide + column);
    };
    hole.clear();
    look(int(next - samples.begin()) / samplesPerSide, int(next - samples.begin()) % samplesPerSide);
    for (std::size_t i = 0; i < hole.size(); ++i) {
      const int row = hole[i] / samplesPerSide, column = hole[i] % samplesPerSide;
      for (int r = std::max(row - 1, 0); r <= std::min(row + 1, steps); ++r)
        for (int c = std::max(column - 1, 0); c <= std::min(column + 1, steps); ++c) look(r, c);
    }
    const bool hasRim = highest != lowest;
    for (const int index : hole) samples[index] = hasRim ? highest : voidSample;
    if (!hasRim) return;
  }
}
