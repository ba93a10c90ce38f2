/*
 * Reads units from settings and checks the values and labels that the converter then gives. The
 * first test takes a fresh converter for each case, while the second reads twice into one
 * converter, so that a unit left over from the earlier settings would show.
 */
#include <gtest/gtest.h>

#include <regex>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"

namespace {

using namespace units;

IniFile iniOf(const std::string& text) {
  IniFile ini;
  ini.setFromString(text);
  return ini;
}

TEST(UnitConverter, ConvertsIntoThePilotsUnit) {
  struct Case {
    const char* setting;
    Quantity quantity;
    double value;
    unsigned source;
    double expected;
  };
  // For example, 500 feet a minute are 500 * 0.3048 / 60 = 2.54 m/s. "Celcius" is how the settings
  // spell that unit.
  const Case cases[] = {
      {"ALTITUDE = m", ALTITUDE, 1000, FEET, 304.8},
      {"ALTITUDE = ft", ALTITUDE, 304.8, METRES, 999.98784},
      {"DISTANCE = NM", DISTANCE, 18.52, KILOMETRES, 10},
      {"DISTANCE = SM", DISTANCE, 1, NAUTICAL_MILES, 1.150779448},
      {"SPEED = km/h", SPEED, 100, KNOTS, 185.2},
      {"VERTICAL_SPEED = m/s", VERTICAL_SPEED, 500, FEET_PER_MINUTE, 2.54},
      {"PRESSURE = mbar", PRESSURE, 29.92, INCHES_OF_MERCURY, 1013.206908},
      {"TEMPERATURE = Fahrenheit", TEMPERATURE, 20, CELSIUS, 68},
      {"TEMPERATURE = Celcius", TEMPERATURE, 68, FAHRENHEIT, 20},
  };
  for (const Case& c : cases) {
    UnitConverter converter(true);
    IniFile ini = iniOf(c.setting);
    converter.readUnitsFromIni(ini, "");
    EXPECT_NEAR(converter.convert(c.quantity, c.value, c.source), c.expected, 1e-6) << c.setting;
  }
}

TEST(UnitConverter, AMissingOrUnknownUnitIsTheOneThatTheFormShows) {
  UnitConverter converter(true), shown(true);
  // "kts" and "Celsius" are what the pilot reads, not what the settings hold.
  for (const char* settings :
       {"DISTANCE = km\nTEMPERATURE = Fahrenheit", "SPEED = kts\nTEMPERATURE = Celsius"}) {
    // The second settings name no distance and two unknown units, so the kilometres and Fahrenheit
    // read before have to give way to the defaults.
    IniFile ini = iniOf(settings);
    converter.readUnitsFromIni(ini, "");
  }

  // Each field has a key, a label, and its options, of which the form shows the first.
  const std::wregex field(LR"((\w+),[^,]*,([^\\\t]+)[^,]*,ONE_OF;)");
  const std::wstring& fields = converter.getUnitFields();
  IniFile firstOptions;
  for (std::wsregex_iterator found(fields.begin(), fields.end(), field), end; found != end; ++found)
    firstOptions.set("", convertWStringToUtf8String((*found)[1]), convertWStringToUtf8String((*found)[2]));
  shown.readUnitsFromIni(firstOptions, "");
  for (int quantity = 0; quantity < QUANTITY_COUNT; ++quantity)
    EXPECT_EQ(converter.getUnitLabel(Quantity(quantity)), shown.getUnitLabel(Quantity(quantity)));
  // A fixed label, since the comparison above would also hold if both converters were wrong in the
  // same way.
  EXPECT_EQ(converter.getUnitLabel(TEMPERATURE), L"°C");
}

}  // namespace
