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
  // altitude of its own. With `isSteering` an autopilot may be flying the leg.
  double follow(std::optional<double> planned, double aircraft, bool isSteering, double now);

 private:
  bool isLeft(double above, bool isClimbing) const;
  void expectLevelOff(double newAltitude, bool mayBeLed);

  std::optional<double> ground;  // where the aircraft was last on the ground, until it is well above that
  double altitude = 0;
  bool mayRise = false, maySink = false;  // once more, to where the aircraft has levelled off
  double lastMove = 0;                    // where the aircraft was last seen to move away from the altitude
  double timeOfMove = 0;
};
