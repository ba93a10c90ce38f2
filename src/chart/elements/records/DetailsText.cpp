/*
 * Builds an element's details page as hypertext markup, and formats altitudes for such pages.
 * text, title and warning each append an element to the rows and return the object, so calls can
 * be chained; remarks is made of these. toHTI wraps the rows and leaves them unchanged.
 */
#include "chart/elements/records/DetailsText.h"

#include <cmath>

#include "chart/elements/RemarksExtension.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "dialogs/hypertext/ParseHTI.h"

static std::string textElement(const std::string& text) {
  return "\\T" + hypertext::quoteForHTI(text) + "\\n";
}

DetailsText& DetailsText::text(const std::string& text) {
  add(textElement(text));
  return *this;
}

DetailsText& DetailsText::title(const std::string& text) {
  add("\\S1\\0\\135\\255\\0\\" + textElement(text) + "\\n");
  return *this;
}

DetailsText& DetailsText::warning(const std::string& text) {
  add("\\S1\\255\\176\\0\\0\\" + textElement(text) + "\\n");
  return *this;
}

DetailsText& DetailsText::remarks(const std::string& remarks) {
  const std::string visible = remarks.substr(0, findEndOfRealRemarks(remarks));
  // Tested after the extension is cut off, so remarks that hold nothing else get no title.
  if (visible.empty()) return *this;
  // Both marks for a line's end, the semicolon with ten blanks and a written-out backslash and n,
  // become real line breaks.
  return title("Remarks:").text(replaceString(breakListLines(visible), "\\n", "\n"));
}

std::string DetailsText::toHTI() const {
  return rows.empty() ? textElement("No detailed description available.") : "\\R" + rows + "\\n";
}

void DetailsText::add(const std::string& element) {
  // The backslash separates elements, so none stands before the first.
  if (!rows.empty()) rows += '\\';
  rows += element;
}

std::string breakListLines(const std::string& text) {
  return replaceString(text, ";" + std::string(10, ' '), "\n");
}

std::string formatAltitude(int feet, const units::UnitConverter* units) {
  // Rounded, not cut off: 1000 ft in metres are 304.8 and give "305".
  return std::to_string(std::llround(units->convert(units::ALTITUDE, feet, units::FEET)));
}

std::string formatAltitudeWithUnit(int feet, const units::UnitConverter* units) {
  return formatAltitude(feet, units) + " " + convertWStringToUtf8String(units->getUnitLabel(units::ALTITUDE));
}
