#pragma once

#include <string>

#include "chart/elements/AirspaceElement.h"

// A limit in the pilot's unit, then `gap` and what the limit is counted from: "1500 MSL". A flight level is a
// name and the same in every unit: "FL65".
std::string describeAirspaceLimit(int feet, AirspaceElement::AltitudeReference reference, const char* gap,
                                  const units::UnitConverter& units);
