/*
 * Sends messages to a GDL90 sensor through real UDP sockets or a serial line and checks which
 * values live, what they are and how far they are trusted. Sending and receiving are separate
 * steps, and time moves only as far as a test says, so timeouts are tested without waiting. The
 * sensor keeps its state between the steps of a test, so their order and the seconds between them
 * are part of what is checked. Tests of one flavor reopen the sensor that the fixture has made.
 */
#include "devices/gdl90/GDL90Configs.h"
#include "devices/gdl90/GDL90Sensor.h"
#include "devices/gdl90/GDL90SensorFactory.h"
#include "sensors/data/AngleOfAttack_Data.h"
#include "sensors/data/ExtendedHeading_Data.h"
#include "sensors/data/UATUplink_Data.h"
#include "sensors/manager/VerticalSpeedFilter.h"
#include "support/DeviceFixture.h"
#include "support/GDL90Device.h"
#include "support/OwnNetwork.h"
#include "support/SerialDevice.h"

namespace {

using namespace gdl90;

struct GDL90 : DeviceFixture {
  GDL90() { open(GDL90Flavor::GENERIC); }
  void open(GDL90Flavor flavor) {
    // The old sensor has to go first. Assignment alone would build the new one while the old one
    // still holds the port.
    sensor.reset();
    sensor = std::make_unique<GDL90Sensor>(context, GDL90Sensor::Source{.port = std::uint16_t(port)}, flavor);
  }
  void hear(const std::vector<Bytes>& messages, double secondsLater = 0) {
    device.send(messages);
    receive(secondsLater);
  }

  // The port is declared before the device that is built from it. Both are ready when the
  // constructor's body opens the sensor.
  const int port = freeUdpPort();
  GDL90Device device{port};
  // The sea lies 51.3 m below the ellipsoid there.
  const Aircraft own{.longitude = -67.5,
                     .latitude = 22.5,
                     .pressureAltitude = 5000,
                     .groundSpeed = 110,
                     .track = 45,
                     .climb = -640};
  const Attitude turning{.roll = 20,
                         .pitch = 5,
                         .heading = 50,
                         .slip = 0.5,
                         .turnRate = 3,
                         .g = 1.5,
                         .airSpeed = 95,
                         .pressureAltitude = 10000,
                         .climb = 500};
};

TEST_F(GDL90, AReceiverWithoutGyrosInventsNoAttitude) {
  pass(0);
  EXPECT_EQ(context.messages.getText(), L"Connection lost.");
  hear({heartbeat(), ownship(own), geometricAltitude(5000), identity("Box One", true)});
  EXPECT_EQ(context.messages.getText(), L"Connection established.");
  EXPECT_EQ(sensor->getSensorDetails(), "Box One connected");
  EXPECT_EQ(getLivingTypes(),
            std::vector({HEADING, POSITION, ALTITUDE, GROUND_SPEED, VERTICAL_SPEED, INSIDE_PRESSURE}));
  EXPECT_FALSE(sensor->getData(ATTITUDE) || sensor->getData(ACCELERATION));
  EXPECT_EQ(sensor->getWarning(ACCELERATION), ISensor::WRONG);
  // Western longitudes are counted on to 360: -67.5 + 360 = 292.5.
  EXPECT_EQ(get<Position_Data>().longitude, 292.5);
  EXPECT_EQ(get<Position_Data>().latitude, 22.5);
  EXPECT_EQ(get<Position_Data>().timeStamp, 100000u);
  EXPECT_EQ(get<Heading_Data>().heading, 45);
  EXPECT_EQ(get<GroundSpeed_Data>().groundSpeedKnots, 110);
  // -640 ft/min x 0.3048 / 60 = -3.2512 m/s.
  EXPECT_NEAR(get<VerticalSpeed_Data>().verticalSpeedMetresPerSecond, -3.2512, 1e-6);
  EXPECT_NEAR(get<Pressure_Data>().pressure, 843.1, 0.1);
  EXPECT_NEAR(get<Altitude_Data>().altitudeMetres, 1524, 1e-6);
  // No new altitude is sent. The identity alone changes how the altitude already received is read,
  // from above the sea to above the ellipsoid.
  hear({identity("Box One", false)});
  EXPECT_NEAR(get<Altitude_Data>().altitudeMetres, 1524 + 51, 5);
}

TEST_F(GDL90, ADescentIsReadFromThePressureWhileAttitudesComeInBetween) {
  VerticalSpeedFilter filter(true);
  Aircraft sinking = own;
  double sum = 0, second = 0;
  // Frames come every 0.03 s but a new pressure only once a second, so some thirty attitudes
  // arrive between two pressures. They must not make the filter take the unchanged pressure for
  // level flight.
  for (int frame = 0; frame < 1000; ++frame) {
    const double seconds = frame * 0.03;
    if (seconds >= second) {
      // The counter is both the number of 25 ft steps flown so far and the time at which the next
      // one is due.
      sinking.pressureAltitude = 5000 - 25 * second++;
      device.send({ownship(sinking)});
    }
    hear({stratuxAttitude({.roll = 0, .pitch = 0})}, 0.03);
    filter.update(&get<Pressure_Data>(), nullptr, now);
    // The first 500 frames, 15 s, are left out so that the filter can settle.
    if (frame >= 500) sum += filter.getVerticalSpeed().value();
  }
  // 25 ft/s are 7.62 m/s, negative because the aircraft sinks.
  EXPECT_NEAR(sum / 500, -7.62, 0.4) << "1,500 ft/min";
}

// A single zero is a real place on the equator or the zero meridian and has to be kept.
TEST_F(GDL90, OnlyTwoZerosAreNoPosition) {
  hear({ownship({.longitude = 0, .latitude = 45})});
  EXPECT_EQ(get<Position_Data>().latitude, 45);
  hear({ownship({.longitude = 22.5, .latitude = 0})});
  EXPECT_EQ(get<Position_Data>().longitude, 22.5);
  hear({ownship({.longitude = 0, .latitude = 0})});
  EXPECT_TRUE(sensor->hasFailed(POSITION));
}

TEST_F(GDL90, AStratuxGivesAllInstrumentsOverASerialLine) {
  SerialDevice line;
  sensor = std::make_unique<GDL90Sensor>(context, GDL90Sensor::Source{0, line.getPath(), 230400, true},
                                         GDL90Flavor::GENERIC);
  // The stream is cut after 20 bytes, inside the attitude message, so the sensor must keep the
  // first part until the rest arrives. The short message in front must not disturb it.
  const Bytes stream = frame(bytes("CC 07")) + frame(stratuxAttitude(turning));
  line.send(std::span(stream).first(20));
  receive();
  line.send(std::span(stream).subspan(20));
  receive();
  expectAttitude(50, 5, 20);
  EXPECT_EQ(sensor->getWarning(ATTITUDE), ISensor::GOOD);
  EXPECT_NEAR(get<Acceleration_Data>().x, 0.5, 1e-6);
  // 1.5 g x 9.81 = 14.715, negative along this axis.
  EXPECT_NEAR(get<Acceleration_Data>().y, -14.715, 1e-6);
  EXPECT_NEAR(get<TurnRate_Data>().turnRate, 3, 1e-6);
  EXPECT_EQ(get<AirSpeed_Data>().airSpeedKnots, 95);
  EXPECT_NEAR(get<VerticalSpeed_Data>().verticalSpeedMetresPerSecond, 2.54, 1e-6);
  EXPECT_NEAR(get<Pressure_Data>().pressure, 696.9, 0.1);
  line.pullPlug();
  pass(2);
  EXPECT_TRUE(getLivingTypes().empty());
}

// The receiver reports roll 2 and pitch -1 in level flight. Two presses for roll and one for pitch
// store just these offsets, which are then taken off, while the heading of 50 stays as it is.
TEST_F(GDL90, ACalibratedReceiverIsLevelInLevelFlight) {
  const Bytes level = stratuxAttitude({.roll = 2, .pitch = -1, .heading = 50});
  hear({level});
  const auto press = [this](int x, int y) {
    // The taps are queued before OnCalibrate, because the window consumes them while that call
    // runs.
    context.script.push_back([=, this] { tap(context.device.get(), x, y); });
  };
  for (int i = 0; i < 2; ++i) press(440, 100);  // roll to the left
  press(720, 185);                              // pitch up
  context.thenTap(L"Ok");
  sensor->OnCalibrate();
  hear({level});
  expectAttitude(50, 0, 0);
}

TEST_F(GDL90, AMagneticHeadingIsOnlyTheLastResort) {
  const Bytes magnetic = bytes("65 01 FF9C 0032 8384 FFFF 0064");
  hear({magnetic, ownship(own)});
  // The heading is the ownship's track of 45, not the magnetic 90 that came in the same update.
  expectAttitude(45, 5, -10);
  EXPECT_EQ(get<AirSpeed_Data>().airSpeedKnots, 100);
  EXPECT_TRUE(std::isnan(get<ExtendedHeading_Data>().trueHeading));
  // After 3.25 s without an ownship message the track is too old, and the magnetic heading takes
  // its place with a lower trust.
  hear({magnetic}, 3.25);
  expectAttitude(90, 5, -10);
  EXPECT_EQ(sensor->getWarning(HEADING), ISensor::UNRELIABLE);
  EXPECT_EQ(sensor->getWarning(ATTITUDE), ISensor::UNRELIABLE);
  // The jump from 45 to 90 comes from the change of source. Counted as a turn, it would show about
  // 14 degrees per second.
  EXPECT_TRUE(sensor->hasFailed(TURN_RATE)) << "another source is no turn";

  hear({bytes("65 01 FF9C 0032 FFFF FFFF FFFF")}, 0.1);
  EXPECT_EQ(getLivingTypes(), std::vector{ATTITUDE}) << "what it calls missing goes at once";
}

TEST(GDL90Rates, OneWrongPressureDoesNotStayInTheClimb) {
  ClimbFromPressure climb;
  double now = 0;
  // The samples are 0.1 s apart. If the 2 hPa in the middle counted, the climb would be enormous
  // for a moment and could linger after the pressure is back at 900.
  for (const double hectopascals : {900., 900.001, 2., 900.}) climb.update(hectopascals, now += 0.1);
  EXPECT_NEAR(climb.update(900.001, now + 0.1).value(), 0, 0.2);
}

TEST_F(GDL90, ATalosDeviceSendsToTwoPorts) {
  const FixedPort fixed(5001);
  open(GDL90Flavor::TALOS);
  const auto pressure = [](float hectopascals) { return talos(0x3D, {hectopascals, 1010, 51.4444f, 0, 0}); };
  const Bytes fix = frame(talos(0x42, {47.5, -8.25, 600, 25.7222f, 270}));
  NetworkDevice network;
  // The fix is split over two datagrams to the first port, and whole messages reach port 5001 in
  // between. Each port therefore needs its own buffer, or those messages would land in the middle
  // of the fix.
  network.send(port, Bytes() + std::span(fix).first(10));
  GDL90Device(5001).send({pressure(1000), talos(0x41, {-12.5, 0}), talos(0x3E, {0, 0, -0.1f}),
                          talos(0x3F, {1, 2, -9}), talos(0x53, {6, 0, 0, 0, 0, 0, -1, 14}), ownship(own)});
  receive();
  network.send(port, Bytes() + std::span(fix).subspan(10));
  receive();
  // The position, heading and speed are those of the fix, not of the ownship message that was sent
  // as well: 360 - 8.25 = 351.75.
  EXPECT_EQ(get<Position_Data>().longitude, 351.75);
  EXPECT_EQ(get<Heading_Data>().heading, 270);
  // 25.7222 m/s are 50 knots, and the 51.4444 m/s below are 100 knots.
  EXPECT_NEAR(get<GroundSpeed_Data>().groundSpeedKnots, 50, 1e-3);
  const GPS_Data& gps = get<GPS_Data>();
  EXPECT_EQ(std::tie(gps.satellites, gps.hours, gps.seconds, gps.milliseconds, gps.altitudeMetres,
                     gps.timeAvailable),
            std::tuple(9, 12, 56, 789, 600, true));
  EXPECT_NEAR(get<AirSpeed_Data>().airSpeedKnots, 100, 1e-3);
  EXPECT_EQ(get<Pressure_Data>(OUTSIDE_PRESSURE).pressure, 1000);
  EXPECT_EQ(get<Temperature_Data>(OUTSIDE_TEMPERATURE).temperature, -12.5);
  // -0.1 rad/s are 5.7296 degrees per second, with the sign turned round.
  EXPECT_NEAR(get<TurnRate_Data>().turnRate, 5.7296, 1e-3);
  const auto& acceleration = get<Acceleration_Data>();
  // The device's axes differ from the sensor's: from (1, 2, -9), x is the negated second value, y
  // the third and z the negated first.
  EXPECT_EQ(std::tie(acceleration.x, acceleration.y, acceleration.z), std::tuple(-2, -9, -1));
  EXPECT_EQ(get<AngleOfAttack_Data>().angleOfAttack, 6);
  EXPECT_EQ(get<AngleOfAttack_Data>().maxAngle, 14);
  // In the generic flavor an ownship message gives both of these. Here it gives neither, and one
  // pressure alone makes no climb.
  EXPECT_TRUE(sensor->hasFailed(INSIDE_PRESSURE) && sensor->hasFailed(VERTICAL_SPEED));

  hear({pressure(999), talos(0x41, {2000, 0}), talos(0x3E, {0, 0, 0})}, 2);
  // Falling from 1000 to 999 hPa means 8.418 m of height, gained in 2 s.
  EXPECT_NEAR(get<VerticalSpeed_Data>().verticalSpeedMetresPerSecond, 8.418 / 2, 0.01);
  // The turn rate is smoothed: 2 s after 5.7296, a reading of zero still leaves a tenth of it.
  EXPECT_NEAR(get<TurnRate_Data>().turnRate, 0.57296, 1e-3);
  // A temperature of 2000 is refused, and the earlier -12.5 does not stay in its place.
  EXPECT_TRUE(sensor->hasFailed(OUTSIDE_TEMPERATURE));
  for (int second = 0; second < 8; ++second) hear({pressure(999)}, 1);
  EXPECT_NEAR(get<VerticalSpeed_Data>().verticalSpeedMetresPerSecond, 0, 0.02) << "the pressure stands still";
}

TEST_F(GDL90, ALevilDeviceHasItsOwnWayToSayNoAltitude) {
  open(GDL90Flavor::LEVIL);
  hear({ownship(own), bytes("0B 0FFF 0000"), bytes("4C4507 00 03 0B 0021 05 00"),
        bytes("4C450200 4B 6D 00 00")});
  // The ownship's pressure altitude of 5000 ft is not used as a substitute, and the rest of the
  // fix stays valid.
  EXPECT_FALSE(sensor->getData(ALTITUDE));
  const GPS_Data& gps = get<GPS_Data>();
  EXPECT_EQ(std::tie(gps.satellites, gps.latitude, gps.groundSpeedKnots, gps.groundTrack),
            std::tuple(11, 22.5, 110, 45));
  EXPECT_TRUE(gps.positionAvailable && !gps.altitudeAvailable);
  EXPECT_EQ(get<AngleOfAttack_Data>().angleOfAttack, 0.75);
  EXPECT_EQ(get<AngleOfAttack_Data>().unit, AngleOfAttack_Data::PARTS);
  EXPECT_NEAR(get<Temperature_Data>(OUTSIDE_TEMPERATURE).temperature, 15, 1e-6);
}

TEST_F(GDL90, NothingFlickersAtOneHertzAndNothingOutlivesItsSource) {
  Aircraft circling = own;
  std::size_t living = 0;
  for (int second = 0; second < 10; ++second) {
    // The track passes north on the way, from 356.9 to 1.1, which must not look like a turn of
    // nearly a full circle.
    circling.track = Angle0to360(340 + second * 4.21875);
    device.fly(circling);
    receive(0.05);
    // Counted from the second round on, because a turn rate needs two tracks.
    if (second == 1) living = getLivingTypes().size();
    for (int step = 0; step < 4; ++step) {
      hear({heartbeat()}, 0.26);
      EXPECT_TRUE(second == 0 || getLivingTypes().size() == living) << second;
    }
  }
  // A round lasts 0.05 + 4 x 0.26 = 1.09 s, and 4.21875 / 1.09 = 3.87.
  EXPECT_NEAR(get<TurnRate_Data>().turnRate, 3.87, 0.7);
  EXPECT_EQ(sensor->getWarning(TURN_RATE), ISensor::GOOD);

  // Heartbeats alone keep the device talking but must not keep old flight data alive.
  for (int step = 0; step < 5; ++step) hear({heartbeat()}, 0.5);
  EXPECT_TRUE(getLivingTypes().empty());
  for (const auto type : sensor->getSupportedDataTypes())
    EXPECT_NE(sensor->getWarning(type), ISensor::GOOD) << type;

  hear({ownship(own), traffic(own)});
  pass(2.2);  // one datagram was lost
  EXPECT_EQ(sensor->getWarning(POSITION), ISensor::GOOD);
  EXPECT_EQ(context.messages.getText(), L"Connection established.");
  // 2.6 s have now passed in silence, so the limit lies between this and the 2.2 s that were still
  // good.
  pass(0.4);
  EXPECT_EQ(sensor->getWarning(POSITION), ISensor::WRONG);
  EXPECT_EQ(context.messages.getText(), L"Connection lost.");
  pass(4);
  EXPECT_TRUE(getLivingTypes().empty());
  // The sensor takes its message with it when it is destroyed.
  sensor.reset();
  EXPECT_TRUE(context.messages.all.empty());
}

TEST_F(GDL90, TargetsStayTwentySecondsAndUplinksOneUpdate) {
  Aircraft other = own;
  other.callSign = "N123";
  hear({traffic(other), bytes("14 03 ABCDEF 000000 000000 FFF0 0E FFF800") + Bytes(11), uplink(bytes("01")),
        uplink(bytes("02"))});
  const auto& targets = get<Traffic_Data>().targets;
  ASSERT_EQ(targets.size(), 2u);
  // Both targets have the address ABCDEF. The kind of address goes into the key above it, so they
  // do not overwrite each other.
  const TrafficElement &seen = targets.at(0xABCDEF), &heard = targets.at(0x3ABCDEF);
  EXPECT_EQ(seen.position.value().longitude, 292.5);
  EXPECT_EQ(std::tie(seen.altitudeFeet, seen.groundSpeedKnots, seen.climbFeetPerMinute, seen.trackDegrees,
                     seen.name),
            std::tuple(5000, 110, -640, 45, "N123"));
  // Missing values stay empty instead of becoming zeros that would look real.
  EXPECT_FALSE(heard.position || heard.altitudeFeet || heard.trackDegrees);
  EXPECT_EQ(std::tie(heard.icaoAddress, heard.capabilityIndex), std::tuple(0xABCDEFu, 9));
  ASSERT_EQ(get<UATUplink_Data>().packages.size(), 2u);
  EXPECT_EQ(get<UATUplink_Data>().packages[1].payload, uplinkPayload(bytes("02")));

  // The second target is now exactly 20 s old and still there; one millisecond more removes it.
  // The reference taken above stays in use, so the sensor has to keep the same data object.
  hear({traffic(other)}, 20);
  EXPECT_EQ(targets.size(), 2u);
  EXPECT_TRUE(get<UATUplink_Data>().packages.empty());
  pass(0.001);
  EXPECT_EQ(targets.size(), 1u);
  // Dropping a target counts as an update although no message came in.
  EXPECT_TRUE(sensor->wasUpdated(TRAFFIC));
}

TEST_F(GDL90, WhatCannotBeOpenedIsTold) {
  sensor.reset();
  const auto other = CreateIpv4UDPSocket(false);
  ASSERT_TRUE(other->bind(port));
  open(GDL90Flavor::GENERIC);
  pass(0);
  EXPECT_TRUE(isShown(L"port " + std::to_wstring(port) + L" is in use"));

  GDL90SensorFactory factory(context);
  IniFile config;
  config.set("S1", "useSerial", "1");
  factory.loadSetupFromIni(&config, "S1");
  // No device is configured. Creating the sensor still succeeds, and the error is shown once it is
  // run.
  const auto silent = factory.Create();
  silent->carryOutRequests();
  EXPECT_FALSE(silent->Update());
  EXPECT_TRUE(context.shows(L"Error while opening the device node."));
}

TEST_F(GDL90, AProfileReplacesAllSensors) {
  IniFile config;
  config.setFromString("SensorCount = 4\nD14 = 1\nD1 = 3\n[S1]\nuseSerial = 1\n[S2]\na = 1\n[S3]\na = 1");
  LevilConfig profile(context, context.sensors);
  // Without a factory for GDL90 devices the profile cannot be applied and says so.
  EXPECT_FALSE(profile.OnConfigChosen(&config));
  context.sensors.addSensorFactory(std::make_unique<GDL90SensorFactory>(context));
  ASSERT_TRUE(profile.OnConfigChosen(&config));
  EXPECT_TRUE(config.toString().find("[S1]\nFactoryIndex = 1\nFactoryName = GDL90\\ compatible\\ "
                                     "device\nflavor = Levil\nport = 43211\n") != std::string::npos)
      << config.toString();
  EXPECT_FALSE(config.isSectionAvailable("S2") || config.isSectionAvailable("S3"));
  // The three values are joined: SensorCount 2, D1 1 and D14 0.
  EXPECT_EQ(config.get("", "SensorCount") + config.get("", "D1") + config.get("", "D14"), "210");
}

}  // namespace
