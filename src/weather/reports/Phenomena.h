#pragma once

#include <string_view>

// One of the pairs of letters that a group of present weather is made of.
struct Phenomenon {
  enum Kind { DESCRIPTOR, THUNDER, RAIN, SNOW, OBSCURATION, OTHER };
  std::string_view code, words;
  Kind kind;
};

// Whatever falls frozen counts as snow.
inline constexpr Phenomenon phenomena[] = {
    {"MI", "shallow", Phenomenon::DESCRIPTOR},
    {"PR", "partial", Phenomenon::DESCRIPTOR},
    {"BC", "patches of", Phenomenon::DESCRIPTOR},
    {"DR", "drifting", Phenomenon::DESCRIPTOR},
    {"BL", "blowing", Phenomenon::DESCRIPTOR},
    {"FZ", "freezing", Phenomenon::DESCRIPTOR},
    {"SH", "showers", Phenomenon::DESCRIPTOR},
    {"TS", "thunderstorm", Phenomenon::THUNDER},
    {"DZ", "drizzle", Phenomenon::RAIN},
    {"RA", "rain", Phenomenon::RAIN},
    {"UP", "unknown precipitation", Phenomenon::RAIN},
    {"SN", "snow", Phenomenon::SNOW},
    {"SG", "snow grains", Phenomenon::SNOW},
    {"IC", "ice crystals", Phenomenon::SNOW},
    {"PL", "ice pellets", Phenomenon::SNOW},
    {"GR", "hail", Phenomenon::SNOW},
    {"GS", "small hail", Phenomenon::SNOW},
    {"BR", "mist", Phenomenon::OBSCURATION},
    {"FG", "fog", Phenomenon::OBSCURATION},
    {"FU", "smoke", Phenomenon::OBSCURATION},
    {"VA", "volcanic ash", Phenomenon::OBSCURATION},
    {"DU", "dust", Phenomenon::OBSCURATION},
    {"SA", "sand", Phenomenon::OBSCURATION},
    {"HZ", "haze", Phenomenon::OBSCURATION},
    {"PY", "spray", Phenomenon::OBSCURATION},
    {"SS", "sandstorm", Phenomenon::OBSCURATION},
    {"DS", "duststorm", Phenomenon::OBSCURATION},
    {"PO", "dust whirls", Phenomenon::OTHER},
    {"SQ", "squalls", Phenomenon::OTHER},
    {"FC", "funnel cloud", Phenomenon::OTHER},
};
