#pragma once

#include "panels/dials/speed/AircraftSpeeds.h"

namespace units {
class UnitConverter;
}

// What an airspeed dial for an aircraft spans, and where each speed stands on it. It stays in the unit that
// the pilot had when it was made; all speeds but those in knots are in that unit.
class SpeedScale {
 public:
  // A larger fall-off than 1 gives the low speeds less room, a smaller one more.
  SpeedScale(const AircraftSpeeds& knots, const units::UnitConverter& units, double fallOff);

  double fromKnots(double knots) const { return knots * unitsPerKnot; }
  // Degrees clockwise from 12 o'clock, where standstill is.
  double getAngle(double speed) const;

  const AircraftSpeeds& getLimits() const { return limits; }
  int getLowest() const { return lowest; }
  int getHighest() const { return highest; }
  // From one long tick to the next.
  int getStep() const { return step; }

 private:
  int getBound(int knots) const;

  double fallOff, unitsPerKnot;
  AircraftSpeeds limits;
  int step, lowest, highest;
};
