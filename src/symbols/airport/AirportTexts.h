// The texts about an airport on the map and in its lists.
#pragma once

#include <string>
#include <string_view>

#include "chart/elements/Frequency.h"

class AirportElement;

// The group that a pilot most likely calls: the tower, else the information service, and so on. Null when the
// airport has none.
const FrequencyGroups::value_type* findBestFrequencyForIndication(const AirportElement& airport);
// Whether the text contains `word` as a whole word, or as several.
bool isWordInside(std::string_view text, std::string_view word);
// "118.325, 121.900"
std::string listFrequencies(const std::vector<Frequency>& frequencies);

// The airport's identifier, and on a map that is near enough its name above that.
std::wstring createAirportLabel(const AirportElement& airport, double screenSquareDegrees);
std::wstring createAirportTitle(const AirportElement& airport);
