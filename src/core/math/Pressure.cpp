/*
 * Converts between altitude and pressure with one power law and its inverse. Only the ratio of two
 * pressures enters, so their unit cancels.
 */
#include "core/math/Pressure.h"

#include <cmath>

#include "core/units/UnitConverter.h"

// The barometric formula of the standard atmosphere.
static constexpr double scaleHeight = 44330;
static constexpr double exponent = 5.255;

// At 1000 m the ratio is about 0.887. Above the scale height the base is negative and the result
// NaN.
static double pressureRatio(double altitude) { return std::pow(1 - altitude / scaleHeight, exponent); }

double calcAltitudeFromPressure(double pressure, double seaLevelPressure) {
  return scaleHeight * (1 - std::pow(pressure / seaLevelPressure, 1 / exponent));
}

double calcPressureFromAltitude(double altitude, double seaLevelPressure) {
  return seaLevelPressure * pressureRatio(altitude);
}

double calcSeaLevelPressure(double altitude, double pressure) { return pressure / pressureRatio(altitude); }

double convertPressureAltitudeToMSL(double pressureAltitude, double seaLevelHectopascals) {
  // The altimeter's reading is first turned back into the pressure outside. If the real sea level
  // pressure is 1 percent above the standard, 1000 m becomes about 1082 m.
  return calcAltitudeFromPressure(calcPressureFromAltitude(pressureAltitude, units::standardPressure),
                                  seaLevelHectopascals);
}
