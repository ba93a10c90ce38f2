#pragma once

#include <array>
#include <string>

class IniFile;

namespace units {

constexpr double metresPerFoot = 0.3048;
constexpr double metresPerNauticalMile = 1852;
constexpr double metresPerSecondPerKnot = metresPerNauticalMile / 3600;
constexpr double metresPerSecondPerFootPerMinute = metresPerFoot / 60;
constexpr double gravity = 9.81;              // metres per second squared
constexpr double standardPressure = 1013.25;  // hPa at sea level

enum Quantity { DISTANCE = 0, ALTITUDE, SPEED, VERTICAL_SPEED, PRESSURE, TEMPERATURE, QUANTITY_COUNT };

// Units by their places in the tables below. Distance and altitude are lengths, both speeds share a table.
enum Length { METRES = 0, FEET, KILOMETRES, NAUTICAL_MILES, STATUTE_MILES };
enum Speed { METRES_PER_SECOND = 0, FEET_PER_MINUTE, KNOTS, KILOMETRES_PER_HOUR, MILES_PER_HOUR };
enum Pressure { INCHES_OF_MERCURY = 0, MILLIBARS };
enum Temperature { CELSIUS = 0, FAHRENHEIT };

// The pilot's unit of each quantity, and the conversion into it. Main thread only.
class UnitConverter {
 public:
  // The units of aviation, or those of the road.
  explicit UnitConverter(bool aviation);

  // A value that the section lacks, or that names no unit, keeps the unit.
  void readDefaultUnitsFromIni(IniFile& ini, const std::string& section);

  unsigned getUnit(Quantity quantity) const { return units[quantity]; }
  // What stands beside the number on the screen.
  const std::wstring& getDefaultUnitLabel(Quantity quantity) const;
  // The value, held in that unit of the quantity's table, in the pilot's unit.
  double convert(Quantity quantity, double value, unsigned sourceUnit) const;

  // Describes the choice of units to the settings editor.
  const std::wstring& getIniEditorCfg() const;

  template <int count>
  using Table = std::array<std::array<double, count>, count>;
  // [target unit][source unit]; a temperature's offset is added after the multiplication.
  static const Table<5> lengthFactors, speedFactors;
  static const Table<2> pressureFactors, temperatureFactors, temperatureOffsets;

 private:
  std::array<unsigned, QUANTITY_COUNT> units;
};

}  // namespace units
