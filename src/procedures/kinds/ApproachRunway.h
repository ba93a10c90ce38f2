#pragma once

#include <optional>
#include <string>

#include "core/math/ChartPosition.h"

class AirportElement;

// One end of a runway of the chart.
struct ApproachRunway {
  int airportIndex = 0;
  int runwayIndex = 0;
  bool firstEnd = true;
};

// How a saved plan names a runway's end: indices change with the chart's data.
struct SavedThreshold {
  std::string name;  // in upper case; may be empty
  ChartPosition position;
};

// All that an approach needs to know of the runway on which it lands.
struct LandingRunway {
  // Nothing for a runway that the airport lacks, and for an end whose elevation isn't known.
  static std::optional<LandingRunway> of(const AirportElement& airport, int runwayIndex, bool firstEnd);
  // The end with the saved name, or else the one nearest to the saved position.
  static std::optional<LandingRunway> findAgain(const AirportElement& airport, const SavedThreshold& saved);
  // The same end after the airport has changed: the one with its name, or else the one in its place in the
  // list.
  std::optional<LandingRunway> findIn(const AirportElement& changed) const;
  // Whether an approach to either would be the same.
  bool isSameAs(const LandingRunway& other) const;

  int runwayIndex = 0;
  bool firstEnd = true;
  std::string label;  // as in "RWY 27 EDXY"
  ChartPosition threshold, farEnd;
  double elevationMetres = 0;  // of the threshold
  double direction = 0;        // degrees true
  bool thresholdKnown = false, runwayLengthKnown = false;
  int accuracy = 0;  // an AccuracyGrade: the worse of the airport's and the runway's
  SavedThreshold saved;
};
