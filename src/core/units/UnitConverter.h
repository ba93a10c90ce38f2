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
  // Starts with the units of aviation, or with metric ones.
  explicit UnitConverter(bool aviation);

  // When the section names no unit for a quantity, it's the one that the form of the settings shows first.
  void readUnitsFromIni(IniFile& ini, const std::string& section);

  unsigned getUnit(Quantity quantity) const { return units[quantity]; }
  // The unit's sign on the screen, such as "ft".
  const std::wstring& getUnitLabel(Quantity quantity) const;
  // Converts a value into the pilot's unit. `sourceUnit` is its place in the enum of the quantity's units,
  // such as Length.
  double convert(Quantity quantity, double value, unsigned sourceUnit) const;

  // The fields for choosing the units in a settings form (see editSection).
  const std::wstring& getUnitFields() const;

  template <int count>
  using Table = std::array<std::array<double, count>, count>;
  // [target unit][source unit]; a temperature's offset is added after the multiplication.
  static const Table<5> lengthFactors, speedFactors;
  static const Table<2> pressureFactors, temperatureFactors, temperatureOffsets;

 private:
  std::array<unsigned, QUANTITY_COUNT> units;
};

}  // namespace units
