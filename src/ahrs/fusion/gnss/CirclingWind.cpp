#include "ahrs/fusion/gnss/CirclingWind.h"

#include <algorithm>
#include <array>

#include "core/math/Angles.h"

namespace {

// How the velocities over the ground, the squares of their lengths and their times vary together.
class VelocitySpread {
 public:
  enum Value { EAST, NORTH, SQUARE, TIME, COUNT };

  void add(const Vector3& velocity, double time) {
    const double values[] = {velocity.X, velocity.Z, velocity.getLengthSQ(), time};
    ++count;
    for (int i = 0; i < COUNT; ++i) {
      sums[i] += values[i];
      for (int j = 0; j < COUNT; ++j) products[i][j] += values[i] * values[j];
    }
  }

  double getMean(Value value) const { return sums[value] / count; }
  // The covariance of what is left of both values without their steady change over time.
  double covary(Value a, Value b) const {
    return covaryWhole(a, b) - covaryWhole(a, TIME) * covaryWhole(b, TIME) / covaryWhole(TIME, TIME);
  }

 private:
  double covaryWhole(Value a, Value b) const { return products[a][b] / count - getMean(a) * getMean(b); }

  int count = 0;
  std::array<double, COUNT> sums{};
  std::array<std::array<double, COUNT>, COUNT> products{};
};

// A short arc tells little across its middle, and in gusts the velocities lie beside the circle.
bool isCertain(const VelocitySpread& spread, const Vector3& wind) {
  using enum VelocitySpread::Value;
  constexpr double leastWidth = 0.17, largestScatter = 0.1;  // of the speed through the air
  const double airspeedSquare = spread.getMean(SQUARE) + wind.getLengthSQ() -
                                2 * (wind.X * spread.getMean(EAST) + wind.Z * spread.getMean(NORTH));
  const double east = spread.covary(EAST, EAST), north = spread.covary(NORTH, NORTH);
  const double widthSquare = (east + north) / 2 - std::hypot((east - north) / 2, spread.covary(EAST, NORTH));
  const double unexplained = spread.covary(SQUARE, SQUARE) - 2 * (wind.X * spread.covary(EAST, SQUARE) +
                                                                  wind.Z * spread.covary(NORTH, SQUARE));
  return widthSquare > leastWidth * leastWidth * airspeedSquare &&
         unexplained / 4 < std::pow(largestScatter * airspeedSquare, 2);
}

}  // namespace

void CirclingWind::add(const Vector3& velocity, double time) {
  constexpr double slowestTurn = 4;                                    // degrees per second
  constexpr double memory = 60, memoryInTurn = 120, longestPause = 5;  // seconds
  const double change = last ? Angle180(trackOf(velocity) - trackOf(last->velocity)) : 0;
  const bool isTurning = last && std::abs(change) > slowestTurn * (time - last->time);
  last = {velocity, time, last ? last->turned + change : 0};
  if (isTurning) {
    // In a longer straight part the aircraft may have changed its speed, which would pass for wind.
    if (!turn.empty() && time - turn.back().time > longestPause) turn.clear();
    turn.push_back(*last);
    keepLastTurn();
    if (const auto centre = findCentre(); centre && isLongEnough()) wind = centre, timeOfWind = time;
  }
  // A turn that has begun will soon tell the wind anew.
  if (time - timeOfWind > (isTurning ? memoryInTurn : memory)) wind.reset();
}

void CirclingWind::keepLastTurn() {
  constexpr double longest = 60;  // seconds
  const Sample& newest = turn.back();
  while (newest.time - turn.front().time > longest || std::abs(newest.turned - turn.front().turned) > 360)
    turn.pop_front();
}

// An aircraft that weaves and changes its speed along with it puts a few velocities on a small circle, too.
bool CirclingWind::isLongEnough() const {
  constexpr double shortest = 150;  // degrees
  const auto [left, right] = std::ranges::minmax(turn, {}, &Sample::turned);
  return right.turned - left.turned >= shortest;
}

// While the speed through the air changes steadily, the square of the one over the ground is
// 2 * wind * velocity + a + b * time. This is the wind that fits best.
std::optional<Vector3> CirclingWind::findCentre() const {
  using enum VelocitySpread::Value;
  VelocitySpread spread;
  for (const Sample& sample : turn) spread.add(sample.velocity, sample.time - turn.front().time);
  const double east = spread.covary(EAST, EAST), north = spread.covary(NORTH, NORTH);
  const double both = spread.covary(EAST, NORTH), determinant = east * north - both * both;
  if (!(determinant > 0)) return {};
  const double eastSquare = spread.covary(EAST, SQUARE), northSquare = spread.covary(NORTH, SQUARE);
  const Vector3 centre((eastSquare * north - northSquare * both) / (2 * determinant), 0,
                       (northSquare * east - eastSquare * both) / (2 * determinant));
  return isCertain(spread, centre) ? std::optional(centre) : std::nullopt;
}
