#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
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

TEST(UnitConverter, AnUnknownNameKeepsTheUnit) {
  UnitConverter converter(true);
  // "kts" and "Celsius" are what the pilot reads, not what the settings hold.
  IniFile ini = iniOf("DISTANCE = km\nSPEED = kts\nTEMPERATURE = Celsius");
  converter.readUnitsFromIni(ini, "");
  EXPECT_EQ(converter.getUnitLabel(DISTANCE), L"km");
  EXPECT_EQ(converter.getUnitLabel(SPEED), L"kts");
  EXPECT_EQ(converter.getUnitLabel(TEMPERATURE), L"°F");
  EXPECT_EQ(converter.getUnitLabel(ALTITUDE), L"ft");
}

}  // namespace
