/*
 * Drives the attitude sensor through its manager: a profile writes the configuration, the manager
 * loads it, and a simulated unit or a thread with motion samples supplies the data. Dialogs are
 * answered from a script, so a test queues its taps and checks before the call that opens the
 * dialog. What the sensor sends to the unit is compared byte for byte with the expected frames.
 */
#include <gtest/gtest.h>

#include "ahrs/AttitudeSensorFactory.h"
#include "ahrs/profiles/IMUConfigs.h"
#include "devices/gdl90/GDL90SensorFactory.h"
#include "menu/RadioDialog.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/LandingBeam_Data.h"
#include "sensors/data/Raw_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "support/Elements.h"
#include "support/NetworkDevice.h"
#include "support/Program.h"
#include "support/ScriptedApp.h"
#include "support/SensorUnit.h"
#include "support/SimulatedFlight.h"

using enum ISensorData::Type;
using enum SensorUnit::Line;
using irr::gui::IGUIEditBox;

namespace {

Bytes frame(int type, const Bytes& payload = {}) { return SensorUnit::frame(type, payload); }
Bytes setAngles(double pitch, double yaw, double roll) {
  return frame(0, bytes("01 03") + image(pitch, yaw, roll));
}
const Bytes revert = frame(0, bytes("02 00")), store = frame(0, bytes("03 00"));

// The sensor as the manager drives it, set up by its profiles.
class AttitudeSensorTest : public testing::Test {
 protected:
  AttitudeSensorTest() {
    sensors.addSensorFactory(std::make_unique<AttitudeSensorFactory>(app, address));
    // The sensors are updated with each frame of the app, so that data keeps flowing while a
    // dialog is open.
    app.onFrame = [this] { sensors.Update(), delay(1); };
  }
  ~AttitudeSensorTest() override {
    // The sensors go first, while the unit and the sender still exist; the members are destroyed
    // only after this body. The variable is removed so that a later test in the same process
    // doesn't inherit the port.
    sensors.unload();
    unsetenv("VELMORA_MOTION_PORT");
  }

  void load() {
    sensors.loadSensorSettingsFromIni(&config);
    sensors.carryOutRequests();
  }
  void connectUnit(const Bytes& more = {}) {
    // The unit must be sending before the profile is chosen, since the profile looks for it. It
    // starts with a bank of 20 degrees, and a test can add frames of its own.
    unit.emplace(address).keepSending(SENSORS, SensorUnit::attitude(20) + more);
    ASSERT_TRUE(QuorixGyroluxConfig(app, sensors, address).OnConfigChosen(&config));
    load();
  }
  // Sends the samples of a device that lies still, with its left side 20 degrees down.
  void startMotionSamples() {
    // The port is chosen anew and put into the environment here, so this must be called before the
    // sensors are loaded.
    const int port = freeUdpPort();
    setenv("VELMORA_MOTION_PORT", std::to_string(port).c_str(), 1);
    sender = std::jthread([port](std::stop_token stop) {
      Raw_Data sample;
      // Gravity of 9.81 is split by the tilt: 9.81 * sin 20° = 3.355 and 9.81 * cos 20° = 9.218.
      sample.acc = {-3.355, -9.218, 0}, sample.mag = {0, -44, -20};
      sample.accAvailable = sample.gyroAvailable = sample.magAvailable = true;
      for (NetworkDevice device; !stop.stop_requested(); delay(5))
        device.send(port, SDatPart{RAW, 0, 0, Bytes() + sample.serialize()}.toBytes());
    });
  }
  bool runUntil(const std::function<bool()>& isTrue) {
    // The sensors are updated before each look, so the condition sees the newest data.
    return waitUntil([&] { return sensors.Update(), isTrue(); });
  }
  bool waitForBank(double degrees) {
    return runUntil([&] {
      const auto* record = sensors.getData<Attitude_Data>(ATTITUDE);
      // Until the first attitude has arrived there is no record, and the wait goes on.
      return record && std::abs(SimulatedFlight::anglesOf(record->attitude).bank - degrees) < 0.5;
    });
  }
  void expectCommands(SensorUnit::Line line, const Bytes& expected) {
    Bytes found;
    // Commands can arrive in parts, so they are gathered until there are as many bytes as
    // expected. If some are missing, the wait runs out and the comparison shows what did come.
    waitUntil([&] { return (found = found + unit->takeCommands(line)).size() >= expected.size(); });
    EXPECT_EQ(found, expected);
  }

  void then(std::function<void()> step) { app.script.push_back(std::move(step)); }
  void thenSee(const wchar_t* words) {
    then([this, words] { EXPECT_TRUE(app.shows(words)) << words; });
  }
  void thenTapStyle(const char* style) {
    then([this, style] {
      for (const auto* button : findAll<irr::gui::IGUIButton>(app.getRoot()))
        if (button->getID() == app.getSkin().getButtonStyle(style)) tap(app.device.get(), button);
    });
  }
  // Taps the button "Take...", whose caption is broken into lines.
  void thenTapTake() {
    then([this] {
      for (const auto* button : findAll<irr::gui::IGUIButton>(app.getRoot()))
        if (std::wstring_view(button->getText()).starts_with(L"Take")) tap(app.device.get(), button);
    });
  }
  // Lets the script wait while the frames go on.
  void waitUntilTime(double end) {
    // The step puts itself back at the front of the script, so the steps behind it can't overtake
    // it.
    if (getSecs() < end) app.script.push_front([=, this] { waitUntilTime(end); });
  }
  void thenType(int box, const wchar_t* text) {
    then([=, this] { findAll<IGUIEditBox>(app.getRoot()).at(box)->setText(text); });
  }
  // Lets the script wait until these words are on the screen.
  void thenWaitFor(const wchar_t* words) {
    // The time is taken when the step is queued, not when its turn comes, so earlier steps use up
    // part of the 30 seconds.
    then([=, this, begin = getSecs()] { waitFor(words, begin); });
  }
  void waitFor(const wchar_t* words, double begin) {
    // After 30 seconds the wait ends without a failure, and the next steps run and have to notice.
    if (!app.shows(words) && getSecs() - begin < 30)
      app.script.push_front([=, this] { waitFor(words, begin); });
  }

  ScriptedApp app;
  SensorManager& sensors = app.sensors;
  const UnitAddress address = SensorUnit::createAddress();
  std::optional<SensorUnit> unit;
  // Its destructor asks the thread to stop and joins it, which ends the sending loop.
  std::jthread sender;
  IniFile config;
};

}  // namespace

TEST(IMUSettings, TheRowOfTheModeNamesModeAndEstimator) {
  // The columns are row, mode and estimator. Row 11 is still mode 1, with estimator 10, while row
  // 12 begins mode 2 with estimator 0. The row -1 gives mode 1 with estimator 2.
  const int cases[][3] = {{1, 1, 0},  {11, 1, 10}, {12, 2, 0}, {22, 2, 10},
                          {23, 3, 0}, {24, 4, 1},  {25, 5, 2}, {-1, 1, 2}};
  IniFile config;
  for (const auto [row, mode, type] : cases) {
    config.set("S1", "lmodeSelected", std::to_string(row));
    const FusionSettings settings = IMUSettings::read(config, "S1").fusion;
    EXPECT_EQ(std::pair(int(settings.estimationMode), int(settings.estimatorType)), std::pair(mode, type))
        << row;
  }
  EXPECT_EQ(IMUSettings::listModes().size(), 26u);
  EXPECT_EQ(IMUSettings::listModes()[10], "gyro+(No DeltaRotations)");
  // The profile writes this name in capitals. In small letters it isn't recognised, and the user
  // is asked.
  config.set("S1", "configMode", "gyrolux");
  EXPECT_EQ(IMUSettings::read(config, "S1").mode, IMUSettings::ASK_USER);
}

TEST_F(AttitudeSensorTest, TheTileFindsTheUnitAlsoWhileItsLinkRuns) {
  connectUnit();
  EXPECT_TRUE(waitForBank(20));
  for (const auto& [key, value] : IniFile::Section{{"configMode", "GYROLUX"},
                                                   {"AccSigma", "0.33"},
                                                   {"timeout", "2000"},
                                                   {"autoCalibRecoveryTime", "36000"},
                                                   {"FactoryName", "Official SensorFusion"}})
    EXPECT_EQ(config.get("S1", key), value);
  EXPECT_EQ(app.messages.all.size(), 2u);

  // The profile is chosen again while the first link is still open, and must find the same unit.
  // The new bank of -30 proves that data still arrives.
  EXPECT_TRUE(QuorixGyroluxConfig(app, sensors, address).OnConfigChosen(&config));
  unit->keepSending(SENSORS, SensorUnit::attitude(-30));
  EXPECT_TRUE(waitForBank(-30));
  sensors.unload();
  EXPECT_TRUE(app.messages.all.empty());
  EXPECT_EQ(sensors.getActiveRadioManager(), nullptr);
}

TEST_F(AttitudeSensorTest, WhatTheRadiosHearReachesTheReadersAndTheMenuTunesThem) {
  connectUnit(frame(0, Bytes(30) + bytes("0F02")));
  // The radios show up only after the unit has sent something on their line.
  EXPECT_FALSE(hasRadios(app));
  unit->keepSending(RADIOS,
                    frame(2, bytes("02") + Bytes(16) + bytes("01 02") + image(1090000000ull, 109500000ull)) +
                        frame(1, bytes("00 0F 00")) + frame(1, bytes("01 10") + image(0.3f, 0.2f)));
  ASSERT_TRUE(runUntil([&] { return sensors.getData<LandingBeam_Data>(LOCALIZER); }));
  EXPECT_TRUE(sensors.getData<Traffic_Data>(TRAFFIC));
  EXPECT_FALSE(sensors.getData<LandingBeam_Data>(GLIDESLOPE));

  // The steps are only queued here; the call of the menu at the end runs them.
  const auto tuneIls = [&](const wchar_t* frequency) {
    thenSee(L"109.50 MHz (in use)");
    app.thenTap(L"ILS");
    thenType(0, frequency);
    app.thenTap(L"Ok");
    tuneRadios(app);
  };
  tuneIls(L"110.2");
  EXPECT_TRUE(app.shows(L"That is no localizer channel."));
  tap(app.device.get(), app.find(L"Ok"));
  // The menu must still show 109.50 as in use, so the refused entry has changed nothing.
  tuneIls(L"110.3");
  app.thenTap(L"ADS-B 1090 MHz");
  tuneRadios(app);
  // One ILS entry tunes two frequencies, as 110.3 MHz is paired with a glideslope on 335.0 MHz.
  // The choice of ADS-B then sends 1090 MHz and a frequency of 0.
  expectCommands(RADIOS, frame(0, bytes("00 02") + image(110300000ull)) +
                             frame(0, bytes("01 03") + image(335000000ull)) +
                             frame(0, bytes("00 01") + image(1090000000ull)) +
                             frame(0, bytes("01 00") + image(0ull)));
}

TEST_F(AttitudeSensorTest, TheCalibrationScreenSendsEachChangeAndOnlyOkKeepsIt) {
  connectUnit(frame(0, Bytes(6) + image(2., 0., -1.)));
  // These frames come from the start of the link. They are taken out here, so that the next
  // comparison holds only what the screen sends.
  expectCommands(SENSORS, frame(1, image(120.)) + frame(1, image(120.)));
  for (const char* style : {"pitch_upNormal", "pitch_upNormal", "roll_leftNormal", "yaw_leftNormal"})
    thenTapStyle(style);
  then([] {});  // the tap is read in the next frame
  thenType(0, L"12.5");
  thenTapTake();
  then([&] {
    EXPECT_TRUE(std::ranges::any_of(app.messages.all, [](auto& m) {
      return m.second.text.starts_with(L"Pitch/Roll calibration error");
    }));
  });
  app.thenTap(L"Cancel");
  EXPECT_TRUE(sensors.OnCalibrationButtonPressed());
  // The unit began with pitch 2, yaw 0 and roll -1. Each tap moves one angle by a degree and is
  // sent at once, then comes the typed roll of 12.5. The failed "Take" sends nothing, and Cancel
  // ends with the revert.
  expectCommands(SENSORS, setAngles(3, 0, -1) + setAngles(4, 0, -1) + setAngles(4, 0, -2) +
                              setAngles(4, 1, -2) + setAngles(4, 1, 12.5) + revert);

  app.thenTap(L"Help");
  sensors.OnCalibrationButtonPressed();
  EXPECT_EQ(app.manualPage, "Calibration.hti");
  then([&] { app.screenState = SCREEN_CHANGE_PENDING; });
  sensors.OnCalibrationButtonPressed();
  app.thenTap(L"Ok");
  sensors.OnCalibrationButtonPressed();
  // Leaving for the help page and a pending change of screen both revert; Ok alone stores.
  expectCommands(SENSORS, revert + revert + store);
}

TEST_F(AttitudeSensorTest, TheTakeButtonLevelsATiltedDeviceForGood) {
  startMotionSamples();
  ASSERT_TRUE(InternalSensorConfig(app, sensors).OnConfigChosen(&config));
  load();
  ASSERT_TRUE(waitForBank(-20));
  // The first load offers a calibration, which is declined here so that the screen can be opened
  // on purpose below.
  thenSee(L"DO NOT TOUCH/MOVE");
  app.thenTap(L"Cancel");
  sensors.carryOutRequests();

  // The reading is smoothed, so the tap has to wait until the full 20 degrees are shown.
  thenWaitFor(L"Acc.: Pitch:0.0\u00B0 Roll:20.0\u00B0");
  thenTapTake();
  // The second is counted from the moment this step runs, because getSecs() is called inside it.
  then([this] { waitUntilTime(getSecs() + 1); });
  thenTapTake();  // while the smoothed reading still changes with the new angles
  app.thenTap(L"Ok");
  sensors.OnCalibrationButtonPressed();
  sensors.carryOutRequests();  // the offer doesn't come again
  // The second tap must not add to the first: the file holds 20, not a sum of both.
  EXPECT_EQ(IniFile(app.home / "data/calibration.ini").get("", "Roll"), "20");
  // Loading again takes the angles from the file, and the same tilted samples now read as level.
  sensors.loadSensorSettingsFromIni(&config);
  EXPECT_TRUE(waitForBank(0));
}

TEST_F(AttitudeSensorTest, TheTakeButtonMakesUpNoRollForADeviceOnItsBack) {
  // Gravity lies almost wholly on the third axis. The roll of -45 comes from the tiny 0.2 and -0.2
  // alone and says nothing about the mounting.
  connectUnit(frame(1, bytes("03") + image(0.2, -0.2, 9.8, 0)));
  thenWaitFor(L"Roll:-45.0");
  thenTapTake();
  app.thenTap(L"Ok");
  sensors.OnCalibrationButtonPressed();
  // No frame with angles stands between the start and the store, so "Take" has left them alone.
  expectCommands(SENSORS, frame(1, image(120.)) + frame(1, image(120.)) + store);
}

TEST_F(AttitudeSensorTest, ATunedSensorWithoutAModeAsksForOne) {
  ISensorFactory& factory = *sensors.getSensorFactories().back();
  app.thenTap(L"Cancel");
  EXPECT_FALSE(factory.setup(&config, "S1"));
  // A cancelled setup must not leave even a part of its settings behind.
  EXPECT_EQ(config.toString(), "");

  config.setFromString(
      "SensorCount = 2\n[S1]\nFactoryIndex = 1\nMaxAcc = 25e-1\ntimeout = 900x\nlmodeSelected = 25\n");
  app.thenTap(L"GPS Filter:");
  app.thenTap(L"Ok");
  EXPECT_TRUE(factory.setup(&config, "S1"));
  // Missing settings are filled with defaults, and those present are written back as they were
  // read: 25e-1 becomes 2.5, and 900x keeps only its number.
  EXPECT_EQ(
      config.toString(),
      "SensorCount = 2\n\n[S1]\nAccSigma = 0.33\nAngularSigma = 1.5\nFactoryIndex = 1\nFallbackSpeed = 120\n"
      "MagSigma = 0.33\nMaxAcc = 2.5\nRollContribution = 0.25\nUseGPSFilter = 0\nautoCalibFactor = 0.4\n"
      "autoCalibRecoveryTime = 36000\ngpsK = 1\nlmodeSelected = 25\nrestAccThreshhold = 0.1\n"
      "restGyrThreshhold = 0.24\nslerpPerSecond = 0.7\ntimeout = 900\n\n");

  // From here on the steps answer the question that load() brings up. The first choice is refused
  // for lack of sensors, and the question must come back for the second.
  thenSee(L"Raw Magnetometer:  not available");
  app.thenTap(L"This computer's sensors (AHRS)");
  thenSee(L"does not have the required");
  app.thenTap(L"Ok");
  app.thenTap(L"Help");
  // While the question is open the sensor has no source yet, and asking for its details must still
  // work.
  then([&] { EXPECT_EQ(sensors.getSensorInterface(1)->getSensorDetails(), "n/A"); });
  app.thenTap(L"This computer's GPS/GNSS only (no AHRS)");
  thenSee(L"Select source of gps data:");
  app.thenTap(L"Ok");
  load();
  EXPECT_EQ(app.manualPage, "Accuracy.hti");
  EXPECT_TRUE(runUntil([&] { return sensors.getSensorInterface(1)->isDataTypeSupported(RAW); }));
  sensors.carryOutRequests();  // no offer to calibrate
}

TEST_F(AttitudeSensorTest, ProfilesThatFailWriteNothing) {
  thenSee(L"Magnetometer is missing.");
  app.thenTap(L"OK");
  EXPECT_FALSE(InternalSensorConfig(app, sensors).OnConfigChosen(&config));

  app.thenTap(L"Ext. GPS/GNSS only");
  app.thenTap(L"Ok");
  thenSee(L"device selected.");
  app.thenTap(L"Ok");
  app.thenTap(L"Cancel");
  EXPECT_FALSE(ExternalGPSConfig(app, sensors).OnConfigChosen(&config));
  // Both profiles have failed by now, one for a missing sensor and one by Cancel, and neither has
  // touched the configuration.
  EXPECT_EQ(config.toString(), "");
}

TEST_F(AttitudeSensorTest, TrafficAndWeatherCanComeFromAReceiverBesideIt) {
  sensors.addSensorFactory(std::make_unique<GDL90SensorFactory>(app));
  app.thenTap(L"GPS/GNSS only");
  // One choice sets up two sensors: the internal GNSS as S1 and the receiver as S2.
  ASSERT_TRUE(GDL90WeatherTrafficConfig(app, sensors, "GDL90 compatible device").OnConfigChosen(&config));
  EXPECT_EQ(config.get("S1", "configMode") + " " + config.get("S2", "port"), "INTERNAL_GNSS_ONLY 4000");
  // The four settings are joined to compare them at once: 1 for D4, 2 for D15, 1 for D16 and 2 for
  // D18.
  EXPECT_EQ(config.get("", "D4") + config.get("", "D15") + config.get("", "D16") + config.get("", "D18"),
            "1212");
}
