/*
 * Makes the names of runway ends from their directions, in tens of degrees with two digits.
 */
#include "chart/elements/airport/Runway.h"

#include "core/math/Angles.h"

static int toTens(double degrees) { return int(float(degrees / 10) + 0.5f); }

static std::string twoDigits(int number) {
  const std::string digits = std::to_string(number);
  return digits.size() == 1 ? "0" + digits : digits;
}

std::string Runway::getDesignator(bool first) const {
  const std::string& name = first ? Name0 : Name1;
  // For a direction of 270 the second end gets 450, which is brought back to 90 and gives "09".
  return name.empty() ? getRunwayNumber(float(direction) + (first ? 0 : 180)) : name;
}

std::string getRunwayNumber(float degrees) {
  const int tens = toTens(Angle0to360(degrees));
  // 4 degrees round to 0 tens, and north is called "36".
  return twoDigits(tens == 0 ? 36 : tens);
}

std::string getRawRunwayNumber(int degrees) { return twoDigits(toTens(degrees)); }
