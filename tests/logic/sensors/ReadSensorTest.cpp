/*
 * Checks the function that reads a record from a sensor and gives a null pointer when there is
 * none or its values can't be real. One test sensor gets record after record, so each expectation
 * belongs to the last put. The final test asks the manager for the warning that follows from such
 * a record.
 */
#include <gtest/gtest.h>

#include <limits>

#include "sensors/ReadSensor.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/ExtendedHeading_Data.h"
#include "sensors/data/Heading_Data.h"
#include "support/OneSensor.h"

namespace {

constexpr double nan = std::numeric_limits<double>::quiet_NaN();

TEST(ReadSensor, WhatNoAircraftReachesIsNoData) {
  TestSensor sensor;
  const auto read = [&](ISensorData::Type type) { return readSensor<ISensorData>(sensor, type) != nullptr; };
  EXPECT_FALSE(read(ISensorData::HEADING));
  // The limits are wide: even -100000 passes here.
  for (const double value : {0., -1e-310, 359.9, -100000.}) {
    sensor.put(Heading_Data(value, 0));
    EXPECT_TRUE(read(ISensorData::HEADING)) << value;
  }
  for (const double value : {nan, std::numeric_limits<double>::infinity(), -1e300}) {
    sensor.put(Heading_Data(value, 0));
    EXPECT_FALSE(read(ISensorData::HEADING)) << value;
  }
  sensor.put(ExtendedHeading_Data(90, nan, 0));
  EXPECT_TRUE(read(ISensorData::EXTENDED_HEADING)) << "one of the two is known";
  sensor.put(ExtendedHeading_Data(nan, nan, 0));
  EXPECT_FALSE(read(ISensorData::EXTENDED_HEADING));
}

TEST(ReadSensor, AnAttitudeWithoutDirectionIsNotLevel) {
  TestSensor sensor;
  // A matrix made without values is a valid attitude, unlike one filled with zeros.
  sensor.put(Attitude_Data(Matrix3x3()));
  EXPECT_TRUE(readSensor<Attitude_Data>(sensor, ISensorData::ATTITUDE));
  // Three equal directions give no attitude. With 0 they have no length, with NaN no value, and
  // the squares of 1e300 overflow to infinity.
  for (const double value : {0., nan, 1e300}) {
    sensor.put(Attitude_Data(Matrix3x3(value, value, value, value, value, value, value, value, value)));
    EXPECT_FALSE(readSensor<Attitude_Data>(sensor, ISensorData::ATTITUDE)) << value;
  }
}

TEST(ReadSensor, ASensorThatSendsNonsenseIsWrongWhateverItSays) {
  OneSensor sensor;
  sensor.get().put(Heading_Data(90, 0));
  EXPECT_EQ(sensor.manager.getDefaultSensorsWarningLevel(), ISensor::GOOD);
  // Only the record changes here, so the step from GOOD to WRONG comes from the NaN.
  sensor.get().put(Heading_Data(nan, 0));
  EXPECT_EQ(sensor.manager.getDefaultSensorsWarningLevel(), ISensor::WRONG);
}

}  // namespace
