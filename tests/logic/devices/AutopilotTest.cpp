/*
 * Tests the link to an autopilot, from single sentences up to the sensor and the flight plan. A
 * TCPDevice plays the autopilot: it accepts the call, sends motion and GPS sentences and reads the
 * steering lines. The connection is first served by hand with the test's own clock; later tests
 * run the sensor with its thread in real time and therefore repeat their sentences until a result
 * shows. The plan's guidance, the quality of the position and the pilot's leave decide together
 * whether steering or the idle line goes out.
 */
#include "core/math/Geodesy.h"
#include "devices/autopilot/VuzAzaSensorFactory.h"
#include "procedures/ProcedureManager.h"
#include "procedures/kinds/FinalApproach.h"
#include "support/DeviceFixture.h"
#include "support/NMEASentence.h"
#include "support/SimulatedAircraft.h"
#include "support/TCPDevice.h"
#include "support/TestChart.h"

namespace {

// Sent in place of steering; the V marks the data as void.
const std::string idle = "$GPRMB,V,,,---,,,,,,,,,V*4b\n";

// The heading is the sum of the third and fourth value, so heading - 10 follows the 10.
std::string motion(int heading) {
  return "$PFBX,1,2,10," + std::to_string(heading - 10) + ",1000,500,1000,95,0.1\n";
}

// The place is 47.5 degrees north and 8.25 west, which is a longitude of 351.75 when counted
// eastward.
const std::string gga = "GPGGA,120000,4730.0,N,00815.0,W,1,08,0.9,400,M,46.9,M,,";

std::string fix(int track) {
  return nmeaSentence(gga) + nmeaSentence("GPGSA,A,3,01,02,03,04,05,,,,,,,,2.5,1.3,2.1") +
         nmeaSentence("GPRMC,120000,A,4730.0,N,00815.0,W,100," + std::to_string(track) + ",261226,,");
}

const std::string takenBack = nmeaSentence("GPRMC,120000,V,,,,,,,261226,,");

TEST(Steering, IsRoundedBeforeItIsPadded) {
  const SteeringData west{true, 12,     -2.5, 2.5, true, "A,B$C*D\nEFGHIJKLMNOP", {351.5, -5.9999999},
                          9.96, 359.97, 99.96};
  // Rounding first turns 5.9999999 degrees into 0600.0000 instead of 5 degrees and 60 minutes,
  // 9.96 into 010.0 and 359.97 into 000.0. The cross-track distance is held at 9.99. The name is
  // cut to 15 characters, and what could break the sentence becomes a dash.
  EXPECT_EQ(west.createGPRMB(),
            "$GPRMB,A,9.99,R,---,A-B-C-D-EFGHIJK,0600.0000,S,00830.0000,W,010.0,000.0,100.0,V*4e\n");
  EXPECT_EQ(west.createALT(), "$ALT,3,-3\n");
  const SteeringData east{true, 0.054, NAN, 1e20, false, "XXIN", {123.05, 47.125}, 1500, -10, 5.2};
  EXPECT_EQ(east.createGPRMB(), "$GPRMB,A,0.05,L,---,XXIN,4707.5000,N,12303.0000,E,999.9,350.0,005.2,V*1a\n");
  EXPECT_EQ(east.createALT(), "$ALT,2147483647,0\n");
}

TEST(DeadReckoning, GoesOnAsTheAircraftHasFlown) {
  DeadReckoning steady, speedingUp;
  for (int second = 1; second <= 20; ++second) {
    // Three fixes have to be there before anything is predicted.
    EXPECT_EQ(steady.predict(second).has_value(), second > 3);
    steady.addFix({8, 47}, 90, 100, second);
    speedingUp.addFix({8, 47}, 0, 100 + 2 * second, second);
  }
  EXPECT_NEAR(calcDistance({8, 47}, steady.predict(22)->position), 102.9, 0.2);
  EXPECT_NEAR(calcBearing({8, 47}, steady.predict(22)->position), 90, 0.1);
  // The smoothing lags by 0.22 knots; of the 2 knots a second, 1.85 are gained in the next one.
  EXPECT_NEAR(speedingUp.predict(21)->groundSpeedKnots, 140 - 0.22 + 1.85, 0.02);
  // This is one second at 140.7 knots, the mean of 139.78 and 141.63.
  EXPECT_NEAR(calcDistance({8, 47}, speedingUp.predict(21)->position), 72.4, 0.2);
}

struct AutopilotConnection : testing::Test {
  VuzAzaNews serve(double secondsLater) { return connection.serve({}, now += secondsLater); }
  // The text needs real time to arrive, so the clock moves once and then stands still while the
  // connection is served until there is news.
  VuzAzaNews hear(const std::string& text, double secondsLater) {
    autopilot.send(text);
    now += secondsLater;
    VuzAzaNews news;
    EXPECT_TRUE(waitUntil([&] { return (news = serve(0)).motion || news.fix; }));
    return news;
  }

  // Stands before the connection, which needs its port.
  TCPDevice autopilot;
  VuzAzaConnection connection{{{"127.0.0.1", autopilot.getPort()}}};
  double now = 0;
};

TEST_F(AutopilotConnection, KeepsItsPaceAndCallsAgainAfterSilence) {
  ASSERT_TRUE(serve(0).isConnected && autopilot.accept());
  serve(0.01);
  EXPECT_EQ(autopilot.receiveLine(), idle);
  hear(motion(0), 0.05);
  // The clock now shows 0.10, which is 0.09 after the first line and too soon; at 0.12 the next
  // one goes out.
  serve(0.04);
  EXPECT_FALSE(autopilot.receiveLine(20));
  serve(0.02);
  EXPECT_EQ(autopilot.receiveLine(), idle);
  // Nothing has been heard since the last line: at 1.52 no further one goes out, at 1.72 it does.
  serve(1.4);
  EXPECT_FALSE(autopilot.receiveLine(20));
  EXPECT_TRUE(serve(0.2).isConnected);
  EXPECT_EQ(autopilot.receiveLine(), idle);

  // The connection is given up 2.16 s after the last motion. 1.9 s later it is not called again
  // yet, 2.1 s later it is.
  EXPECT_FALSE(serve(0.5).isConnected);
  EXPECT_FALSE(serve(1.9).isConnected);
  EXPECT_TRUE(serve(0.2).isConnected && autopilot.accept());
}

TEST_F(AutopilotConnection, TurnsTheLastTrackAsTheAircraftTurns) {
  ASSERT_TRUE(serve(0).isConnected && autopilot.accept());
  const VuzAzaNews::Motion first = *hear(motion(350), 0.1).motion;
  EXPECT_EQ(first.headingDegrees, 350);
  EXPECT_FALSE(first.turnRate);
  hear(fix(10), 0.9);
  const VuzAzaNews::Motion second = *hear("$PFBX,too,short\n" + motion(5), 0.1).motion;
  // The track of 10 came while the heading was 350. Since then the aircraft has turned by 15
  // degrees to 5, so the track is turned to 25.
  EXPECT_NEAR(second.headingDegrees.value(), 25, 1e-6);
  EXPECT_NEAR(*second.turnRate, 15, 1e-6);
  const VuzAzaNews::Motion third = *hear("$FBX,1,2,5,0,0,0,0,0,0,0*00\n", 0.5).motion;
  EXPECT_NEAR(*third.turnRate, 7.5, 1e-6);
  EXPECT_EQ(std::tie(third.values.roll, third.values.pitch), std::tuple(1, 2));

  hear(takenBack, 0.1);
  EXPECT_FALSE(hear(motion(5), 0.1).motion->headingDegrees);
  hear(fix(30), 0.9);
  EXPECT_NEAR(hear(motion(5), 0.1).motion->headingDegrees.value(), 30, 1e-6);
}

// The sensor with its thread, and so with the real clock.
struct Autopilot : DeviceFixture {
  Autopilot() { loadSensor(); }
  // The sensor belongs to the base and would otherwise outlive the autopilot and the factory,
  // which are destroyed first.
  ~Autopilot() override { sensor.reset(); }
  void loadSensor() {
    sensor.reset();
    sensor.reset(static_cast<DeviceSensor*>(factory.Create().release()));
    EXPECT_TRUE(autopilot.accept());
  }
  // The autopilot goes on sending, and is called again if a busy machine has made it silent.
  bool sendUntil(const std::string& text, const std::function<bool()>& isDone) {
    return waitUntil([&] {
      if (autopilot.isCalled()) autopilot.accept();
      autopilot.send(text);
      sensor->updateAt(now = getSecs());
      return isDone();
    });
  }
  // Waits for a line with that beginning.
  std::string waitForLine(const std::string& beginning) {
    std::string line;
    // Motion goes on being sent while waiting, as silence would end the connection.
    EXPECT_TRUE(sendUntil(motion(0), [&] {
      return (line = autopilot.receiveLine(20).value_or("")).starts_with(beginning);
    })) << beginning;
    return line;
  }

  TCPDevice autopilot;
  VuzAzaSensorFactory factory{context, {{"127.0.0.1", autopilot.getPort()}}};
};

TEST_F(Autopilot, SuppliesOnlyWhatItHasTold) {
  ASSERT_TRUE(sendUntil(motion(90), [&] { return !sensor->hasFailed(ATTITUDE); }));
  EXPECT_TRUE(isShown(L"Autopilot connected"));
  expectAttitude(90, -1, -2);
  EXPECT_NEAR(context.sensors.getFallbackSeaLevelPressure(), 1000, 1e-6);
  EXPECT_NEAR(get<Pressure_Data>(OUTSIDE_PRESSURE).pressure, 964.4, 0.1);
  EXPECT_NEAR(get<VerticalSpeed_Data>().verticalSpeedMetresPerSecond, 2.54, 1e-6);
  EXPECT_EQ(sensor->getWarning(ATTITUDE), ISensor::UNRELIABLE);
  EXPECT_FALSE(sensor->getData(POSITION));

  for (const int track : {88, 89, 90})
    ASSERT_TRUE(sendUntil(fix(track),
                          [&] { return !sensor->hasFailed(GPS) && get<GPS_Data>().groundTrack == track; }));
  EXPECT_EQ(sensor->getWarning(POSITION), ISensor::GOOD);
  ASSERT_TRUE(sendUntil(takenBack + nmeaSentence(gga), [&] { return sensor->hasFailed(GROUND_SPEED); }));
  EXPECT_EQ(sensor->getWarning(POSITION), ISensor::UNRELIABLE);
  EXPECT_FALSE(get<GPS_Data>().groundTrackAvailable);
  for (const int track : {88, 89, 90})
    ASSERT_TRUE(sendUntil(fix(track), [&] { return get<GPS_Data>().groundTrack == track; }));
  // The empty line brings no news, so the longitude can grow beyond that of the fix by prediction
  // alone, as the track leads east.
  ASSERT_TRUE(sendUntil("\n", [&] { return get<Position_Data>().longitude > 351.75; })) << "it is predicted";
  pass(2.1);
  EXPECT_EQ(sensor->getWarning(ATTITUDE), ISensor::WRONG);
  pass(3);
  EXPECT_TRUE(getLivingTypes().empty());

  autopilot.hangUp();
  EXPECT_TRUE(waitUntil([&] { return sensor->Update(), isShown(L"disconnected"); }));
  EXPECT_TRUE(context.sensors.getForceAltimeterFallback());
  sensor.reset();
  EXPECT_FALSE(context.sensors.getForceAltimeterFallback());
}

TEST_F(Autopilot, WhatItLeavesOutIsMissing) {
  const auto tells = [this](const std::string& fields, const std::vector<ISensorData::Type>& types) {
    return sendUntil("$PFBX," + fields + "\n", [&] { return getLivingTypes() == types; });
  };
  EXPECT_TRUE(tells("1,2,10,80,1000,500,1000,95,0.1", {ATTITUDE, HEADING, ACCELERATION, VERTICAL_SPEED,
                                                       TURN_RATE, AIR_SPEED, OUTSIDE_PRESSURE}));
  // Without the first value there is no attitude, and without the fifth no outside pressure; a
  // zero counts as a value.
  EXPECT_TRUE(tells(",2,10,80,,0,1000,0,", {HEADING, VERTICAL_SPEED, TURN_RATE, AIR_SPEED}));
  EXPECT_TRUE(tells("1,2,10,,1000,,,,", {ATTITUDE}));
  EXPECT_EQ(sensor->getWarning(ATTITUDE), ISensor::WRONG);
  EXPECT_TRUE(tells(",,,,,,,,", {}));
}

TEST_F(Autopilot, IsSteeredOnlyAlongALegWithAGoodPositionAndThePilotsLeave) {
  TestChart chart;
  context.chart = chart.getChart();
  const ChartPosition airport = chart->getChartElement(chart.find("XXIN"))->getPosition();
  // A sixth of a degree of latitude is 10 nautical miles, here south of the airport; 304.8 m are
  // 1000 ft.
  context.sensor.put(Position_Data(airport.longitude, airport.latitude - 1.0 / 6, 0));
  context.sensor.put(Altitude_Data(304.8, 0));
  context.sensor.put(Heading_Data(0, 0));
  ProcedureManager& plan = context.getProcedureManager();
  plan.addProcedure(plan.createDirectTo(chart.find("XXIN")));
  plan.getCurrentProcedure()->setLocationAltitude(304.8);
  EXPECT_EQ(waitForLine("$GPRMB"), idle) << "there is no guidance yet";

  plan.calculateCourseList();
  plan.Update();
  const std::string steering = waitForLine("$GPRMB,A,0.00,");
  EXPECT_NE(steering.find(",XXIN,"), steering.npos) << steering;
  EXPECT_NE(steering.find(",010.0,000.0,115.0,V*"), steering.npos) << steering;
  EXPECT_EQ(waitForLine("$ALT"), "$ALT,1000,0\n");
  // The course leads north.
  const auto flyBeside = [&](double degreesEast, double feet) {
    context.sensor.put(Position_Data(airport.longitude + degreesEast, airport.latitude - 1.0 / 6, 0));
    context.sensor.put(Altitude_Data(feet * 0.3048, 0));
    plan.Update();
  };
  // This is half a mile west of the course, so the airport bears atan(0.5 / 10) = 2.9 degrees. R
  // tells the autopilot to steer right, and the height is 100 ft above the target.
  flyBeside(-1.0 / 120, 1100);
  const std::string beside = waitForLine("$GPRMB,A,0.50,R,");
  EXPECT_NE(beside.find(",010.0,002.9,115.0,V*"), beside.npos) << "the airport lies to the right: " << beside;
  waitForLine("$ALT,1000,100\n");
  flyBeside(1.0 / 120, 900);
  waitForLine("$GPRMB,A,0.50,L,");
  waitForLine("$ALT,1000,-100\n");

  context.sensor.warning = ISensor::UNRELIABLE;
  waitForLine(idle);
  context.sensor.warning = ISensor::GOOD;
  waitForLine("$GPRMB,A");

  // The order counts: the tap is prepared, OnCalibrate meets it, and carryOutRequests puts the
  // choice into effect.
  context.thenTap(L"Disable");
  EXPECT_TRUE(sensor->OnCalibrate());
  sensor->carryOutRequests();
  waitForLine(idle);
  loadSensor();  // as after any change of the settings
  // Five lines in a row, as a fresh connection could begin with an idle line even if steering were
  // allowed.
  for (int i = 0; i < 5; ++i) EXPECT_EQ(waitForLine("$"), idle);

  context.thenTap(L"Enable");
  sensor->OnCalibrate();
  sensor->carryOutRequests();
  waitForLine("$GPRMB,A");
  // The TestChart ends before the fixture does, so the context lets go of its chart here.
  context.chart = nullptr;
}

TEST_F(Autopilot, IsNotTurnedBackBeyondTheRunwaysThreshold) {
  TestChart chart;
  context.chart = chart.getChart();
  ProcedureManager& plan = context.getProcedureManager();
  const FinalApproachFix fix{FinalApproachFix::Relative{1, 270}, 170};
  plan.addProcedure(std::make_unique<FinalApproach>(
      context.chart, ApproachRunway{chart.find("XXIN"), 1, false}, fix, nullptr));
  // The threshold lies 11006 m east and 6750 m north of the chart's middle, at the equator.
  const auto flyWestAt = [&](double metresEast) {
    // One degree is 111195 m, at the equator in longitude as well as in latitude.
    SimulatedAircraft{{metresEast / 111195, 6750 / 111195.0}, 270, 60}.report(context.sensor);
    plan.Update();
  };
  flyWestAt(14000);
  plan.calculateCourseList();
  // This is 94 m before the threshold; the next place is 106 m beyond it.
  flyWestAt(11100);
  waitForLine("$GPRMB,A");
  flyWestAt(10900);
  waitForLine(idle);
  plan.setCurrentProcedure(0);
  plan.calculateCourseList();
  waitForLine("$GPRMB,A");
  context.chart = nullptr;
}

TEST_F(Autopilot, IsNotTurnedAwayOverTheRunwayWhenThePlanGoesOn) {
  TestChart chart;
  context.chart = chart.getChart();
  ProcedureManager& plan = context.getProcedureManager();
  const FinalApproachFix fix{FinalApproachFix::Relative{1, 270}, 170};
  plan.addProcedure(std::make_unique<FinalApproach>(
      context.chart, ApproachRunway{chart.find("XXIN"), 1, false}, fix, nullptr));
  plan.addProcedureBeforeOther(plan.createDirectTo({0.1, -0.1}), nullptr);
  const auto flyWestAt = [&](double metresEast, double altitude) {
    SimulatedAircraft{{metresEast / 111195, 6750 / 111195.0}, 270, altitude}.report(context.sensor);
    plan.Update();
  };
  flyWestAt(14000, 60);
  plan.calculateCourseList();
  flyWestAt(11300, 60);
  waitForLine("$GPRMB,A");
  // The plan goes on 194 m before the threshold. The next target lies to the south, so following
  // it now would mean a turn low above the runway.
  flyWestAt(11200, 42);
  EXPECT_EQ(plan.getCurrentIndex(), 1);
  waitForLine(idle);
  flyWestAt(9000, 175);  // 500 ft above the threshold are 171 m
  waitForLine("$GPRMB,A");
  context.chart = nullptr;
}

TEST_F(Autopilot, ALegWithoutAnAltitudeDoesntClimbAwayWithIt) {
  ProcedureManager& plan = context.getProcedureManager();
  const auto flyAt = [&](double feet) {
    SimulatedAircraft{{}, 0, feet * 0.3048}.report(context.sensor);
    plan.Update();
  };
  plan.addProcedure(plan.createDirectTo({0, 0.5}));
  flyAt(3000);
  plan.calculateCourseList();
  waitForLine("$ALT,3000,0\n");
  // A change of 600 ft takes the target along, while the next one of 100 ft is reported as a
  // deviation from it.
  flyAt(3600);
  waitForLine("$ALT,3600,0\n");
  flyAt(3700);
  waitForLine("$ALT,3600,100\n");

  const auto expectFollowed = [&](double feet) {
    flyAt(feet);
    // The sensor is updated between two updates of the plan, so that the target read below was
    // calculated after it.
    sensor->Update();
    flyAt(feet);
    EXPECT_NEAR(plan.getCurrentProcedure()->getGuidance()->targetAltitudeFeet, feet, 0.1);
  };
  context.thenTap(L"Disable");
  sensor->OnCalibrate();
  sensor->carryOutRequests();
  expectFollowed(3750);
  context.thenTap(L"Enable");
  sensor->OnCalibrate();
  sensor->carryOutRequests();
  autopilot.hangUp();
  ASSERT_TRUE(waitUntil([&] { return sensor->Update(), !sensor->isConnected(); }));
  expectFollowed(3800);
}

TEST(AutopilotLink, AProgramThatStandsStillSteersNobody) {
  TCPDevice autopilot;
  VuzAzaLink link({{"127.0.0.1", autopilot.getPort()}});
  link.setSteering({.active = true});
  ASSERT_TRUE(autopilot.accept());
  const auto hears = [&](const std::string& beginning) {
    return waitUntil([&] {
      if (autopilot.isCalled()) autopilot.accept();
      autopilot.send(motion(0));
      return autopilot.receiveLine(20).value_or("").starts_with(beginning);
    });
  };
  // Steering has to be heard first; an idle line from the start would prove nothing.
  EXPECT_TRUE(hears("$ALT") && hears(idle));
}

}  // namespace
