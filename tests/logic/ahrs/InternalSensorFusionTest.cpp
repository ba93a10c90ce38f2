/*
 * Runs the whole InternalSensorFusion, with samples sent to its UDP port and a scripted user at
 * its dialogs. A test first sets the files, the environment and the platform's hooks, then calls
 * start(), which builds the fusion on them; runUntil() sends samples, moves the clock and updates
 * until a condition holds. What was calibrated is read back from the file, often after the fusion
 * is destroyed or started anew. The last test checks the text of the gyro's quality report by
 * itself.
 */
#include <gtest/gtest.h>

#include <atomic>

#include "ahrs/fusion/InternalSensorFusion.h"
#include "ahrs/fusion/calibration/GyroQuality.h"
#include "support/NetworkDevice.h"
#include "support/Program.h"
#include "support/ScriptedApp.h"
#include "support/SimulatedFlight.h"

using enum ISensorData::Type;
using enum ISensorFusion::CalibrationCommand;

namespace {

// The fusion with its thread and its port. Its clock moves only when the test moves it.
class InternalFusion : public testing::Test {
 protected:
  InternalFusion() {
    setenv("VELMORA_MOTION_PORT", std::to_string(port).c_str(), 1);
    platform.clock = [this] { return now.load(); };
    sample.acc = {0, -9.7, 0};
    sample.gyro = {0.01, -0.02, 0.003};
    sample.mag = {0, -44, -20};
    sample.accAvailable = sample.gyroAvailable = sample.magAvailable = true;
  }
  ~InternalFusion() override { unsetenv("VELMORA_MOTION_PORT"); }

  // A second start() builds the new fusion while the old one still lives; the old one goes at the
  // assignment. Environment, files and hooks have to be set before it.
  void start(InternalSensorFusion::Receiver receiver = InternalSensorFusion::INTERNAL_RECEIVER) {
    fusion = std::make_unique<InternalSensorFusion>(app, FusionSettings(), receiver, platform);
    EXPECT_FALSE(fusion->Update(message));
  }
  void sendSample() { device.send(port, SDatPart{RAW, 0, 0, Bytes() + sample.serialize()}.toBytes()); }
  // Sends samples and lets time pass until `isTrue` gives true.
  bool runUntil(const std::function<bool()>& isTrue) {
    // The samples go through a real socket to another thread, so one look isn't enough; each try
    // sends again and moves the clock by 0.1 s.
    return waitUntil([&] {
      sendSample();
      now = now + 0.1;
      fusion->Update(message);
      return isTrue();
    });
  }
  bool showsBank(double degrees) {
    const auto* record = static_cast<Attitude_Data*>(fusion->getData(ATTITUDE));
    return record && std::abs(SimulatedFlight::anglesOf(record->attitude).bank - degrees) < 1;
  }
  std::string stored(const std::string& key) { return IniFile(file).get("", key); }

  ScriptedApp app;
  const std::string file = app.home / "data/calibration.ini";
  const int port = freeUdpPort();
  NetworkDevice device;
  Raw_Data sample;
  // Atomic, because the fusion's thread may read the clock while the test moves it.
  std::atomic<double> now = 100;
  FusionPlatform platform;
  FusionMessage message;
  // Declared last, so that it is destroyed first, while the app, the clock and the platform it
  // uses still exist.
  std::unique_ptr<InternalSensorFusion> fusion;
};

}  // namespace

TEST_F(InternalFusion, SamplesAtThePortBecomeAHorizonThatGoesWithThem) {
  start();
  device.send(port, bytes("53446174 0e000000 03000000 00 00 00 010203"));
  device.send(port, SDatPart{RAW, 0, 0, bytes("80000000 00")}.toBytes());
  // atan(4.9 / 8.5) is 30 degrees of bank, at a length of 9.81 m/s².
  sample.acc = {4.9, -8.5, 0};
  ASSERT_TRUE(runUntil([&] { return showsBank(30); }));
  EXPECT_TRUE(fusion->checkAvailable().areAllThere());
  EXPECT_FALSE(fusion->hasFailed(ATTITUDE));
  EXPECT_TRUE(fusion->hasFailed(POSITION));
  EXPECT_EQ(fusion->getData(AIR_SPEED), nullptr);
  EXPECT_EQ(fusion->getSensorDetails(),
            "Raw Accelerometer: available\nRaw Gyroscope: available\nRaw Magnetometer: available\n"
            "Pressure Sensor: not available\nGPS: not available\n");

  EXPECT_TRUE(waitUntil([&] {
    now = now + 0.5;
    return fusion->Update(message) && !fusion->getData(ATTITUDE);
  }));
  EXPECT_EQ(fusion->getWarning(ATTITUDE), ISensor::WRONG);
  EXPECT_FALSE(fusion->checkAvailable().acc);
}

TEST_F(InternalFusion, APortThatCannotBeOpenedIsToldOnce) {
  const auto holder = CreateIpv4UDPSocket(false);
  ASSERT_TRUE(holder->bind(port));
  // A port already taken, a number above 65535 and no number at all.
  for (const std::string& setting : {std::to_string(port), std::string("99999"), std::string("x")}) {
    setenv("VELMORA_MOTION_PORT", setting.c_str(), 1);
    message = {};
    start();
    EXPECT_EQ(message.text, "The motion sensors' port " + setting + " can't be opened.");
    EXPECT_TRUE(message.isWarning);
    message = {};
    EXPECT_TRUE(fusion->Update(message));
    EXPECT_EQ(message.text, "");
  }
}

TEST_F(InternalFusion, AFailedStartIsToldAndTriedAgain) {
  bool givesThreads = false;
  // givesThreads is captured by reference, so the later change lets the retry through; while it is
  // false no thread is created.
  platform.startThread = [&](std::thread& thread, std::function<void()> run) {
    return givesThreads && createThread(thread, std::move(run));
  };
  start();
  EXPECT_TRUE(app.shows(L"Error: Sensor thread init failed."));
  const AvailableSensors found = fusion->checkAvailable();
  EXPECT_FALSE(found.gyro || found.acc || found.mag || found.gnss);
  givesThreads = true;
  now = 111;
  EXPECT_TRUE(runUntil([&] { return showsBank(0); }));
}

TEST_F(InternalFusion, InstallationAnglesAreTriedRevertedAndStored) {
  writeFile(file, "Roll = 20\nrateCalibEpochTime = 0\nmagCount = 2000000000\n");
  start();
  EXPECT_TRUE(runUntil([&] { return showsBank(20); }));
  // The roll comes last, so the horizon of a level sample goes from 20 to -10. SET_INSTALLATION
  // leaves the file alone; reverting brings back the 20 that is stored there.
  const double angles[] = {1, 2, -10};
  fusion->calibrate(SET_INSTALLATION, angles);
  EXPECT_TRUE(runUntil([&] { return showsBank(-10); }));
  fusion->calibrate(REVERT_INSTALLATION);
  EXPECT_EQ(fusion->getInstallationCalibration(), (InstallationAngles{0, 0, 20}));
  EXPECT_EQ(stored("Roll"), "20");

  fusion->calibrate(SET_INSTALLATION, angles);
  fusion->calibrate(STORE_INSTALLATION);
  start();
  EXPECT_EQ(fusion->getInstallationCalibration(), (InstallationAngles{1, 2, -10}));
  EXPECT_EQ(stored("rateCalibEpochTime"), "0");
}

TEST_F(InternalFusion, TheGyroCalibrationStoresWhatTheSensorsThemselvesRead) {
  writeFile(file, "Yaw = 90\nGyroBias.X = 0.5\nAccLenBias = 1\n");
  start();
  // calibrate() doesn't return before it is done, so this hook feeds it: 5 ms of real time let the
  // thread receive, while the clock moves by 0.25 s.
  app.onFrame = [&] {
    sendSample();
    delay(5);
    now = now + 0.25;
  };
  fusion->calibrate(GYRO_RATE_CALIBRATION);
  // 60 frames of 0.25 s from 100; the step is exact in binary, so plain equality holds.
  EXPECT_EQ(now, 115);
  EXPECT_TRUE(fusion->manualGyroCalibrationDone());
  // The stored bias is the reading with its sign changed. Neither the yaw of 90 degrees nor the
  // old bias may show in it.
  EXPECT_EQ(stored("GyroBias.X") + " " + stored("GyroBias.Y") + " " + stored("GyroBias.Z"),
            "-0.01 0.02 -0.003");
  // The length read is 9.7 where 9.81 is due, so 0.11 is to be added.
  EXPECT_EQ(stored("AccLenBias"), "0.11");
  EXPECT_TRUE(
      runUntil([&] { return static_cast<Raw_Data*>(fusion->getData(RAW))->gyro.getLength() < 1e-9; }));

  fusion.reset();
  EXPECT_EQ(stored("GyroBias.Y"), "0.02");
  EXPECT_EQ(stored("magCount") + " " + stored("mag[0].Y"), "1 -44");
}

TEST_F(InternalFusion, TheGyrosQualityIsMeasuredWithoutItsCalibration) {
  writeFile(file, "Yaw = 90\nGyroBias.X = 0.5\n");
  start();
  app.onFrame = [&] { now = now + 20; };
  EXPECT_FALSE(fusion->getMeanUncalibratedRate(60));

  app.onFrame = [&] {
    sendSample();
    delay(1);
    now = now + 20;
  };
  EXPECT_TRUE(fusion->getMeanUncalibratedRate(2000).value().equals(sample.gyro));
  const double begin = now;
  fusion->measureGyroQuality();
  // Eight hours of test time, to within one frame of 20 s.
  EXPECT_NEAR(now - begin, 8 * 3600, 20);
  EXPECT_TRUE(app.shows(L"0.572958, -1.14592, 0.171887"));
}

TEST_F(InternalFusion, WithoutReadingsTheOldCalibrationStays) {
  // The sample is read under one spelling of its key and stored under another.
  writeFile(file, "GyroBias.X = 0.5\nmagCount = 1\nmag\\00\\1.X = 7\n");
  start();
  app.onFrame = [&] { now = now + 1; };
  fusion->calibrate(GYRO_RATE_CALIBRATION);
  EXPECT_EQ(app.messages.getText(), L"The sensors gave no readings: the calibration stays as it was.");
  fusion.reset();
  EXPECT_EQ(stored("GyroBias.X") + " " + stored("AccLenBias") + " " + stored("mag[0].X"), "0.5 0 7");
}

TEST_F(InternalFusion, AFileThatCouldNotBeReadIsNotSavedOver) {
  // A directory in the file's place makes the reading fail. The real file that appears later must
  // survive both the order to store and the end of the fusion.
  std::filesystem::create_directory(file);
  start();
  std::filesystem::remove(file);
  writeFile(file, "Roll = 20\n");
  fusion->calibrate(STORE_INSTALLATION);
  EXPECT_EQ(app.messages.getText(), L"The sensors' calibration can't be saved.");
  fusion.reset();
  EXPECT_EQ(readFile(file), "Roll = 20\n");
}

TEST_F(InternalFusion, TheDialogOnlyClosesWithAReceiverThatAnswers) {
  const std::string config = app.home / "data/extSensorConfig.ini";
  writeFile(config, "btDevice = Puck\nbtAddress = 00:11\nmode = 1\nRS232BaudRate = 4800\n");
  start(InternalSensorFusion::ASK_FOR_RECEIVER);
  EXPECT_FALSE(fusion->Update(message));
  // Queues a check of the shown text and the tap that closes it. The steps run later, inside
  // carryOutRequests(), so words is captured by value.
  const auto thenSee = [&](const wchar_t* words) {
    app.script.push_back([this, words] { EXPECT_TRUE(app.shows(words)); });
    app.thenTap(L"Ok");
  };
  app.thenTap(L"Ok");
  thenSee(L"Error: Unable to connect to: Puck | 00:11");
  app.thenTap(L"Start Discovery");
  thenSee(L"not available or switched off.");
  app.thenTap(L"Ok");
  thenSee(L"device selected.");
  app.thenTap(L"Internal gps only");
  app.thenTap(L"Ok");
  fusion->carryOutRequests();

  EXPECT_EQ(readFile(config), "RS232BaudRate = 4800\nbtAddress = 00:11\nbtDevice = Puck\nmode = 0\n\n");
  EXPECT_TRUE(runUntil([&] { return showsBank(0); }));
}

TEST_F(InternalFusion, AMessageWaitsForItsFrameAndGainsLines) {
  writeFile(app.home / "data/extSensorConfig.ini", "btDevice = Puck\nbtAddress = 00:11\n");
  start(InternalSensorFusion::REMEMBERED_EXTERNAL_RECEIVER);
  now = 103;
  sendSample();
  ASSERT_TRUE(waitUntil([&] { return sendSample(), fusion->checkAvailable().acc; }));
  // Asking again must not use up the message that Update() gives out below.
  fusion->checkAvailable();
  EXPECT_TRUE(waitUntil(
      [&] { return fusion->Update(message) && message.text.find("Bad gps") != std::string::npos; }));
  EXPECT_EQ(message.text,
            "Connection lost: Bluetooth device: Puck | 00:11\nWarning: Bad gps / Low pose accuracy.");
  EXPECT_EQ(message.milliseconds, 30000);
  EXPECT_TRUE(
      fusion->getSensorDetails().starts_with("external Bluetooth Sensor: Puck\nCONNECTION FAILURE\n"));
}

TEST(GyroQuality, JudgesBiasAndSteadiness) {
  const auto report = [](double first, double second) {
    return describeGyroQuality({Vector3(first / 57.29578), Vector3(second / 57.29578)});
  };
  // The deviation of 0.4 and 0.6 is 0.1 when divided by the number of values; by one less it would
  // be 0.14.
  EXPECT_TRUE(report(0.4, 0.6).starts_with(
      "Average Bias [°/s]: 0.5, 0.5, 0.5\nMax. Bias: 0.6, 0.6, 0.6; Min. Bias: 0.4, 0.4, 0.4\n"
      "Bias Std. Deviation [°/s]: 0.1, 0.1, 0.1\nResult: Sensors are likely good enough for AHRS.\n"));
  EXPECT_NE(report(1.4, 1.6).find("Average Bias is outside"), std::string::npos);
  EXPECT_NE(report(0.2, 0.8).find("Variance is outside"), std::string::npos);
  // Readings of exactly zero get the bad result, though their bias and deviation are as small as
  // can be.
  EXPECT_NE(report(0, 0).find("0\nResult: Your sensors may cause"), std::string::npos);
}
