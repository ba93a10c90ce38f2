// Where the ends of a runway are: as stored, or else as its direction, its length and its airport suggest.
// `first` asks for end 0.
#pragma once

#include <optional>

#include "chart/elements/airport/Runway.h"
#include "engine/Engine.h"

class AirportElement;

struct RunwayEnds {
  ChartPosition end0, end1;
};

// The true direction in which one lands there, degrees.
double selectRunwayDirection(const Runway& runway, bool first);
// Feet; the airport's where the end has none.
std::optional<int> selectThreshholdElevation(const AirportElement& airport, const Runway& runway, bool first);
// Runway::getThreshold tells whether it is more than a guess.
ChartPosition selectThreshholdPosition(const AirportElement& airport, const Runway& runway, bool first);
// Both ends, with a left and a right runway moved apart where they would be guessed onto each other.
RunwayEnds selectAndCorrectThresholdPositions(const AirportElement& airport, const Runway& runway);
// That move, in a local frame.
void correctThreshholdPosition(const Runway& runway, irr::core::vector3d<double>& end0,
                               irr::core::vector3d<double>& end1);

// Calls the accuracy low when the thresholds don't fit the length.
void checkPosLengthAccuracy(Runway& runway);
