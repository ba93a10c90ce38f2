#pragma once

#include <cstdint>
#include <string>

#include "core/time/Timing.h"

class CachedFISData;
namespace units {
class UnitConverter;
}

// A station's METAR and TAF as one element of a details page; empty for null. The text tells the reports' age
// in minutes, so whoever shows it asks again in each new minute.
std::string calcHTITranslation(const CachedFISData* station, const units::UnitConverter& units,
                               std::int64_t now = getEpochSecs());
