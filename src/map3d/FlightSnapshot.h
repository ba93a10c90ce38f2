#pragma once

#include <optional>
#include <string>

#include "core/math/ChartPosition.h"
#include "core/math/Matrix3x3.h"
#include "panels/dials/speed/AircraftSpeeds.h"
#include "sensors/ISensor.h"

class IPanelContext;

// All that one frame of the view says about the flight. What isn't known now is missing.
struct FlightSnapshot {
  using Number = std::optional<double>;
  // Of the current leg.
  struct Target {
    std::string name;            // UTF-8; empty for a free position
    Number bearing, distanceNM;  // degrees true
    std::optional<int> secondsEnRoute;
  };

  // What the view can show of the horizon.
  enum Horizon {
    MEASURED,
    ASSUMED_LEVEL,  // for sensors that have never told an attitude, but do tell where the land lies
    UNKNOWN,        // then nothing outside is shown
  };

  static FlightSnapshot take(IPanelContext& context);
  // Whether the land can be drawn where it lies. Along the last known direction it would look alive.
  bool isLocated() const { return position && altitude && heading; }

  std::optional<ChartPosition> position;
  Horizon horizon = UNKNOWN;
  std::optional<Matrix3x3> attitude;             // towards the heading, where that is known
  Number heading, trueHeading, magneticHeading;  // degrees; the first is the track where there is no compass
  Number altitude, indicatedAltitude, groundElevation;  // metres
  Number airSpeed, groundSpeed;                         // knots
  Number verticalSpeed;                                 // metres per second
  Number turnRate;                                      // degrees per second
  Number slip;                                          // the sideways share of the acceleration
  Number angleOfAttack;                                 // as a share of the largest
  Number localizer, glideSlope;  // where the beam is: from -1, left or above, to 1, right or below
  std::wstring altimeterSetting;
  ISensor::WarningLevel warning = ISensor::GOOD;
  AircraftSpeeds speeds{.Vs = 48};
  std::optional<Target> target;
};
