#include "DistanceField.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float farAway = 1e4f;  // further than any picture is wide, and its square is still exact enough

// For each pixel, the distance within its column to the nearest pixel of that colour.
std::vector<float> distancesInColumns(const Shape& shape, bool colour) {
  std::vector<float> distances(size_t(shape.width) * shape.height);
  for (int x = 0; x < shape.width; ++x) {
    float way = farAway;
    for (int y = 0; y < shape.height; ++y)
      distances[size_t(y) * shape.width + x] = way = shape.at(x, y) == colour ? 0 : way + 1;
    way = farAway;
    for (int y = shape.height - 1; y >= 0; --y) {
      way = shape.at(x, y) == colour ? 0 : way + 1;
      float& distance = distances[size_t(y) * shape.width + x];
      distance = std::min(distance, way);
    }
  }
  return distances;
}

// Finds the distance to the nearest pixel of the whole picture for the pixels of one row, when the distances
// within the columns are known. Each column gives a parabola of squared distances over the row; the lowest
// parabola belongs to the nearest pixel. Only parabolas that are lowest somewhere are kept.
class NearestInRow {
 public:
  NearestInRow(const float* ways, int width) {
    for (int x = 0; x < width; ++x) {
      const Parabola next{float(x), ways[x] * ways[x], -INFINITY};
      add(next);
    }
  }

  // The distance to the edge of the nearest pixel; 0 on that pixel itself. Must be called with ascending x.
  float distanceAt(int x) {
    while (current + 1 < lowest.size() && lowest[current + 1].begin <= float(x)) ++current;
    return std::max(0.0f, std::sqrt(lowest[current].at(float(x))) - 0.5f);
  }

 private:
  struct Parabola {
    float centre, height;
    float begin;  // from this x on it is the lowest one
    float at(float x) const { return (x - centre) * (x - centre) + height; }
  };

  void add(Parabola next) {
    while (!lowest.empty()) {
      next.begin = crossing(lowest.back(), next);
      if (next.begin > lowest.back().begin) break;
      lowest.pop_back();
    }
    if (lowest.empty()) next.begin = -INFINITY;
    lowest.push_back(next);
  }

  static float crossing(const Parabola& left, const Parabola& right) {
    return (left.centre + right.centre + (right.height - left.height) / (right.centre - left.centre)) / 2;
  }

  std::vector<Parabola> lowest;
  size_t current = 0;
};

// For each texel, the distance to the nearest pixel of that colour, averaged over the four pixels round the
// texel's centre.
std::vector<float> distancesToColour(const Shape& shape, int fineness, bool colour) {
  const std::vector<float> ways = distancesInColumns(shape, colour);
  const int columns = shape.width / fineness, rows = shape.height / fineness;
  std::vector<float> distances(size_t(columns) * rows);
  for (int row = 0; row < rows; ++row)
    for (const int above : {1, 0}) {
      const int y = row * fineness + fineness / 2 - above;
      NearestInRow nearest(&ways[size_t(y) * shape.width], shape.width);
      for (int column = 0; column < columns; ++column) {
        const int centre = column * fineness + fineness / 2;
        float& distance = distances[size_t(row) * columns + column];
        distance += nearest.distanceAt(centre - 1) / 4;
        distance += nearest.distanceAt(centre) / 4;
      }
    }
  return distances;
}

}  // namespace

std::vector<float> signedDistances(const Shape& shape, int fineness) {
  std::vector<float> distances = distancesToColour(shape, fineness, false);
  const std::vector<float> outside = distancesToColour(shape, fineness, true);
  for (size_t i = 0; i < distances.size(); ++i) distances[i] = (distances[i] - outside[i]) / float(fineness);
  return distances;
}
