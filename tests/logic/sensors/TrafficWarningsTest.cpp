#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "sensors/NullSensor.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/ExtendedHeading_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "sensors/manager/AltitudeSource.h"
#include "sensors/manager/DefaultSensors.h"
#include "sensors/manager/TrafficWarnings.h"
#include "support/Sensors.h"

namespace {

constexpr double degreesPerNauticalMile = 1 / 60.;  // of latitude, and of longitude at the equator
constexpr double feet = 0.3048;

class TrafficWarningsTest : public testing::Test {
 protected:
  TrafficWarningsTest() {
    for (const auto type : {ISensorData::TRAFFIC, ISensorData::POSITION, ISensorData::ALTITUDE,
                            ISensorData::HEADING, ISensorData::EXTENDED_HEADING})
      sensors.set(type, &sensor);
    sensor.put(Position_Data(0, 0, 1));
    sensor.put(Altitude_Data(1000 * feet, 1));
    config.set("", "enableTrafficWarnings", "1");
    config.set("", "trafficWarningAlitude", "1000");
  }

  TrafficElement& addTarget(const std::string& name) {
    const std::uint32_t address = 100 + std::uint32_t(traffic.targets.size());
    TrafficElement& target = traffic.targets[address];
    target.icaoAddress = address;
    target.name = name;
    return target;
  }
  TrafficElement& addTarget(const std::string& name, double milesEast, double milesNorth, int altitude) {
    TrafficElement& target = addTarget(name);
    target.position = {milesEast * degreesPerNauticalMile, milesNorth * degreesPerNauticalMile};
    target.altitudeFeet = altitude;
    return target;
  }
  std::wstring warn() {
    messages.all.clear();
    warnings.loadSettingsFromIni(config);
    warnings.update();
    return messages.getText();
  }
  IMessages::MESSAGECOLOR getLevel() const { return messages.all.begin()->second.level; }

  NullSensor nullSensor;
  TestSensor sensor;
  Traffic_Data& traffic = sensor.put(Traffic_Data());
  DefaultSensors sensors{nullSensor};
  units::UnitConverter units{true};
  AltitudeSource altimeter{sensors, units};
  MessagesOnScreen messages;
  TrafficWarnings warnings{sensors, altimeter, units, messages};
  IniFile config;
};

TEST_F(TrafficWarningsTest, NamesTheClosestAndCountsTheRest) {
  sensor.put(Heading_Data(350, 1));
  addTarget("D-EABC ", 0.1, 0, 1312);
  EXPECT_EQ(warn(),
            L"TRAFFIC WARNING:\n<0.5NM +310ft  ADS-B 1x\nClosest: Callsign: D-EABC\n(3 o'clock, +310ft)");
  EXPECT_EQ(getLevel(), IMessages::MC_RED);

  addTarget("LEVEL", 0.2, 0, 800);
  addTarget("", 0, 0.7, 900);
  addTarget("", 0, 0.8, 500);
  addTarget("FAR", 0, 5, 1000);
  addTarget("HIGH", 0.05, 0, 2500);
  EXPECT_EQ(warn(),
            L"TRAFFIC WARNING:\n<0.5NM -200ft  ADS-B 2x\n<1.0NM -100ft  ADS-B 2x\n"
            L"Closest: Callsign: D-EABC\n(3 o'clock, +310ft)");
}

TEST_F(TrafficWarningsTest, ATargetWithoutPositionIsRoughlyPlaced) {
  addTarget("FAR").capabilityIndex = 11;
  EXPECT_EQ(warn(), L"");
  addTarget("").capabilityIndex = 9;
  EXPECT_EQ(warn(), L"TRAFFIC WARNING:\n<1.0NM Mode-S/C 1x\nClosest:");
  EXPECT_EQ(getLevel(), IMessages::MC_YELLOW);
}

TEST_F(TrafficWarningsTest, OwnReportsAreNoTraffic) {
  addTarget("", 0.1, 0, 1000);
  addTarget("D-Eabc ", 0.1, 0, 1000);
  const auto countFor = [&](const std::string& callSign, int address) {
    warnings.setOwnAircraft(callSign, address);
    const std::wstring text = warn();
    return text.empty() ? 0 : text[text.find(L"x\n") - 1] - L'0';
  };
  EXPECT_EQ(countFor("", -1), 2);
  EXPECT_EQ(countFor("", 0), 2);
  EXPECT_EQ(countFor("d-eabc", -1), 1);
  EXPECT_EQ(countFor("", 100), 1);
  EXPECT_EQ(countFor("D-EABC", 100), 0);
}

TEST_F(TrafficWarningsTest, WhatIsUnknownIsLeftOut) {
  TrafficElement& target = addTarget("A", 0.1, 0, 800);
  sensors.set(ISensorData::HEADING, &nullSensor);
  EXPECT_EQ(warn(), L"TRAFFIC WARNING:\n<0.5NM -200ft  ADS-B 1x\nClosest: Callsign: A\n(-200ft)");

  target.altitudeFeet = 30000;
  sensors.set(ISensorData::ALTITUDE, &nullSensor);
  EXPECT_EQ(warn(), L"TRAFFIC WARNING:\n<0.5NM ADS-B 1x\nClosest: Callsign: A");

  sensor.put(Heading_Data(NAN, 1));
  sensors.set(ISensorData::HEADING, &sensor);
  EXPECT_EQ(warn().find(L"o'clock"), std::wstring::npos);
  sensor.put(ExtendedHeading_Data(90, NAN, 1));
  EXPECT_NE(warn().find(L"(12 o'clock)"), std::wstring::npos);

  sensors.set(ISensorData::POSITION, &nullSensor);
  EXPECT_EQ(warn(), L"");
}

TEST_F(TrafficWarningsTest, SilentWhenSwitchedOffOrOutOfDate) {
  addTarget("A", 0.1, 0, 1000);
  EXPECT_NE(warn(), L"");
  sensor.warning = ISensor::WRONG;
  EXPECT_EQ(warn(), L"");
  sensor.warning = ISensor::UNRELIABLE;
  EXPECT_NE(warn(), L"");
  config.set("", "enableTrafficWarnings", "0");
  EXPECT_EQ(warn(), L"");
}

}  // namespace
