/*
 * Stores the chosen unit of each quantity as a number, and uses that number both as the row in the
 * factor tables and as the place in the lists of names and labels. The enums, lists and tables
 * must therefore keep the same order; a unit added to one has to be added to the others at the
 * same place. The constructor sets a first choice, readUnitsFromIni replaces it, and getUnitLabel
 * and convert work with whatever is chosen at the time.
 */
#include "core/units/UnitConverter.h"

#include <algorithm>
#include <vector>

#include "core/ini/IniFile.h"

namespace units {

// A metre is 3.2808 feet here, because stored files were written with that value. The rest of the row follows
// from it.
const UnitConverter::Table<5> UnitConverter::lengthFactors{{
    {1.0, 0.3048, 1000.0, 1852.0, 1609.344},
    {3.2808, 1.0, 3280.8, 6076.0416, 5279.9357952},
    {0.001, 0.0003048, 1.0, 1.852, 1.609344},
    {0.0005399568034557236, 0.0001645808349962581, 0.5399568034557235, 1.0, 0.8689762419006479},
    {0.0006213711922373339, 0.0001893962424522476, 0.621371192237334, 1.1507794480235425, 1.0},
}};

// Rows and columns follow the Speed enum. From knots to km/h is row 3, column 2: 100 * 1.852 =
// 185.2.
const UnitConverter::Table<5> UnitConverter::speedFactors{{
    {1.0, 0.00508, 0.5144444444444445, 0.2777777777777778, 0.44704},
    {196.85039370078738, 1.0, 101.268591426, 54.6806649169, 88.0},
    {1.9438444924406046, 0.00987473, 1.0, 0.5399568034557235, 0.8689762419006479},
    {3.6, 0.018288, 1.852, 1.0, 1.609344},
    {2.2369362920544025, 0.011363636363636364, 1.1507794480235425, 0.621371192237334, 1.0},
}};

// 1013.25 mbar become 1013.25 * 0.02953 = 29.92 inches of mercury.
const UnitConverter::Table<2> UnitConverter::pressureFactors{{{1.0, 0.02953}, {33.863867253640365, 1.0}}};
const UnitConverter::Table<2> UnitConverter::temperatureFactors{{{1.0, 0.5555555555555556}, {1.8, 1.0}}};
// Offsets are in the target unit: 20 degrees Celsius give 20 * 1.8 + 32 = 68 Fahrenheit, and 68 *
// 0.5556 - 17.78 leads back to 20.
const UnitConverter::Table<2> UnitConverter::temperatureOffsets{{{0.0, -17.77777777777778}, {32.0, 0.0}}};

namespace {

// The two texts are separate, so that a label can change without making stored settings
// unreadable: "knots" is stored, "kts" is shown.
struct Unit {
  std::string name;    // as settings files have it
  std::wstring label;  // as it stands on the screen
};
using Units = std::vector<Unit>;

const Units lengths{{"m", L"m"}, {"ft", L"ft"}, {"km", L"km"}, {"NM", L"NM"}, {"SM", L"SM"}};
const Units speeds{
    {"m/s", L"m/s"}, {"ft/min", L"ft/min"}, {"knots", L"kts"}, {"km/h", L"km/h"}, {"mph", L"mph"}};
const Units pressures{{"Hg", L"Hg"}, {"mbar", L"mbar"}};
const Units temperatures{{"Celcius", L"\u00B0C"}, {"Fahrenheit", L"\u00B0F"}};  // stored files spell it so

struct QuantityTable {
  std::string iniKey;
  const Units& units;
};
// Indexed by Quantity, so the rows must keep the order of that enum.
const QuantityTable quantities[QUANTITY_COUNT] = {{"DISTANCE", lengths},   {"ALTITUDE", lengths},
                                                  {"SPEED", speeds},       {"VERTICAL_SPEED", speeds},
                                                  {"PRESSURE", pressures}, {"TEMPERATURE", temperatures}};

// The first option of each field in getUnitFields.
constexpr std::array<unsigned, QUANTITY_COUNT> unitsOfAviation{
    NAUTICAL_MILES, FEET, KNOTS, FEET_PER_MINUTE, INCHES_OF_MERCURY, CELSIUS};
constexpr std::array<unsigned, QUANTITY_COUNT> metricUnits{KILOMETRES,        METRES,    KILOMETRES_PER_HOUR,
                                                           METRES_PER_SECOND, MILLIBARS, CELSIUS};

}  // namespace

UnitConverter::UnitConverter(bool aviation) : units(aviation ? unitsOfAviation : metricUnits) {}

void UnitConverter::readUnitsFromIni(IniFile& ini, const std::string& section) {
  for (int quantity = 0; quantity < QUANTITY_COUNT; ++quantity) {
    const auto& [key, known] = quantities[quantity];
    const auto unit = std::ranges::find(known, ini.get(section, key), &Unit::name);
    // The place in the list is the unit's number: "knots" gives 2 for SPEED. A name that isn't in
    // the list, even if only its case differs, selects the aviation unit, also when the
    // constructor had chosen metric ones.
    units[quantity] = unit == known.end() ? unitsOfAviation[quantity] : unsigned(unit - known.begin());
  }
}

const std::wstring& UnitConverter::getUnitLabel(Quantity quantity) const {
  return quantities[quantity].units[units[quantity]].label;
}

// The source unit must come from the enum that belongs to the quantity, as it's used as a column
// without a range check. Distance and altitude take the default branch.
double UnitConverter::convert(Quantity quantity, double value, unsigned sourceUnit) const {
  const unsigned target = units[quantity];
  switch (quantity) {
    case SPEED:
    case VERTICAL_SPEED:
      return value * speedFactors[target][sourceUnit];
    case PRESSURE:
      return value * pressureFactors[target][sourceUnit];
    case TEMPERATURE:
      return value * temperatureFactors[target][sourceUnit] + temperatureOffsets[target][sourceUnit];
    default:
      return value * lengthFactors[target][sourceUnit];
  }
}

const std::wstring& UnitConverter::getUnitFields() const {
  // Keys and option names must be spelled as in the tables above, because readUnitsFromIni looks
  // for the stored text there. The escaped semicolons separate options, the plain ones end a
  // record.
  static const std::wstring records =
      L"DISTANCE,Distance Unit:,NM\\;m\\;ft\\;km\\;SM,ONE_OF;"
      L"ALTITUDE,Altitude Unit:,ft\\;m\\;km\\;NM\\;SM,ONE_OF;"
      L"SPEED,Speed Unit:,knots\\;m/s\\;ft/min\\;km/h\\;mph,ONE_OF;"
      L"VERTICAL_SPEED,Vertical Speed Unit:,ft/min\\;m/s\\;knots\\;km/h\\;mph,ONE_OF;"
      L"PRESSURE,Pressure Unit:,Hg\\;mbar,ONE_OF;"
      L"TEMPERATURE,Temperature Unit:,Celcius\tCelsius\\;Fahrenheit,ONE_OF;";
  return records;
}

}  // namespace units
