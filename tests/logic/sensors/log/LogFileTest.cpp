// The content of a recording, also of one that was cut off.
#include <gtest/gtest.h>

#include <algorithm>

#include "sensors/data/Attitude_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "sensors/log/LogFileForwarderFactory.h"
#include "sensors/log/LogFileSensor.h"
#include "sensors/log/LogIndex.h"
#include "sensors/log/LogWriter.h"
#include "support/FullDisk.h"
#include "support/OneSensor.h"
#include "support/Program.h"
#include "support/SensorLog.h"

namespace {

const Bytes position = image(8.5, 47.25, 1000);
const Bytes attitudeWithReset = image(1.0, 0.0, 0.0, 0.0, 1.0, 0.0, 0.0, 0.0, 1.0, 3, 0);

TEST(SensorLog, HoldsHeaderRecordsAndIndex) {
  const TempFolder folder;
  const std::string path = folder / "flight.dat";
  {
    LogWriter log(path);
    Position_Data position(8.5, 47.25, 1000);
    Attitude_Data attitude;
    attitude.reset = Attitude_Data::RESET_ORIENTATION_MATRIX;
    log.write(4294967290, position);  // the clock starts again between the two
    log.write(6, attitude);
  }
  EXPECT_EQ(readBytes(path), logHeader(1, 220) + logRecord(4294967290, 4, position) +
                                 logRecord(6, 1, attitudeWithReset) + image(2, 0, 96, 12, 128) + image(1, 1));
}

TEST(SensorLog, ARecordingThatWasCutOffGetsItsIndex) {
  const TempFolder folder;
  const std::string path = folder / "flight.dat";
  const Bytes whole = logRecord(1000, 4, position) + logRecord(1040, 1, attitudeWithReset);
  for (const Bytes& rest : {Bytes(), image(1080), image(1080, 4, 20, 8.5), image(1080, 4, -1)}) {
    writeBytes(path, logHeader(1, 0) + whole + rest);
    calculateLogIndex(path);
    const Bytes indexed =
        logHeader(1, 220 + int(rest.size())) + whole + rest + image(2, 0, 96, 40, 128, 1, 1);
    EXPECT_EQ(readBytes(path), indexed);
    calculateLogIndex(path);
    EXPECT_EQ(readBytes(path), indexed);
  }
  writeBytes(path, logHeader(1, 0));
  calculateLogIndex(path);
  EXPECT_EQ(readBytes(path), logHeader(1, 96) + image(0, 0));
  writeBytes(path, logHeader(2, 0) + whole);
  calculateLogIndex(path);
  EXPECT_EQ(readBytes(path), logHeader(2, 0) + whole);
}

class LogFileForwarderTest : public testing::Test {
 protected:
  void record(double longitude) {
    auto forwarder = factory.Create();
    ASSERT_TRUE(forwarder);
    constexpr int longerThanTheProgramRuns = 1000000000;  // the first data waits for nothing
    forwarder->setForwardPeriod(longerThanTheProgramRuns);
    sensor.manager.addSensorForwarder(0, std::move(forwarder));
    sensor.get().put(Position_Data(longitude, 47, 1));
    sensor.get().fresh = {ISensorData::POSITION};
    sensor.manager.Update();
    sensor.manager.deleteSensorForwarder(0);
  }

  OneSensor sensor;
  TempFolder& home = sensor.context.home;
  LogFileForwarderFactory factory{&sensor.manager, sensor.context};
};

TEST_F(LogFileForwarderTest, NeverOverwritesARecording) {
  std::filesystem::create_directory(home / "Logs");
  record(1);
  record(2);
  record(3);
  const std::pair<const char*, double> recordings[] = {
      {"Logs/Logfile.dat", 1}, {"Logs/Logfile-2.dat", 2}, {"Logs/Logfile-3.dat", 3}};
  for (const auto& [name, longitude] : recordings) {
    const Bytes content = readBytes(home / name), payload = image(longitude, 47.0, 1);
    ASSERT_EQ(content.size(), 96u + 12 + 20 + 4 + 8 + 4) << name;
    EXPECT_TRUE(std::equal(payload.begin(), payload.end(), content.begin() + 108)) << name;
  }
}

TEST_F(LogFileForwarderTest, RecordsWhatAReplayShows) {
  std::filesystem::create_directory(home / "Logs");
  record(8.5);
  LogFileSensor replay(&sensor.manager, home / "Logs/Logfile.dat", ISensor::GOOD);
  EXPECT_TRUE(replay.Update());
  EXPECT_EQ(static_cast<Position_Data*>(replay.getData(ISensorData::POSITION))->longitude, 8.5);
}

TEST_F(LogFileForwarderTest, TellsThatItCannotRecord) {
  EXPECT_EQ(factory.Create(), nullptr);  // there is no folder
  EXPECT_EQ(sensor.context.messages.all.begin()->second.level, IMessages::MC_RED);
}

TEST_F(LogFileForwarderTest, TellsThatTheDiskIsFull) {
  std::filesystem::create_directory(home / "Logs");
  sensor.manager.addSensorForwarder(0, factory.Create());
  Traffic_Data traffic;
  for (unsigned address = 0; address < 400; ++address) traffic.targets[address].icaoAddress = address;
  sensor.get().put(traffic);
  sensor.get().fresh = {ISensorData::TRAFFIC};

  const FullDisk disk(10000);
  // The traffic is warned of as well.
  EXPECT_TRUE(waitUntil([&] {
    sensor.manager.Update();
    return std::ranges::any_of(sensor.context.messages.all,
                               [](const auto& message) { return message.second.level == IMessages::MC_RED; });
  }));
}

}  // namespace
