/*
 * Checks how the altimeter picks between the altitude sensor and a measured pressure, and which
 * sea level pressure and setting text go with the choice. One test sensor plays each type that a
 * test chooses; the other types stay with the null sensor. Tests put records into it, switch the
 * two force flags or the fallback pressure, and ask again, so the answers must follow the present
 * state.
 */
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "core/units/UnitConverter.h"
#include "sensors/NullSensor.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/TrafficElement.h"
#include "sensors/manager/AltitudeSource.h"
#include "sensors/manager/DefaultSensors.h"
#include "support/Sensors.h"

namespace {

class AltitudeSourceTest : public testing::Test {
 protected:
  void choose(ISensorData::Type type) { sensors.set(type, &sensor); }

  NullSensor nullSensor;
  TestSensor sensor;
  // The altimeter takes the sensors and units, and the sensors take the null sensor, so the
  // members must be made in this order.
  DefaultSensors sensors{nullSensor};
  units::UnitConverter units{true};
  AltitudeSource altimeter{sensors, units};
};

TEST_F(AltitudeSourceTest, WithoutSensorsThereIsNoPressureAndNoHeight) {
  altimeter.forceFallback = true;
  EXPECT_EQ(altimeter.getMostSuitablePressureData(), nullptr);
  EXPECT_EQ(altimeter.getSetting(), L"GPS/GNSS");
  EXPECT_EQ(altimeter.getSeaLevelPressure(), 1013.25);
  choose(ISensorData::ALTITUDE);
  EXPECT_FALSE(altimeter.getIndicatedAltitude());
  // 0 m is a height, unlike the missing value before it.
  sensor.put(Altitude_Data(0, 0));
  EXPECT_EQ(altimeter.getIndicatedAltitude(), 0);
}

TEST_F(AltitudeSourceTest, TakesTheOutsidePressureWhileItIsUsable) {
  choose(ISensorData::INSIDE_PRESSURE);
  choose(ISensorData::OUTSIDE_PRESSURE);
  // put gives a reference to the record in the sensor, so the next query sees a later change, and
  // the pointers can be compared.
  auto& inside = sensor.put(Pressure_Data(1000, true, 0));
  auto& outside = sensor.put(Pressure_Data(990, false, 0));
  EXPECT_EQ(altimeter.getMostSuitablePressureData(), &outside);
  // 50 hPa is too low to be used, so the inside pressure steps in.
  outside.pressure = 50;
  EXPECT_EQ(altimeter.getMostSuitablePressureData(), &inside);
  inside.pressure = Pressure_Data::none;
  EXPECT_EQ(altimeter.getMostSuitablePressureData(), nullptr);
}

// In the standard atmosphere 898.76 hPa is at 1000 m.
TEST_F(AltitudeSourceTest, ForcedPressureGoesBeforeTheAltitudeSensor) {
  choose(ISensorData::ALTITUDE);
  choose(ISensorData::OUTSIDE_PRESSURE);
  sensor.put(Pressure_Data(898.76, false, 0));
  sensor.put(Altitude_Data(1100, 0));
  EXPECT_EQ(altimeter.getIndicatedAltitude(), 1100);
  // At 1100 m the standard atmosphere has about 887.9 hPa. The measured 898.76 is more, so the
  // pressure at sea level must be above 1013.25: about 1013.25 * 898.76 / 887.9 = 1025.6.
  EXPECT_NEAR(altimeter.getSeaLevelPressure(), 1025.5, 0.5);
  EXPECT_EQ(altimeter.getSetting(), L"GPS/GNSS");

  altimeter.forceFallback = true;
  EXPECT_NEAR(altimeter.getIndicatedAltitude().value(), 1000, 1);
  EXPECT_EQ(altimeter.getSeaLevelPressure(), 1013.25);
  EXPECT_EQ(altimeter.getSetting(), L"29.92");

  // Wins over forceFallback for the altitude and the setting, but the sea level pressure stays
  // that of the fallback, not the 1025.5 worked out above.
  altimeter.forceGNSSAltitude = true;
  EXPECT_EQ(altimeter.getIndicatedAltitude(), 1100);
  EXPECT_EQ(altimeter.getSeaLevelPressure(), 1013.25);
  EXPECT_EQ(altimeter.getSetting(), L"GPS/GNSS");
}

// Aircraft tell their altitude as a standard day has it: 5000 ft, or 843.07 hPa. By the day's own pressure
// that lies higher or lower.
TEST_F(AltitudeSourceTest, ATargetsHeightFollowsThePressureOfTheDay) {
  choose(ISensorData::ALTITUDE);
  sensor.put(Altitude_Data(1400, 0));
  TrafficElement target;
  target.altitudeFeet = 5000;
  for (const auto& [seaLevelPressure, metresAbove] :
       {std::pair(1013.25, 124), {993.25, -39}, {1033.25, 283}}) {
    // 5000 ft are 1524 m, which is 124 m above the own 1400 m. Near this height 20 hPa less shift
    // it down by about 163 m: 1524 - 163 - 1400 = -39.
    altimeter.fallbackSeaLevelPressure = seaLevelPressure;
    EXPECT_NEAR(altimeter.getHeightAbove(target).value(), metresAbove, 2) << seaLevelPressure;
  }
}

TEST_F(AltitudeSourceTest, TheSettingIsInThePilotsUnit) {
  choose(ISensorData::INSIDE_PRESSURE);
  sensor.put(Pressure_Data(1000, true, 0));
  altimeter.forceFallback = true;
  IniFile config;
  config.set("", "PRESSURE", "mbar");
  units.readUnitsFromIni(config, "");
  // Halves go up: 1012.5 gives 1013, where rounding to the even number would give 1012.
  for (const auto& [pressure, text] : {std::pair(1013.25, L"1013"), {1009.5, L"1010"}, {1012.5, L"1013"}}) {
    altimeter.fallbackSeaLevelPressure = pressure;
    EXPECT_EQ(altimeter.getSetting(), text);
  }
}

}  // namespace
