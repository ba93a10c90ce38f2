/*
 * Sends made-up X-Plane and FlightGear datagrams to a sensor through a UDP port and checks what
 * arrives in the program's own data types and units. A test builds a datagram, hear() sends it and
 * lets the fixture receive it, and get() reads the value stored for a type. Time is part of the
 * input: values age, and FlightGear's turn rate comes from two headings and the seconds between
 * them. The last test leaves the network aside and works the dialog in which a profile chooses its
 * simulator.
 */
#include "devices/simulators/FlightGearSensor.h"
#include "devices/simulators/FlightSimulatorConfig.h"
#include "devices/simulators/XPlaneSensor.h"
#include "sensors/data/LandingBeam_Data.h"
#include "support/DeviceFixture.h"
#include "support/NetworkDevice.h"
#include "support/Simulators.h"

namespace {

// The sensor is made in the constructor's body because the members, and so the free port, are
// initialised before it runs.
template <class Sensor>
struct Simulator : DeviceFixture {
  Simulator() { sensor = std::make_unique<Sensor>(context, port); }
  // Datagrams sent through the network alone wait at the port and are read together with the next
  // one heard here.
  void hear(const Bytes& datagram, double secondsLater = 0) {
    network.send(port, datagram);
    receive(secondsLater);
  }

  NetworkDevice network;
  const int port = freeUdpPort();
};
using XPlane = Simulator<XPlaneSensor>;
using FlightGear = Simulator<FlightGearSensor>;

TEST_F(XPlane, ReadsAClimbingRightTurn) {
  // A row is a number with up to eight values, and those left out are 0.
  hear(xPlaneDatagram({{1, {0, 0, 0, 0, 0, 6.5625}},
                       {3, {90, 0, 0, 105}},
                       {6, {29.92, 0, 11}},
                       {16, {0, 0, 0.05}},
                       {17, {8, 25, 120}},
                       {18, {0, 0, 0, 0, 0, 0, 0, 45}},
                       {20, {47.5, -122.25, 1000}},
                       {21, {0, 0, 0, 0, 3.5}},
                       {99, {0, 0, 0, 0, 0, 0, 3}}}));
  expectAttitude(120, 8, 25);
  // X-Plane's 0.05 is in radians per second: 0.05 * 180 / pi = 2.865 degrees per second.
  EXPECT_NEAR(get<TurnRate_Data>().turnRate, 2.865, 1e-3);
  EXPECT_EQ(get<VerticalSpeed_Data>().verticalSpeedMetresPerSecond, 3.5);
  EXPECT_EQ(get<AirSpeed_Data>().airSpeedKnots, 90);
  EXPECT_EQ(get<GroundSpeed_Data>().groundSpeedKnots, 105);
  // The longitude is counted eastwards from 0 to 360: -122.25 + 360 = 237.75.
  EXPECT_EQ(get<Position_Data>().longitude, 237.75);
  // 1000 feet * 0.3048 = 304.8 metres.
  EXPECT_NEAR(get<Altitude_Data>().altitudeMetres, 304.8, 1e-6);
  EXPECT_NEAR(get<Pressure_Data>(OUTSIDE_PRESSURE).pressure, 1013.2, 0.1);
  EXPECT_EQ(get<Temperature_Data>(INSIDE_TEMPERATURE).temperature, 11);
  EXPECT_NEAR(get<Acceleration_Data>().x, -9.81, 1e-6);
  const GPS_Data& fix = get<GPS_Data>();
  // The time comes as hours with a fraction: 6.5625 is 6 hours and 33.75 minutes, which is
  // 6:33:45.
  EXPECT_EQ(std::tie(fix.hours, fix.minutes, fix.seconds, fix.latitude, fix.groundTrack),
            std::tuple(6, 33, 45, 47.5, 120));
  // The glide slope's 90 Hz part is twice the localizer's, 2 * 0.62 = 1.24, and nothing is left
  // for its 150 Hz part.
  EXPECT_FLOAT_EQ(get<LandingBeam_Data>(LOCALIZER).amplitude90Hz, 0.62f);
  EXPECT_FLOAT_EQ(get<LandingBeam_Data>(GLIDESLOPE).amplitude90Hz, 1.24f);
  EXPECT_EQ(get<LandingBeam_Data>(GLIDESLOPE).amplitude150Hz, 0);
  EXPECT_EQ(sensor->getWarning(ATTITUDE), ISensor::GOOD);

  // A value ages in two stages: after 1.5 seconds without news it is marked as wrong but hasn't
  // failed yet.
  pass(1.5);
  EXPECT_EQ(sensor->getWarning(ATTITUDE), ISensor::WRONG);
  EXPECT_FALSE(sensor->hasFailed(ATTITUDE));
  // A row of zeros is still news, here a vertical speed of 0. The other values are 2 seconds old
  // by now and have died.
  hear(xPlaneDatagram({{21, {}}}), 0.5);
  EXPECT_EQ(getLivingTypes(), std::vector{VERTICAL_SPEED}) << "the other rows aren't ticked any more";
}

TEST_F(XPlane, WhatIsBrokenChangesNothing) {
  std::map<int, std::array<float, 8>> fifteenRows;
  // Rows 10 to 24 include 16, 17 and 20, which give a turn rate, an attitude and a position in a
  // proper datagram. None of these may be living below.
  for (int number = 10; number < 25; ++number) fifteenRows[number] = {1, 1, 1};
  for (const Bytes& wrong :
       {xPlaneDatagram(fifteenRows), xPlaneDatagram({}), xPlaneDatagram({{17, {}}}) + Bytes(1)})
    network.send(port, wrong);
  // One NaN spoils its own value and not the datagram: the time and the turn rate are dropped,
  // while row 24 still brings the traffic. Its first target merely lacks an altitude.
  hear(xPlaneDatagram({{1, {0, 0, 0, 0, 0, NAN}}, {16, {0, 0, NAN}}, {24, {NAN, -12.5}}, {50, {}}}));
  EXPECT_EQ(getLivingTypes(), std::vector{TRAFFIC});
  EXPECT_FALSE(get<Traffic_Data>().targets.at(0).altitudeFeet);
  // Half a foot is rounded away from zero: -12.5 becomes -13.
  EXPECT_EQ(get<Traffic_Data>().targets.at(1).altitudeFeet, -13);
  // 0.1 radians per second are 5.73 degrees, so the NaN before has left no trace in the turn rate.
  hear(xPlaneDatagram({{16, {0, 0, 0.1}}}), 0.1);
  EXPECT_NEAR(get<TurnRate_Data>().turnRate, 5.73, 0.01);
}

TEST_F(XPlane, ATargetThatWeavesAboutNorthFliesNorth) {
  // The first target goes 0.001 degrees north in each step and 0.0001 degrees east or west in
  // turn. At this latitude a single step points about 4 degrees off north, so a track within 1
  // degree needs more than the last two positions. Behind the second target comes one at 0/0 and
  // then one with a position, yet two targets are expected.
  for (int step = 0; step < 20; ++step)
    hear(xPlaneDatagram({{22, {47 + step * 0.001f, 48, 0, 49}}, {23, {8 + step % 2 * 0.0001f, 9, 0, 9}}}),
         0.1);
  // This refers to the stored list itself, so the last check sees what the next datagram has done
  // to it.
  const auto& targets = get<Traffic_Data>().targets;
  ASSERT_EQ(targets.size(), 2u);
  // As an angle around 0, a track just west of north is near 0 too and not near 360.
  EXPECT_NEAR(Angle180(targets.at(0).trackDegrees.value()), 0, 1);
  EXPECT_FALSE(targets.at(1).trackDegrees) << "it has never moved";
  hear(xPlaneDatagram({{22, {}}}));
  EXPECT_TRUE(targets.empty());
}

TEST_F(XPlane, ThePilotIsToldThatItIsNotRealAndOfAPortInUse) {
  sensor->carryOutRequests();
  EXPECT_TRUE(context.shows(L"XPlane Sensor Interface is in use."));
  // The fixture's sensor still holds the port, so the second one can't open it.
  XPlaneSensor second(context, port);
  EXPECT_FALSE(second.Update());
  EXPECT_TRUE(isShown(L"is in use"));
}

TEST_F(XPlane, OneWildTurnRateDoesNotStayInTheNeedle) {
  hear(xPlaneDatagram({{16, {0, 0, 5000}}}));
  pass(0.1);
  hear(xPlaneDatagram({{16, {0, 0, 0.05}}}));
  // Averaging with the 5000 of a moment ago would miss this by far, so the wild value must be left
  // out altogether.
  EXPECT_NEAR(get<TurnRate_Data>().turnRate, 2.865, 1e-3);
}

TEST_F(FlightGear, TheProtocolFileGivesAClimbingRightTurn) {
  // The keys are FlightGear's property paths, whose endings tell the units: feet, feet per second,
  // knots, degrees and inches of mercury.
  std::map<std::string, double> properties = {{"/orientation/pitch-deg", 6},
                                              {"/orientation/roll-deg", 20},
                                              {"/orientation/heading-deg", 359},
                                              {"/orientation/track-deg", 355},
                                              {"/accelerations/pilot/z-accel-fps_sec", -32.174},
                                              {"/accelerations/pilot/y-accel-fps_sec", 1},
                                              {"/velocities/groundspeed-kt", 101},
                                              {"/velocities/airspeed-kt", 92},
                                              {"/velocities/vertical-speed-fps", 10},
                                              {"/position/altitude-ft", 2000},
                                              {"/position/latitude-deg", -33.5},
                                              {"/position/longitude-deg", 151.25},
                                              {"/environment/temperature-degc", 21},
                                              {"/environment/pressure-inhg", 27.82},
                                              {"/sim/time/utc/hour", 23},
                                              {"/sim/time/utc/day", 26},
                                              {"/sim/time/utc/year", 2026}};
  hear(flightGearDatagram(properties));
  expectAttitude(359, 6, 20);
  EXPECT_TRUE(sensor->hasFailed(TURN_RATE)) << "one heading is no turn";
  // The axes differ from FlightGear's: its z becomes y, -32.174 * 0.3048 = -9.81, and its y
  // becomes x with the sign turned.
  EXPECT_NEAR(get<Acceleration_Data>().y, -9.81, 0.01);
  EXPECT_NEAR(get<Acceleration_Data>().x, -0.3048, 1e-6) << "pushed to the right, the ball goes left";
  EXPECT_NEAR(get<VerticalSpeed_Data>().verticalSpeedMetresPerSecond, 3.048, 1e-6);
  EXPECT_NEAR(get<Altitude_Data>().altitudeMetres, 609.6, 1e-6);
  EXPECT_NEAR(get<Pressure_Data>(OUTSIDE_PRESSURE).pressure, 942.1, 0.1);
  EXPECT_EQ(get<Temperature_Data>(OUTSIDE_TEMPERATURE).temperature, 21);
  EXPECT_EQ(get<AirSpeed_Data>().airSpeedKnots, 92);
  const GPS_Data& fix = get<GPS_Data>();
  EXPECT_EQ(std::tie(fix.latitude, fix.longitude, fix.groundSpeedKnots, fix.groundTrack, fix.hours, fix.day,
                     fix.year),
            std::tuple(-33.5, 151.25, 101, 355, 23, 26, 2026));

  // A heading that is NaN must not serve as the start of a turn, nor may the 169 bytes sent before
  // the last datagram. So the rate spans both half seconds: from 359 to 1 degree across north are
  // 2 degrees in 1 second.
  properties["/orientation/heading-deg"] = NAN;
  hear(flightGearDatagram(properties), 0.5);
  properties["/orientation/heading-deg"] = 1;
  network.send(port, Bytes(169));
  hear(flightGearDatagram(properties), 0.5);
  EXPECT_NEAR(get<TurnRate_Data>().turnRate, 2, 1e-4);
}

TEST_F(FlightGear, ASlowFrameLosesNoDatagram) {
  // All ten datagrams wait before the sensor is asked once. If it read one in each frame, the
  // speed would be 1 here and the display would fall ever further behind.
  for (int knots = 1; knots <= 10; ++knots)
    network.send(port, flightGearDatagram({{"/velocities/airspeed-kt", knots}}));
  receive();
  EXPECT_EQ(get<AirSpeed_Data>().airSpeedKnots, 10);
}

TEST_F(FlightGear, TheProfileStoresOnlyAChoice) {
  // The list offers the simulators whose factories are registered, so both are added before the
  // profile is asked.
  context.sensors.addSensorFactory(std::make_unique<FlightGearSensorFactory>(context));
  context.sensors.addSensorFactory(std::make_unique<XPlaneSensorFactory>(context));
  FlightSimulatorConfig profile(context, context.sensors);
  IniFile config;
  const auto thenChoose = [&](const wchar_t* entry) {
    context.script.push_back([] {});  // the list is laid out when it is drawn
    context.thenTap(entry);
  };
  thenChoose(L"XPlane");
  EXPECT_TRUE(profile.OnConfigChosen(&config));
  // The refusals come after a valid choice, so that there is something they could overwrite:
  // neither "Cancel" nor closing the program may touch the stored name.
  thenChoose(L"Cancel");
  EXPECT_FALSE(profile.OnConfigChosen(&config));
  context.script.push_back([&] { context.device->closeDevice(); });
  EXPECT_FALSE(profile.OnConfigChosen(&config));
  EXPECT_EQ(config.get("S1", "FactoryName"), "XPlane Flight Simulator");
}

}  // namespace
