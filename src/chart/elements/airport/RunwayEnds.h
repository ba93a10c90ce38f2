// Where the ends of a runway are: as stored, or else as its direction, its length and its airport's position
// suggest. `first` asks for end 0.
#pragma once

#include <optional>

#include "chart/elements/airport/Runway.h"
#include "engine/Engine.h"

class AirportElement;

struct RunwayEnds {
  ChartPosition end0, end1;
};

// The true direction, in degrees, in which an aircraft lands at that end.
double selectRunwayDirection(const Runway& runway, bool first);
// The elevation of that end in feet, or the airport's when the end has none of its own.
std::optional<int> selectThresholdElevation(const AirportElement& airport, const Runway& runway, bool first);
// The position of that end. Runway::getThreshold tells whether it is more than a guess.
ChartPosition selectThresholdPosition(const AirportElement& airport, const Runway& runway, bool first);
// The positions of both ends. A left and a right runway are moved apart where they would be guessed onto each
// other.
RunwayEnds selectAndCorrectThresholdPositions(const AirportElement& airport, const Runway& runway);
// Moves the guessed ends of a left or a right runway aside, in a local frame.
void correctThresholdPositions(const Runway& runway, irr::core::vector3d<double>& end0,
                               irr::core::vector3d<double>& end1);

// Calls the accuracy low when the thresholds don't fit the length.
void lowerAccuracyOnMismatch(Runway& runway);
