#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "chart/elements/Frequency.h"
#include "core/math/ChartPosition.h"

// How well the data of an airport or a runway is known. Higher numbers are good too.
enum AccuracyGrade { UNKNOWN_ACCURACY, LOW_ACCURACY, MEDIUM_ACCURACY, GOOD_ACCURACY };

struct Approach {
  std::string Name;
  Frequency frequency;
};

// End 0, the first, is where an aircraft touches down that lands in `direction`. Where the data
// says nothing about an end, the functions in RunwayEnds.h give the most likely value.
struct Runway {
  // Files may hold other numbers than these for the surface and for the side of the pattern.
  enum Surface : std::int32_t { SOLID, CRACKED, GRASS, WATER, UNKNOWN };
  enum PatternSide : std::int32_t { RIGHT, LEFT, UNKNOWN_SIDE };

  // A runway of at most this length is a pad for helicopters.
  static constexpr int longestPadFeet = 150;

  Surface Type = UNKNOWN;
  int direction = 0;              // true, degrees
  int lengthFeet = 0, Width = 0;  // both in feet; not known unless above 0
  PatternSide patternSide0 = UNKNOWN_SIDE, patternSide1 = UNKNOWN_SIDE;
  bool hasLights = false;
  std::optional<ChartPosition> threshold0, threshold1;
  std::optional<int> elevationFeet0, elevationFeet1;
  std::optional<float> glideSlope0, glideSlope1;  // of the glide path, degrees
  std::string Name0, Name1;                       // as in "09L"; may be empty
  std::vector<Approach> approaches0, approaches1;
  int Accuracy = UNKNOWN_ACCURACY;

  int getAccuracy() const { return Accuracy; }
  bool isHard() const { return Type == SOLID || Type == CRACKED; }
  bool isWater() const { return Type == WATER; }
  bool hasThreshold() const { return threshold0 || threshold1; }
  const std::optional<ChartPosition>& getThreshold(bool first) const {
    return first ? threshold0 : threshold1;
  }
  PatternSide getPatternSide(bool first) const { return first ? patternSide0 : patternSide1; }
  const std::vector<Approach>& getApproaches(bool first) const { return first ? approaches0 : approaches1; }
  // The end's name, or else one made of its direction, as in "09".
  std::string getDesignator(bool first) const;
};

// The name of a runway's end with that true direction: "01" to "36".
std::string getRunwayNumber(float degrees);
// The same for a direction that is taken as it is, not brought into a full circle: 0 gives "00".
std::string getRawRunwayNumber(int degrees);
