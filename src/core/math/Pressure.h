// Altitude in metres and air pressure in the standard atmosphere. Pressures may have any unit, the same for
// all in a call, unless a name says hectopascals.
#pragma once

double calcAltitudeFromPressure(double pressure, double seaLevelPressure);
double calcPressureFromAltitude(double altitude, double seaLevelPressure);
// The pressure at sea level when `pressure` was measured at the altitude.
double calcSeaLevelPressure(double altitude, double pressure);
// The altitude above sea level of an aircraft whose altimeter, set to the standard pressure, shows
// `pressureAltitude`.
double convertPressureAltitudeToMSL(double pressureAltitude, double seaLevelHectopascals);
