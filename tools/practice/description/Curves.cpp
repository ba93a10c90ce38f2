/*
 * Turns a few points into a dense line by repeated halving: each round keeps the points it has and
 * puts a new one between neighbours, until the mean step is at most 0.2 km. Circles are drawn
 * directly, corner by corner.
 */
#include "practice/description/Curves.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

static double getMeanStepKm(const RegionLine& line) {
  double length = 0;
  for (std::size_t i = 1; i < line.size(); ++i)
    length += std::hypot(line[i].eastKm - line[i - 1].eastKm, line[i].northKm - line[i - 1].northKm);
  return length / double(line.size() - 1);
}

// The point halfway between b and c on the smooth curve through all four, moved aside by `aside` times their
// distance.
static RegionPoint getMiddle(RegionPoint a, RegionPoint b, RegionPoint c, RegionPoint d, double aside) {
  // The weights 9, 9, -1 and -1 add up to 16, so evenly spaced points stay even: 0, 1, 2, 3 give
  // (27 - 3) / 16 = 1.5.
  const auto smooth = [](double before, double from, double to, double behind) {
    return (9 * (from + to) - before - behind) / 16;
  };
  return {smooth(a.eastKm, b.eastKm, c.eastKm, d.eastKm) + aside * (c.northKm - b.northKm),
          smooth(a.northKm, b.northKm, c.northKm, d.northKm) - aside * (c.eastKm - b.eastKm),
          (b.feet + c.feet) / 2};
}

static RegionLine halveSteps(const RegionLine& line, bool isClosed, double roughness, std::mt19937& chance) {
  const int count = int(line.size());
  // A closed line wraps round, so -1 is its last point; an open one repeats its end points, which
  // have no neighbour beyond.
  const auto at = [&](int i) { return line[isClosed ? (i + count) % count : std::clamp(i, 0, count - 1)]; };
  RegionLine finer;
  for (int i = 0; i < count; ++i) {
    finer.push_back(line[i]);
    if (!isClosed && i == count - 1) break;
    // Computed by hand, since the distributions of different standard libraries give different numbers.
    const double aside = roughness * (2.0 * double(chance()) / double(std::mt19937::max()) - 1);
    finer.push_back(getMiddle(at(i - 1), at(i), at(i + 1), at(i + 2), aside));
  }
  return finer;
}

RegionLine drawCurve(RegionLine points, bool isClosed, double roughness) {
  constexpr double longestStepKm = 0.2;
  constexpr double wear = 0.85;  // small bays are less ragged than large ones
  std::mt19937 chance(unsigned(points.size()));
  // The size is tested first, since a single point would make getMeanStepKm divide by 0.
  for (; points.size() > 1 && getMeanStepKm(points) > longestStepKm; roughness *= wear)
    points = halveSteps(points, isClosed, roughness, chance);
  return points;
}

// Goes clockwise from north in steps of 5 degrees, without repeating the first corner; heights are
// 0.
RegionLine drawCircle(RegionPoint centre, double radiusKm) {
  constexpr int corners = 72;
  RegionLine circle;
  for (int corner = 0; corner < corners; ++corner) {
    const double angle = 2 * std::numbers::pi * corner / corners;
    circle.push_back(
        {centre.eastKm + radiusKm * std::sin(angle), centre.northKm + radiusKm * std::cos(angle)});
  }
  return circle;
}
