/*
 * Judges whether the values of a satellite fix can be real, and writes the fix as text. The flags
 * of the record decide which ranges count, so a fix that lacks some values can still be plausible.
 * The texts of latitude and longitude share one helper and differ only in their letters.
 */
#include "sensors/data/GPS_Data.h"

#include <cmath>
#include <cstdio>
#include <iomanip>
#include <sstream>

#include "core/text/Strings.h"

// The text is cut after five characters, not rounded: 12.3456 becomes 12.34.
static std::wstring minutesText(double minutes) {
  constexpr double smallestShown = 0.001;  // below it, a stream writes powers of ten
  if (minutes < smallestShown) return L"0";
  std::wostringstream text;
  text << minutes;
  return text.str().substr(0, 5);
}

static std::wstring degreesText(double angle, wchar_t positive, wchar_t negative) {
  const double size = std::abs(angle), degrees = std::floor(size);
  std::wostringstream text;
  text << std::fixed << std::setprecision(0) << degrees << L"\u00B0 " << minutesText((size - degrees) * 60)
       << L"' " << (angle < 0 ? negative : positive);
  return text.str();
}

std::wstring GPS_Data::calcLatitudeString() const { return degreesText(latitude, L'N', L'S'); }

std::wstring GPS_Data::calcLongitudeString() const { return degreesText(longitude, L'E', L'W'); }

// A new record passes: its hours of -1 are out of range, but `timeAvailable` is false. The base
// class's check and the limit for satellites hold whatever the flags say, so NaN in an unavailable
// latitude still fails the record.
bool GPS_Data::isPlausible() {
  constexpr int leapSecond = 60, tooManySatellites = 200;
  const bool isPlace = isWithin(latitude, -90, 90) && isPlausibleDirection(longitude);
  const bool isTime = isWithin(hours, 0, 23) && isWithin(minutes, 0, 59) && isWithin(seconds, 0, leapSecond);
  const bool isDate = isWithin(day, 0, 31) && isWithin(month, 0, 12) && isWithin(year, 0, 9999);
  return FixedSizeRecord::isPlausible() && satellites < tooManySatellites &&
         (isPlace || !positionAvailable) && (isTime || !timeAvailable) && (isDate || !dateAvailable);
}

// From the date on, `std::fixed` holds for all numbers that follow, so the coordinates in brackets
// show six decimals.
std::string GPS_Data::toString() const {
  std::ostringstream text;
  text << "Available Data: Time:" << timeAvailable << " Position:" << positionAvailable
       << " Altitude:" << altitudeAvailable << " DilutionOfPrecision:" << dopAvailable
       << " Date:" << dateAvailable << " Speed:" << speedAvailable << " GroundTrack:" << groundTrackAvailable
       << " MagneticVariation:" << magneticVariationAvailable << "\nTime (UTC): " << hours << ":" << minutes
       << ":" << seconds << "  Milliseconds: " << milliseconds << "\ntimeStamp: " << timeStamp
       << "\nDate: " << day << "." << month << "." << year << std::fixed
       << "\nLatitude: " << convertWStringToString(calcLatitudeString()) << " (" << latitude
       << "°) Longitude: " << convertWStringToString(calcLongitudeString()) << " (" << longitude
       << "°)\nFix Quality: " << fixQuality << "\n#Satellites: " << satellites
       << "\nAltitude: " << altitudeMetres << " meters\nFix Type: " << fixType << "\nPDOP: " << pdop
       << " HDOP: " << hdop << " VDOP: " << vdop << "\nPosition/Velocity/Track Status: " << status
       << "\nGroundSpeed: " << groundSpeedKnots << " knots\nGroundTrack: " << groundTrack
       << "°\nMagnetic Variation: " << magneticVariation << "°";
  return text.str();
}

void GPS_Data::print() const { std::printf("%s\n", toString().c_str()); }
