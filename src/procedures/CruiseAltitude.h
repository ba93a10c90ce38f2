#pragma once

#include <limits>
#include <optional>

// The altitude of legs that have none of their own. It stands still while the aircraft is near it. When the
// aircraft climbs or descends farther, or is doing so as a leg begins, it comes along until the aircraft is
// level.
//
// Without an autopilot it stays with the aircraft all the way. An autopilot flies to it, maybe by an
// altimeter that is a little off, and both would go up or down without end. So then it moves in large steps,
// and once more to where the aircraft has stopped.
class CruiseAltitude {
 public:
  // Call both on every leg, and without one: the next leg may begin in the take-off, or in a climb. All in
  // metres and seconds.
  void watchGround(double aircraft, bool isOnGround);
  // The altitude to fly at from now on. `planned` is that of the current leg, or nothing when that has an
  // altitude of its own, and without a leg. With `isSteering` an autopilot may be flying the leg.
  double follow(std::optional<double> planned, double aircraft, bool isSteering, double now);

 private:
  // Where it may still follow the aircraft. By hand UP means both. After a climb an autopilot with another
  // altimeter may settle lower, and mustn't be led down from there.
  enum Direction { NOWHERE, UP, UP_OR_DOWN };
  void watchClimb(double aircraft, double now);
  bool isLevel() const;
  void beginLeg(double planned, bool isSteering);
  bool isFarFrom(double aircraft) const;

  std::optional<double> ground;  // where the aircraft was last on the ground, until it is well above that
  std::optional<double> altitude;
  Direction comesAlong = NOWHERE;
  bool hasLevelledOff = true;  // since the leg began

  double average = 0;  // of the aircraft's altitude in the last seconds: it lags behind in a climb
  double aboveAverage = 0;
  double timeOfAverage = -std::numeric_limits<double>::infinity();
  double timeOfClimb = 0;  // when the aircraft was last seen to climb or descend, or when the leg began
};
