/*
 * Brings unit factors for lengths and speeds into the global namespace.
 */
#pragma once

#include "core/units/UnitConverter.h"

using units::metresPerFoot;
using units::metresPerNauticalMile;
using units::metresPerSecondPerKnot;
constexpr double secondsPerHour = 3600;
