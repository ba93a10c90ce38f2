#pragma once

#include "core/units/UnitConverter.h"

using units::metresPerFoot;
using units::metresPerNauticalMile;
constexpr double secondsPerHour = 3600;
constexpr double metresPerSecondPerKnot = metresPerNauticalMile / secondsPerHour;
