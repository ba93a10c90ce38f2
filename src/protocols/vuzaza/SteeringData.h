#pragma once

#include <string>
#include <string_view>

#include "core/math/ChartPosition.h"

// The sentence that tells the autopilot that there is no leg to follow.
constexpr std::string_view voidGPRMB = "$GPRMB,V,,,---,,,,,,,,,V*4b\n";

// How the autopilot shall steer to follow the current leg.
struct SteeringData {
  static constexpr std::size_t longestId = 15;

  bool active = false;
  double crossTrackNM = 0;           // without sign
  double altitudeDeviationFeet = 0;  // above the target altitude
  double targetAltitudeFeet = 0;
  bool steerRight = false;
  std::string destinationId{};  // any text: what an NMEA sentence can't hold is cut off or replaced
  ChartPosition destination{};
  double rangeNM = 0;
  double bearingDegrees = 0;
  double closingSpeedKnots = 0;

  // The two sentences for the autopilot. Each ends with a line feed.
  std::string createGPRMB() const;
  std::string createALT() const;
};
