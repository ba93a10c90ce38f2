/*
 * Checks which records the sensor manager hands out and which it treats as missing, whatever the
 * sensor has stored. A test puts records into a single test sensor and reads them back through the
 * manager, where a null pointer means no data. Warnings and the values that the manager takes from
 * several types, such as heading or track, must agree with this.
 */
#include <gtest/gtest.h>

#include <limits>

#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/ExtendedHeading_Data.h"
#include "sensors/data/GPS_Data.h"
#include "sensors/data/Heading_Data.h"
#include "support/OneSensor.h"

namespace {

constexpr double nan = std::numeric_limits<double>::quiet_NaN();

TEST(DefaultSensors, WhatNoAircraftReachesIsNoData) {
  OneSensor one;
  TestSensor& sensor = one.get();
  const auto read = [&](ISensorData::Type type) { return one.manager.getData<ISensorData>(type) != nullptr; };
  EXPECT_FALSE(read(ISensorData::HEADING));
  // Values a little below 0 pass, and so does -1e-310, which is too small for the normal range of
  // a double.
  for (const double value : {0., -1e-310, 359.9, -9.}) {
    sensor.put(Heading_Data(value, 0));
    EXPECT_TRUE(read(ISensorData::HEADING)) << value;
  }
  // NaN makes every ordered comparison false, so a check that only asks for "too small or too
  // large" would let it through.
  for (const double value : {nan, std::numeric_limits<double>::infinity(), -1e300, 999999.}) {
    sensor.put(Heading_Data(value, 0));
    EXPECT_FALSE(read(ISensorData::HEADING)) << value;
  }
  sensor.put(ExtendedHeading_Data(90, nan, 0));
  EXPECT_TRUE(read(ISensorData::EXTENDED_HEADING)) << "one of the two is known";
  sensor.put(ExtendedHeading_Data(nan, nan, 0));
  EXPECT_FALSE(read(ISensorData::EXTENDED_HEADING));
}

TEST(DefaultSensors, AFixOffTheEarthOrTheClockIsNoData) {
  OneSensor one;
  GPS_Data& fix = one.get().put(GPS_Data());
  fix.positionAvailable = fix.timeAvailable = true;
  // With 23 hours this is 23:59:60, a leap second, which must pass.
  fix.minutes = 59, fix.seconds = 60;
  for (const auto& [latitude, hours, isRead] :
       {std::tuple(-90., 23, true), {480., 23, false}, {48., 72, false}}) {
    fix.latitude = latitude, fix.hours = hours;
    EXPECT_EQ(one.manager.getData<GPS_Data>(ISensorData::GPS) != nullptr, isRead) << latitude << ' ' << hours;
  }
  // A fix in which nothing is available is still a record. An impossible number of satellites
  // spoils it even so.
  fix = GPS_Data();
  EXPECT_TRUE(one.manager.getData<GPS_Data>(ISensorData::GPS));
  fix.satellites = 2147483647;
  EXPECT_FALSE(one.manager.getData<GPS_Data>(ISensorData::GPS));
}

TEST(DefaultSensors, WhatIsNoRotationIsNotLevel) {
  // A rotation has three unit directions at right angles and a determinant of +1. "inverted" has 1
  // * -1 * -1 = 1 and passes, while "mirrored" has -1. In "up is forward" the entries 1, 4, 7
  // equal 2, 5, 8, which gives 0. "rounded" is off by no more than 0.002 and must pass, and the
  // products of "stretched" overflow to infinity.
  const struct {
    const char* name;
    Matrix3x3 attitude;
    bool isRead;
  } cases[] = {
      {"level", Matrix3x3(), true},
      {"inverted, to the south", {1, 0, 0, 0, -1, 0, 0, 0, -1}, true},
      {"rounded", {0.999, 0.002, 0, 0, 1.001, 0, 0.001, 0, 1}, true},
      {"nothing", {0, 0, 0, 0, 0, 0, 0, 0, 0}, false},
      {"right is no number", {nan, 0, 0, nan, 1, 0, nan, 0, 1}, false},
      {"all is none", {nan, nan, nan, nan, nan, nan, nan, nan, nan}, false},
      {"up is forward", {1, 0, 0, 0, 0, 0, 0, 1, 1}, false},
      {"mirrored", {-1, 0, 0, 0, 1, 0, 0, 0, 1}, false},
      {"stretched", {1e300, 0, 0, 0, 1e300, 0, 0, 0, 1e300}, false},
  };
  OneSensor one;
  for (const auto& [name, attitude, isRead] : cases) {
    one.get().put(Attitude_Data(attitude));
    EXPECT_EQ(one.manager.getData<Attitude_Data>(ISensorData::ATTITUDE) != nullptr, isRead) << name;
  }
}

TEST(DefaultSensors, ASensorThatSendsNonsenseOrNothingIsWrongWhateverItSays) {
  OneSensor sensor;
  const auto getWarning = [&] { return sensor.manager.getWarning(ISensorData::HEADING); };
  EXPECT_EQ(getWarning(), ISensor::WRONG);
  sensor.get().put(Heading_Data(90, 0));
  EXPECT_EQ(getWarning(), ISensor::GOOD);
  // The sensor's own warning is left as it was; the NaN alone makes the type WRONG.
  sensor.get().put(Heading_Data(nan, 0));
  EXPECT_EQ(getWarning(), ISensor::WRONG);
}

TEST(DefaultSensors, AFailedTypeIsNoDataForAnyReader) {
  OneSensor one;
  one.get().put(Altitude_Data(1000, 0));
  GPS_Data& fix = one.get().put(GPS_Data());
  // No heading is put in, so getHeadingOrTrack has to answer with the track of the fix.
  fix.groundTrackAvailable = true;
  fix.groundTrack = 90;
  // UNRELIABLE leaves the data readable, in contrast to WRONG below. The records stay in the
  // sensor both times.
  one.get().warning = ISensor::UNRELIABLE;
  EXPECT_TRUE(one.manager.getIndicatedAltitude());
  EXPECT_EQ(one.manager.getHeadingOrTrack(), 90);
  one.get().warning = ISensor::WRONG;
  EXPECT_FALSE(one.manager.getData<Altitude_Data>(ISensorData::ALTITUDE));
  EXPECT_FALSE(one.manager.getIndicatedAltitude());
  EXPECT_FALSE(one.manager.getHeadingOrTrack());
}

}  // namespace
