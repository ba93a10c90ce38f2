#pragma once

#include "procedures/Guidance.h"

class TestSensor;

// An aircraft with a pilot who follows the needles: the course of the nearest piece, how far and to which
// side he is off it, and how much too high. He never sees the path.
struct SimulatedAircraft {
  static constexpr double secondsPerStep = 0.25;

  // Straight and level without guidance.
  void step(const std::optional<Guidance>& guidance);
  FlightState getState() const { return {position, altitude, knots, heading}; }
  // As position, altitude, ground speed and heading.
  void report(TestSensor& sensor) const;

  ChartPosition position;  // its longitude stays between -180 and 180
  double heading = 0;      // degrees true
  double altitude = 1000;  // metres
  double knots = 115;
};
