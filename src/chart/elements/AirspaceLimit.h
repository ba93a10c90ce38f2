#pragma once

#include <string>

#include "chart/elements/AirspaceElement.h"

// A height in the pilot's unit, then the gap and what it is counted from: "1500 MSL". A flight level is a
// name and the same in every unit: "FL65".
std::string describeAirspaceLimit(int feet, AirspaceElement::AltitudeReference reference, const char* gap,
                                  const units::UnitConverter& units);
