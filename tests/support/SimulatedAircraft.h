#pragma once

#include "procedures/Guidance.h"

class TestSensor;

// An aircraft whose pilot follows the guidance alone: the course of the nearest part of the path, how far he
// is beside it and on which side, and how much too high. He doesn't know the path itself.
struct SimulatedAircraft {
  static constexpr double secondsPerStep = 0.25;

  // Flies for secondsPerStep; straight and level without guidance.
  void step(const std::optional<Guidance>& guidance);
  FlightState getState() const { return {position, altitude, knots, heading}; }
  // Puts the position, altitude, ground speed and heading into the sensor.
  void report(TestSensor& sensor) const;

  ChartPosition position;  // its longitude stays between -180 and 180
  double heading = 0;      // degrees true
  double altitude = 1000;  // metres
  double knots = 115;
};
