/*
 * Puts sensor data into a test context and reads the texts that the readouts make of them. Each
 * readout type is found by its name; its value comes from the context, in the units set there, and
 * is empty where there is nothing to show. The sensor hands out its stored data by reference, so a
 * test can change a fix and read again without putting it anew. The clock is an exception, as it
 * falls back to the computer's time.
 */
#include <algorithm>

#include "core/time/Timing.h"
#include "panels/readouts/ReadoutTexts.h"
#include "panels/readouts/ReadoutType.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/GPS_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/Temperature_Data.h"
#include "support/PanelFixture.h"

namespace {

class ReadoutTypeTest : public testing::Test {
 protected:
  static const ReadoutType& find(const std::string& name) {
    return *std::ranges::find(getReadoutTypes(), name, &ReadoutType::name);
  }
  // A missing value becomes "n/A" here, which keeps it apart from a readout that writes "-"
  // itself.
  std::wstring read(const std::string& name) { return find(name).value(context).value_or(L"n/A"); }
  void expectValues(const std::vector<std::pair<std::string, std::wstring>>& expected) {
    for (const auto& [name, value] : expected) EXPECT_EQ(read(name), value) << name;
  }
  // Takes lines such as "SPEED = km/h", outside any section, and changes the units for all later
  // reads.
  void setUnits(const std::string& units) {
    IniFile config;
    config.setFromString(units);
    context.units.readUnitsFromIni(config, "");
  }

  TestPanelContext context{createNullDevice()};
  // The sensor belongs to the context, so the context must be declared before it.
  TestSensor& sensor = context.sensor;
};

TEST_F(ReadoutTypeTest, ShowsTheSensorsDataInThePilotsUnits) {
  // Data come in fixed units, whatever the pilot chose: speeds in knots, heights in metres,
  // pressures in mbar and temperatures in Celsius. So 1066.8 m show as 3500 feet, and 118.4 knots
  // later as 219 km/h.
  sensor.put(Heading_Data(86.5, 1));
  sensor.put(GroundSpeed_Data(118.4, 1));
  sensor.put(Altitude_Data(1066.8, 1));
  sensor.put(Pressure_Data(1013.25, false, 1));
  // The flag tells inside from outside, so both pressures are held side by side.
  sensor.put(Pressure_Data(898.76, true, 1));  // in the standard atmosphere at 1000 m
  sensor.put(Temperature_Data(20.4, true, 1));
  sensor.put(Temperature_Data(-4.6, false, 1));
  expectValues({{"HEADING", L"87\u00B0"},
                {"GROUNDSPEED", L"118"},
                {"ALTITUDE", L"3500"},
                {"PRESSURE_OUTSIDE", L"29.92"},
                {"PRESSURE_INSIDE", L"26.54"},
                {"PRESSURE_ALTITUDE_INSIDE", L"3281"},
                {"TEMPERATURE_INSIDE", L"20"},
                {"TEMPERATURE_OUTSIDE", L"-5"}});
  EXPECT_EQ(find("PRESSURE_INSIDE").caption(context), L"P [Hg]");

  setUnits("SPEED = km/h\nALTITUDE = m\nPRESSURE = mbar\nTEMPERATURE = Fahrenheit");
  expectValues({{"GROUNDSPEED", L"219"},
                {"ALTITUDE", L"1067"},
                {"PRESSURE_OUTSIDE", L"1013"},
                {"PRESSURE_ALTITUDE_INSIDE", L"1000"},
                {"TEMPERATURE_INSIDE", L"69"},
                {"TEMPERATURE_OUTSIDE", L"24"}});
  EXPECT_EQ(find("PRESSURE_INSIDE").caption(context), L"P [mbar]");
}

TEST_F(ReadoutTypeTest, ShowsWhatTheFixHolds) {
  GPS_Data& fix = sensor.put(GPS_Data());
  // The fix is there but none of its parts is marked as available, so its fields must not be shown
  // as a date or a position.
  expectValues({{"DATE", L"n/A"}, {"POSITION", L"n/A"}, {"SATCOUNT", L"-"}});
  fix.satellites = 11;
  fix.timeAvailable = fix.dateAvailable = fix.positionAvailable = true;
  fix.hours = 9, fix.minutes = 41, fix.seconds = 5;
  fix.day = 4, fix.month = 7, fix.year = 2026;
  // The minus sign becomes a W, and the fraction 0.25 becomes 15 minutes.
  fix.latitude = 47.5, fix.longitude = -8.25;
  expectValues({{"UTC", L"09:41:05"},
                {"DATE", L"07/04/2026"},
                {"POSITION", L"47\u00B0 30' N\n8\u00B0 15' W"},
                {"SATCOUNT", L"11"}});
}

TEST_F(ReadoutTypeTest, WithoutDataNothingIsInvented) {
  const auto expectNothing = [&] {
    for (const ReadoutType& type : getReadoutTypes()) {
      // The computer's clock stands in for this one, so it has a text even without data. Its
      // length of 8, as in 09:41:05, is checked at the end.
      if (type.name == "UTC") continue;
      EXPECT_EQ(read(type.name), type.name == "NEXTWPT" ? L"-" : L"n/A") << type.name;
    }
  };
  expectNothing();
  // Data without a value, a heading that is no number and no loaded sensors at all must look the
  // same as no data.
  sensor.put(Pressure_Data());
  sensor.put(Temperature_Data());
  sensor.put(Heading_Data(NAN, 1));
  expectNothing();
  context.sensors.unload();
  expectNothing();
  EXPECT_EQ(find("UTC").value(context)->size(), 8);
}

TEST_F(ReadoutTypeTest, AClockThatHasStoppedGivesWayToTheComputers) {
  GPS_Data& fix = sensor.put(GPS_Data());
  fix.timeAvailable = true;
  // Twelve hours away from the real time, the sensor's clock can't be mistaken for the computer's.
  const int other = (getEpochSecs() / 3600 + 12) % 24;  // half a day off
  fix.hours = other, fix.minutes = fix.seconds = 0;
  EXPECT_EQ(read("UTC"), writeTimeOfDay(other * 3600));
  sensor.warning = ISensor::WRONG;
  // A second may pass between the reads, so the time before and the time after are both accepted.
  const std::int64_t before = getEpochSecs();
  const std::wstring shown = read("UTC");
  EXPECT_TRUE(shown == writeTimeOfDay(before) || shown == writeTimeOfDay(getEpochSecs())) << before;
}

TEST(ReadoutTexts, TimesGoOnBeyondMidnightAndHeightsGoInTens) {
  // 23:30 plus an hour is 24:30, shown as 00:30, and a second before midnight wraps the other way.
  EXPECT_EQ(writeTimeOfDay((23 * 60 + 30) * 60 + 3600), L"00:30:00");
  EXPECT_EQ(writeTimeOfDay(-1), L"23:59:59");
  EXPECT_EQ(writeInTens(2144.9), L"2140");
  // Halfway between two tens, -15 goes away from zero.
  EXPECT_EQ(writeInTens(-15), L"-20");
}

}  // namespace
