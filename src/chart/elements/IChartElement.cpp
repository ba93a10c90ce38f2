/*
 * Gives elements a default details page and debugging output, the latter by writing the element
 * into a temporary form through its own writeToIni().
 */
#include "chart/elements/IChartElement.h"

#include "core/ini/IniFile.h"

static IniFile formOf(const IChartElement& element) {
  IniFile form;
  element.writeToIni(form);
  return form;
}

std::string IChartElement::createHTI(const units::UnitConverter*) const {
  return R"(\S0\255\255\255\1\\T"n/A"\n\n)";
}

std::string IChartElement::createDescriptionString() const { return formOf(*this).toString(); }

void IChartElement::print() const { formOf(*this).print(); }
