#pragma once

#include <cstdint>
#include <string>

#include "core/time/Timing.h"

class StationReports;
namespace units {
class UnitConverter;
}

// A station's METAR and TAF as one element of a details page; empty for null. The text tells the reports' age
// in minutes, so whoever shows it asks again in each new minute.
std::string describeReports(const StationReports* station, const units::UnitConverter& units,
                            std::int64_t now = getEpochSecs());
