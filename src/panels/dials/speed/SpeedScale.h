#pragma once

#include "panels/dials/speed/AircraftSpeeds.h"

namespace units {
class UnitConverter;
}

// The scale of an airspeed dial: its range, which follows from the aircraft's limits, and the angle of each
// speed. The scale keeps the pilot's unit of the moment when it was made; all speeds but those called knots
// are in that unit.
class SpeedScale {
 public:
  // A `fallOff` above 1 gives the low speeds less room, one below 1 more.
  SpeedScale(const AircraftSpeeds& knots, const units::UnitConverter& units, double fallOff);

  double fromKnots(double knots) const { return knots * unitsPerKnot; }
  // The needle's angle for a speed, in degrees clockwise from 12 o'clock. At 12 o'clock the speed is 0.
  double getAngle(double speed) const;

  const AircraftSpeeds& getLimits() const { return limits; }
  int getLowest() const { return lowest; }
  int getHighest() const { return highest; }
  // The difference between two long ticks.
  int getStep() const { return step; }

 private:
  int getBound(int knots) const;

  double fallOff, unitsPerKnot;
  AircraftSpeeds limits;
  int step, lowest, highest;
};
