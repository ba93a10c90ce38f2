#pragma once

#include <optional>

// The altitude of legs that have none of their own. It stands still while the aircraft is near it: an
// autopilot may hold it by an altimeter that is a little off, and if it followed, both would go up or down
// without end. An aircraft that leaves it takes it along in steps, and once more when it has levelled off. So
// does one that is climbing or descending when a leg begins. Without an autopilot it rises with the aircraft
// until that has levelled off.
class CruiseAltitude {
 public:
  // Call both on every leg, and without one: the next leg may begin in the take-off, or in a climb. All in
  // metres and seconds.
  void watchGround(double aircraft, bool isOnGround);
  // The altitude to fly at from now on. `planned` is that of the current leg, or nothing when that has an
  // altitude of its own, and without a leg. With `isSteering` an autopilot may be flying the leg.
  double follow(std::optional<double> planned, double aircraft, bool isSteering, double now);

 private:
  enum Phase {
    BEGUN,    // with this leg; an autopilot with another altimeter may still be climbing or descending to it
    LEVEL,    // the aircraft has levelled off since
    CLIMBED,  // the altitude follows once more when the aircraft levels off; with an autopilot only upwards
    SUNK,     // the same, but always up or down
  };
  void beginLeg(double planned, bool isMoving, bool isSteering, double now);
  bool isLeft(double above, bool isClimbing) const;
  bool isCorrectionDue(double above, bool isSteering) const;

  std::optional<double> ground;  // where the aircraft was last on the ground, until it is well above that
  std::optional<double> altitude;
  Phase phase = BEGUN;
  double lastMove = 0;  // where the aircraft was last seen to move away from the altitude
  double timeOfMove = 0;
};
