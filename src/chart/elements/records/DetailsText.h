#pragma once

#include <string>

namespace units {
class UnitConverter;
}

// An element's details page: texts and titles below each other. Texts are shown as they are, whatever
// characters they hold.
class DetailsText {
 public:
  DetailsText& text(const std::string& text);
  DetailsText& title(const std::string& text);
  // A title in the colour of cautions.
  DetailsText& warning(const std::string& text);
  // Adds remarks under a title of their own, without their extension. Adds nothing when there are none.
  DetailsText& remarks(const std::string& remarks);

  // A page that holds nothing says so.
  std::string toHTI() const;

 private:
  void add(const std::string& element);

  std::string rows;
};

// Chart data marks the end of a line with a semicolon and ten blanks.
std::string breakListLines(const std::string& text);
// The altitude in the pilot's unit, as a whole number.
std::string formatAltitude(int feet, const units::UnitConverter* units);
// The same, with the unit behind it.
std::string formatAltitudeWithUnit(int feet, const units::UnitConverter* units);
