#pragma once

#include <optional>
#include <string>

#include "core/math/ChartPosition.h"
#include "core/math/Matrix3x3.h"
#include "panels/dials/speed/AircraftSpeeds.h"
#include "sensors/ISensor.h"

class IPanelContext;
struct TerrainMesh;

// All that one frame of the view shows of the flight. Values that aren't known at that moment are missing.
struct FlightSnapshot {
  using Number = std::optional<double>;
  // The destination of the current leg.
  struct Target {
    std::string name;            // UTF-8; empty for a place that isn't on the chart
    Number bearing, distanceNM;  // degrees true
    std::optional<int> secondsEnRoute;
  };

  // What the view can show of the horizon.
  enum Horizon {
    MEASURED,
    ASSUMED_LEVEL,  // no sensor has ever sent an attitude, but the land's direction is known
    UNKNOWN,        // nothing outside is shown
  };

  static FlightSnapshot take(IPanelContext& context);
  // Whether the land can be drawn where it lies. Without a heading it isn't drawn along the last one: that
  // would look like a valid view.
  bool isLocated() const { return position && altitudeMetres && heading; }

  std::optional<ChartPosition> position;
  Horizon horizon = UNKNOWN;
  std::optional<Matrix3x3> attitude;             // turned to `heading`, if that is known
  Number heading, trueHeading, magneticHeading;  // degrees; `heading` is the track if there is no compass
  Number altitudeMetres, indicatedAltitudeMetres, groundElevationMetres;
  const TerrainMesh* nearGround = nullptr;  // as it is drawn in this frame
  Number airSpeedKnots, groundSpeedKnots;
  bool isTaxiing = false;
  Number verticalSpeedMetresPerSecond;
  Number turnRate;               // degrees per second
  Number slip;                   // the sideways part of the acceleration, from -1 to 1
  Number angleOfAttack;          // as a share of the largest angle
  Number localizer, glideSlope;  // where the beam is, from -1 (left or above) to 1 (right or below)
  std::wstring altimeterSetting;
  ISensor::WarningLevel warning = ISensor::GOOD;
  AircraftSpeeds speeds{.Vs = 48};
  std::optional<Target> target;
};
