#pragma once

#include <optional>

// The altitude of legs that have none of their own. It stands still while the aircraft is near it: an
// autopilot may hold it by an altimeter that is a little off, and if it followed, both would go up or down
// without end. An aircraft that leaves it takes it along in steps, and once more when it has levelled off
// above it. Without an autopilot it then rises with the aircraft until that has levelled off.
class CruiseAltitude {
 public:
  // Call this on every leg, in metres: the next one may be without an altitude, and begin in the take-off.
  void watchGround(double aircraft, bool isOnGround);
  // The altitude to fly at from now on, or nothing while `planned` still holds. In metres and seconds. With
  // `isSteering` an autopilot may be flying the leg.
  std::optional<double> follow(double planned, double aircraft, bool isSteering, double now);

 private:
  std::optional<double> ground;  // where the aircraft was last on the ground, until it is well above that
  bool hasMoved = false;         // and the aircraft hasn't levelled off above it since
  double lastRise = 0;           // the altitude at which the aircraft was last seen to rise
  double timeOfRise = 0;
};
