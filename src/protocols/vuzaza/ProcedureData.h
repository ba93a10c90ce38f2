#pragma once

#include <string>
#include <string_view>

#include "core/math/ChartPosition.h"

// Tells the autopilot that there is nothing to follow.
constexpr std::string_view voidGPRMB = "$GPRMB,V,,,---,,,,,,,,,V*4b\n";

// How the autopilot shall steer to follow the current leg.
struct ProcedureData {
  static constexpr std::size_t longestId = 15;

  bool active = false;
  double crossTrack = 0;         // nautical miles, without sign
  double altitudeDeviation = 0;  // feet above the target altitude
  double targetAltitude = 0;     // feet
  bool steerRight = false;
  std::string destinationId{};  // any text: what a sentence can't carry is cut off or replaced
  ChartPosition destination{};
  double range = 0;            // nautical miles
  double bearing = 0;          // degrees
  double closingVelocity = 0;  // knots

  // Each ends with a line feed.
  std::string createGPRMB() const;
  std::string createALT() const;
};
