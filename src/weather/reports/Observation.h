#pragma once

#include <algorithm>
#include <optional>
#include <span>
#include <string_view>
#include <utility>
#include <vector>

#include "weather/SkyCondition.h"
#include "weather/reports/Phenomena.h"

// What a METAR reports as observed. What it doesn't tell is missing here too.
struct Observation {
  struct Wind {
    std::optional<int> direction;  // true, where it comes from; none when it is variable
    double knots = 0;
    std::optional<double> gustKnots;
    std::optional<std::pair<int, int>> swing = {};  // the directions between which it varies
  };
  struct Visibility {
    enum Bound { EXACTLY, AT_LEAST, BELOW };
    double metres = 0;
    Bound bound = EXACTLY;
  };
  struct Weather {
    enum Intensity { LIGHT, MODERATE, HEAVY };
    enum Presence { PRESENT, NEARBY, RECENT };
    bool has(std::string_view code) const { return std::ranges::count(parts, code, &Phenomenon::code); }
    bool has(Phenomenon::Kind kind) const { return std::ranges::count(parts, kind, &Phenomenon::kind); }

    Intensity intensity = MODERATE;
    Presence presence = PRESENT;
    std::vector<Phenomenon> parts;
  };
  struct Layer {
    enum Kind { PLAIN, CUMULONIMBUS, TOWERING_CUMULUS, VERTICAL_VISIBILITY };
    SkyCondition::Cover cover = SkyCondition::CLEAR;
    std::optional<int> feet;  // above the airport
    Kind kind = PLAIN;
  };

  // Reads up to the trend or the remarks, and skips a group that it doesn't understand.
  static Observation decode(std::span<const std::string_view> groups);

  std::optional<Wind> wind;
  std::optional<Visibility> visibility;
  std::vector<Weather> weather;
  std::vector<Layer> layers;  // a single clear one where the METAR says that no cloud matters
  std::optional<int> celsius, dewPointCelsius;
  std::optional<double> hectopascals;
};
