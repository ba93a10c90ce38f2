#include <gtest/gtest.h>

#include "core/time/Timing.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/UATUplink_Data.h"
#include "sensors/log/LogFileSensorFactory.h"
#include "support/Devices.h"
#include "support/OneSensor.h"
#include "support/SensorLog.h"

namespace {

class LogFileSensorTest : public testing::Test {
 protected:
  LogFileSensorTest() {
    std::filesystem::create_directory(home / "Logs");
    oneSensor.context.device = createNullDevice();
  }

  void open(const Bytes& log) {
    writeBytes(home / "Logs/flight.dat", log);
    IniFile config;
    config.setFromString("[S1]\nfileName = flight.dat\nlevel = GOOD");
    LogFileSensorFactory factory(&manager, oneSensor.context);
    factory.loadSetupFromIni(&config, "S1");
    created = factory.Create();
    sensor = static_cast<ISeekableSensor*>(created.get());
  }
  bool seek(float place) {
    sensor->setPlayPosition(place);
    return sensor->Update();
  }
  double longitude() { return get<Position_Data>(ISensorData::POSITION).longitude; }
  double altitude() { return get<Altitude_Data>(ISensorData::ALTITUDE).altitudeMetres; }
  int attitudeReset() { return get<Attitude_Data>(ISensorData::ATTITUDE).reset; }

  OneSensor oneSensor;
  SensorManager& manager = oneSensor.manager;
  TempFolder& home = oneSensor.context.home;
  std::unique_ptr<ISensor> created;
  ISeekableSensor* sensor = nullptr;

 private:
  template <class Record>
  Record get(ISensorData::Type type) {
    const auto* record = static_cast<Record*>(sensor->getData(type));
    EXPECT_TRUE(record);
    return record ? *record : Record();
  }
};

// A minute of positions, whose longitude is their time, with the altitude once a second and the traffic only
// at the beginning.
Bytes minute() {
  Bytes log = logHeader(1, 0) + logRecord(500, 15, image('\0'));
  for (int time = 0; time <= 60000; time += 20) {
    Bytes records = logRecord(500 + time, 4, image(double(time), 47.0, time));
    if (time % 1000 == 0) records = records + logRecord(500 + time, 5, image(double(time), time));
    log.insert(log.end(), records.begin(), records.end());
  }
  return log;
}

TEST_F(LogFileSensorTest, AllUplinksOfAnUpdateStandUntilTheNext) {
  open(logHeader(1, 0) + logRecord(500, 18, image(1, 1, 'a')) + logRecord(500, 18, image(1, 1, 'b')));
  manager.setPlaybackState(SensorManager::PAUSED);
  for (const std::size_t count : {2, 0}) {
    sensor->Update();
    EXPECT_EQ(static_cast<UATUplink_Data*>(sensor->getData(ISensorData::UAT_UPLINK))->packages.size(), count);
  }
}

TEST_F(LogFileSensorTest, ASeekShowsWhatWasKnownThere) {
  open(minute());
  manager.setPlaybackState(SensorManager::PAUSED);
  EXPECT_TRUE(sensor->Update());
  EXPECT_EQ(longitude(), 0);
  EXPECT_TRUE(sensor->getData(ISensorData::TRAFFIC));
  EXPECT_EQ(sensor->getWarning(ISensorData::TRAFFIC), ISensor::GOOD);

  for (const float place : {0.509f, 0.251f}) {
    EXPECT_TRUE(seek(place));
    EXPECT_NEAR(longitude(), place * 60000, 20);
    EXPECT_EQ(altitude(), place > 0.5 ? 30000 : 15000);
    EXPECT_NEAR(sensor->getPlayPosition(), place, 0.0001);
    EXPECT_EQ(sensor->getData(ISensorData::TRAFFIC), nullptr);
    EXPECT_EQ(sensor->getWarning(ISensorData::TRAFFIC), ISensor::WRONG);
  }
  EXPECT_TRUE(sensor->wasUpdated(ISensorData::POSITION));
  EXPECT_FALSE(sensor->Update());
  EXPECT_FALSE(sensor->wasUpdated(ISensorData::POSITION));
  EXPECT_EQ(altitude(), 15000);
}

TEST_F(LogFileSensorTest, FollowsSpeedLoopAndStop) {
  open(minute());
  manager.setPlaybackSpeed(20);
  const auto begin = getMilliSecs();
  delay(100);
  EXPECT_TRUE(sensor->Update());
  EXPECT_GE(longitude(), 1980);
  EXPECT_LE(longitude(), double(getMilliSecs() - begin + 100) * 20);
  EXPECT_EQ(altitude(), std::floor(longitude() / 1000) * 1000);

  manager.setPlaybackLoop(false);
  manager.setPlaybackSpeed(1);
  sensor->setPlayPosition(0.9999f);
  delay(20);
  EXPECT_TRUE(sensor->Update());
  EXPECT_EQ(longitude(), 60000);
  delay(20);
  EXPECT_FALSE(sensor->Update());
  EXPECT_EQ(sensor->getPlayPosition(), 1);

  manager.setPlaybackLoop(true);
  delay(2);
  EXPECT_TRUE(sensor->Update());
  EXPECT_LT(longitude(), 10000);

  seek(0.5);
  manager.setPlaybackState(SensorManager::STOPPED);
  EXPECT_TRUE(sensor->Update());
  EXPECT_EQ(longitude(), 0);
  delay(30);
  EXPECT_FALSE(sensor->Update());
}

TEST_F(LogFileSensorTest, WhereTheReceiverWasLostAndAfterTheEndThereIsNoPosition) {
  open(logHeader(1, 0) + logRecord(0, 4, image(8.0, 47.0, 0)) + logRecord(100000, 4, image(9.0, 47.0, 1)));
  const auto hasPosition = [&] { return sensor->getData(ISensorData::POSITION) != nullptr; };
  manager.setPlaybackState(SensorManager::PAUSED);
  for (const float place : {0.f, 0.04f, 0.5f, 1.f, 0.5f, 0.04f, 1.f}) {
    seek(place);
    EXPECT_EQ(hasPosition(), place != 0.5f) << place;
  }
  manager.setPlaybackLoop(false);
  manager.setPlaybackSpeed(1000);
  manager.setPlaybackState(SensorManager::PLAYING);
  delay(10);
  sensor->Update();
  EXPECT_FALSE(hasPosition());
}

TEST_F(LogFileSensorTest, AttitudeResetsAreNeverSkipped) {
  Bytes log = logHeader(1, 0);
  for (int time = 0; time <= 1000; time += 10)
    log = log + logRecord(time, 1, image(1., 0., 0., 0., 1., 0., 0., 0., 1., time == 500 ? 2 : 0, time));
  open(log);
  manager.setPlaybackState(SensorManager::PAUSED);
  EXPECT_TRUE(seek(0.2f));
  EXPECT_EQ(attitudeReset(), Attitude_Data::NO_RESET);
  EXPECT_TRUE(seek(0.8f));
  EXPECT_EQ(attitudeReset(), Attitude_Data::RESET_INSTALLATION_MATRIX);
  EXPECT_FLOAT_EQ(sensor->getPlayPosition(), 0.5f);
  EXPECT_TRUE(seek(0.8f));
  EXPECT_EQ(attitudeReset(), Attitude_Data::NO_RESET);
  EXPECT_FLOAT_EQ(sensor->getPlayPosition(), 0.8f);

  EXPECT_TRUE(seek(0.3f));  // the attitude comes from another time
  EXPECT_EQ(attitudeReset(), Attitude_Data::RESET_TO_UNIT_MATRICES);
  EXPECT_FLOAT_EQ(sensor->getPlayPosition(), 0.3f);
}

TEST_F(LogFileSensorTest, BrokenLogsNeitherHangNorInvent) {
  const Bytes record = logRecord(7, 4, image(8.0, 47.0, 1)), file = logHeader(1, 128) + record;
  const struct {
    const char* name;
    Bytes log;
    bool hasPosition;
  } logs[] = {
      {"all of one time", file + image(1, 0, 96, 0), true},
      {"no record", logHeader(1, 0), false},
      {"no header", image(1), false},
      {"later version", logHeader(2, 128) + record + image(1, 0, 96, 0), false},
      {"more entries than bytes", file + image(1000000000, 0, 96, 0), true},
      {"fewer than no entries", file + image(-1, 0, 96, 0), true},
      {"more resets than bytes", file + image(1, 0, 96, 1000000000), true},
      {"no such reset", file + image(1, 0, 96, 2, -5, 1000), true},
      {"entries that point elsewhere", file + image(4, 0, -5, 5, 100, 2, 5000, 9, 97, 0), false},
      {"index behind the end", logHeader(1, 1000) + record, true},
      {"record that runs into the index", logHeader(1, 118) + record, false},
      {"unknown type", logHeader(1, 0) + logRecord(7, 21, image(8.0, 47.0, 1)), false},
      {"payload too short", logHeader(1, 0) + logRecord(7, 4, image(8.0)), false},
  };
  manager.setPlaybackSpeed(1000);
  for (const auto& [name, log, hasPosition] : logs) {
    open(log);
    for (const float place : {0.f, 1.f, 0.5f}) {
      seek(place);
      delay(2);
      sensor->Update();
    }
    EXPECT_EQ(sensor->getData(ISensorData::POSITION) != nullptr, hasPosition) << name;
  }
}

TEST_F(LogFileSensorTest, ThePilotIsWarnedOfTheReplay) {
  const auto& elements = oneSensor.context.device->getGUIEnvironment()->getRootGUIElement()->getChildren();
  EXPECT_TRUE(elements.empty());
  open(minute());
  EXPECT_FALSE(elements.empty());
  EXPECT_TRUE(oneSensor.context.messages.all.empty());
  std::filesystem::remove(home / "Logs/flight.dat");
  LogFileSensorFactory(&manager, oneSensor.context).Create();
  EXPECT_EQ(oneSensor.context.messages.all.size(), 1u);
}

}  // namespace
