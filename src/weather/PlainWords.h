#pragma once

#include <string>

struct Observation;
namespace units {
class UnitConverter;
}

// A line for each thing that was observed, in the pilot's units. UTF-8.
std::string describeObservation(const Observation& seen, const units::UnitConverter& units);
