// Altitude in metres and air pressure in the standard atmosphere.
// Both pressures of a call have the same unit, unless a name says hectopascals.
#pragma once

double calcAltitudeFromPressure(double pressure, double seaLevelPressure);
double calcPressureFromAltitude(double altitude, double seaLevelPressure);
// The pressure at sea level when `pressure` was measured at the altitude.
double calcSeaLevelPressure(double altitude, double pressure);
// The altitude above sea level of an altimeter that is set to the standard pressure.
double convertPressureAltitude2MSL(double pressureAltitude, double seaLevelHectopascals);
