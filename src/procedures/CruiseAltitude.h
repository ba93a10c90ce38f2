#pragma once

#include <optional>

// The altitude of a leg that has none of its own. It rises with the aircraft, so that the leg asks for no
// descent, and begins anew where the aircraft is after a long sink, so that it asks for no long climb either.
class CruiseAltitude {
 public:
  // The altitude to fly at from now on, or nothing while `planned` still holds. All in metres.
  std::optional<double> follow(double planned, double aircraft);

 private:
  bool isClimbing = true;  // until the aircraft has first been a little below the planned altitude
};
