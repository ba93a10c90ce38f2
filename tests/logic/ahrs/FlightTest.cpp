/*
 * Flies simulated aircraft through a FusionRig and compares the attitude and heading it publishes
 * with the simulation's truth. Most tests go through fly(), which takes the samples one by one,
 * lets a Tamper change each before it is fed, and keeps the largest errors by phase of flight;
 * expectWithin() holds these against limits in degrees. The rig keeps its clock and what it has
 * learnt, so a second fly() or a wait() goes on where the last one ended. Tests that need more
 * than angles read rig.data.
 */
#include <gtest/gtest.h>

#include "core/math/Geodesy.h"
#include "support/FusionRig.h"
#include "support/SimulatedFlight.h"

namespace {

using Angles = SimulatedFlight::Angles;
using Mode = FusionSettings::EstimationMode;
using Tamper = std::function<void(Raw_Data&, const SimulatedFlight&)>;
using enum ISensorData::Type;

// The largest errors of a flight, in straight flight and in turns. Both count from 10 s after each change.
struct Errors {
  // anyTime also takes in the seconds right after a change of leg, so it shows how the horizon
  // follows a roll. Just the first 10 s of a fly() are left out of it.
  Angles straight, turning, anyTime;
};

void keepLargest(Angles& largest, const Angles& found, const Angles& truth) {
  largest.bank = std::max(largest.bank, std::abs(found.bank - truth.bank));
  largest.pitch = std::max(largest.pitch, std::abs(found.pitch - truth.pitch));
  // The remainder keeps the difference within 180 degrees: 359 found against a truth of 1 is 358,
  // which becomes -2 and counts as 2.
  largest.heading = std::max(largest.heading, std::abs(std::remainder(found.heading - truth.heading, 360)));
}

// The flight is a copy, so the caller's stays at its start, while the rig is changed. The tamper
// runs between takeSample() and feed(): it sees the flight already moved on, but rig.data as the
// sample before left it.
Errors fly(FusionRig& rig, SimulatedFlight flight, const Tamper& tamper = nullptr) {
  Errors errors;
  const double start = rig.now;
  while (!flight.isOver()) {
    const bool isSettled = flight.getSecondsInLeg() >= 10, isTurning = flight.getLeg().bank != 0;
    Raw_Data sample = flight.takeSample();
    if (tamper) tamper(sample, flight);
    const FusionResults& data = rig.feed(sample);
    if (rig.now - start < 10) continue;
    // value() throws if there is no record, so a horizon that vanishes after the first 10 s fails
    // the test.
    Angles found = SimulatedFlight::anglesOf(data.attitude.value().attitude);
    found.heading = data.heading.value().heading;
    keepLargest(errors.anyTime, found, flight.getTruth());
    if (isSettled) keepLargest(isTurning ? errors.turning : errors.straight, found, flight.getTruth());
  }
  return errors;
}

void expectWithin(const Angles& errors, const Angles& limits, double allowance = 0) {
  EXPECT_LE(errors.bank, limits.bank + allowance);
  EXPECT_LE(errors.pitch, limits.pitch + allowance);
  EXPECT_LE(errors.heading, limits.heading + allowance);
}

SimulatedFlight circuit() { return {SimulatedFlight::circuit(), 50, 200}; }
SimulatedFlight cruise(double seconds) { return {{{.seconds = seconds}}, 50, 70}; }
// A leg is seconds, bank and pitch; behind the legs come the speed in m/s and the first heading.
// This aircraft stands with its nose 8 degrees up.
SimulatedFlight standing(double seconds) { return {{{seconds, 0, 8}}, 0, 130}; }

FusionSettings settingsFor(Mode mode, int type) {
  FusionSettings settings;
  settings.estimationMode = mode;
  settings.estimatorType = IRotationEstimationFactory::Type(type);
  return settings;
}

constexpr Angles straightLimits{2, 2, 2}, automaticLimits{2, 2, 4}, cannotKnowATurn{180, 180, 180};
// The limits in turns, indexed by the estimator's type.
constexpr Angles turnLimits[] = {cannotKnowATurn, {4, 6, 4}, {5, 2, 8},  {4, 6, 4}, {2, 2, 4},
                                 {2, 2, 4},       {5, 2, 8}, {10, 4, 3}, {2, 2, 4}, {2, 2, 4}};

struct Way {
  Mode mode;
  int type;  // the estimator's type, which gives the limits
};

// Gives 24 ways: four modes with one fixed type, and two modes with each of the 10 types in
// turnLimits. A new row in that table is tested in both modes without a change here.
std::vector<Way> getAllWays() {
  std::vector<Way> ways{{Mode::AUTOMATIC, 4},
                        {Mode::FIXED_VELOCITY_SET, 7},
                        {Mode::DELTA_ROTATIONS, 4},
                        {Mode::PARTICLE_SET, 8}};
  for (const Mode mode : {Mode::GYRO_AND_ESTIMATOR, Mode::ESTIMATOR_ALONE})
    for (int type = 0; type < std::ssize(turnLimits); ++type) ways.push_back({mode, type});
  return ways;
}

void PrintTo(const Way& way, std::ostream* out) { *out << "mode" << way.mode << "_type" << way.type; }

class EveryWayOfEstimating : public testing::TestWithParam<Way> {};
INSTANTIATE_TEST_SUITE_P(Flight, EveryWayOfEstimating, testing::ValuesIn(getAllWays()));

}  // namespace

TEST_P(EveryWayOfEstimating, HoldsItsLimits) {
  const auto [mode, type] = GetParam();
  FusionRig rig(settingsFor(mode, type));
  const Errors errors = fly(rig, circuit());
  // The estimator alone is granted two degrees more on each angle, in straight flight 4 instead of
  // 2.
  const double allowance = mode == Mode::ESTIMATOR_ALONE ? 2 : 0;
  expectWithin(errors.straight, straightLimits, allowance);
  expectWithin(errors.turning, turnLimits[type], allowance);
  const bool keepsUpInARoll = type == 4 || type >= 8;
  if (mode != Mode::ESTIMATOR_ALONE && keepsUpInARoll) expectWithin(errors.anyTime, {3, 3, 4});
  EXPECT_FALSE(rig.data.qualities[ATTITUDE].hasFailed);
}

TEST(Flight, TheHorizonKeepsUpWhenASteepTurnEndsOrIsReversed) {
  for (const double bankAfter : {0, -60})
    for (const Way way : {Way{Mode::AUTOMATIC, 4}, Way{Mode::GYRO_AND_ESTIMATOR, 8}}) {
      FusionRig rig(settingsFor(way.mode, way.type));
      // The second leg lasts just 10 s, so the roll between the legs is judged by anyTime and not
      // by the settled errors.
      expectWithin(fly(rig, {{{20, 60}, {10, bankAfter}}, 50, 0}).anyTime, {4, 4, 4});
    }
}

TEST(Flight, TheAutomaticModeKnowsAStandingAircraft) {
  FusionRig rig;
  expectWithin(fly(rig, standing(20)).straight, straightLimits);
  EXPECT_EQ(rig.data.qualities[ATTITUDE].warning, ISensor::GOOD);
  EXPECT_EQ(rig.data.message.text, "");
}

TEST(Flight, StartedInATurnTheHorizonIsTrueWithinSeconds) {
  FusionRig rig;
  expectWithin(fly(rig, {{{20, -30}}, 50, 180}).turning, automaticLimits);
  // g tan(30°) / 50 m/s is 6.5 degrees a second; the dial's gyro is banked with the aircraft.
  EXPECT_NEAR(rig.data.turnRate->turnRate, -5.6, 0.2);
  // In a level turn the lift is g / cos 30°, which is 9.81 / 0.866 = 11.3 m/s², and it lies along
  // the negative y axis.
  EXPECT_NEAR(rig.data.acceleration->y, -11.3, 0.1);
}

TEST(Flight, WithTheFixesLostTheTurnsAreStillRight) {
  FusionRig rig;
  const Errors errors = fly(rig, circuit(), [](Raw_Data& sample, const SimulatedFlight&) {
    if (sample.deltaEnd > 32) sample.gpsData = GPS_Data();  // the receiver has lost its satellites
  });
  expectWithin(errors.turning, automaticLimits);
  EXPECT_EQ(rig.data.qualities[ATTITUDE].warning, ISensor::UNRELIABLE);
  EXPECT_EQ(rig.data.qualities[POSITION].warning, ISensor::UNRELIABLE);
  EXPECT_TRUE(rig.data.qualities[POSITION].hasFailed);
  EXPECT_NEAR(rig.data.position->latitude, 47.5, 0.1);
  EXPECT_EQ(rig.data.message.text, "Warning: Bad gps / Low pose accuracy.");
}

TEST(Flight, EstimatorsThatLiveOnFixesNeverFreezeTheHorizon) {
  // &= can only take fixes away; a sample that came without one stays without. deltaEnd counts the
  // seconds of its own flight, so fixes come again at the start of the next.
  const Tamper loseFixes = [](Raw_Data& sample, const auto&) { sample.gpsAvailable &= sample.deltaEnd < 12; };
  for (const int type : {1, 3, 5, 6}) {
    SCOPED_TRACE(type);
    // Fixes end at 12 s and the turn at 16 s, so straight covers the time from 26 s to 28 s. An
    // error below 8 degrees there shows that the horizon did not stay at the 30 of the turn.
    FusionRig withGyro(settingsFor(Mode::GYRO_AND_ESTIMATOR, type));
    // Only the gyro notices the end of the turn, and it is trusted only for a while.
    EXPECT_LT(fly(withGyro, {{{16, 30}, {.seconds = 12}}, 50, 0}, loseFixes).straight.bank, 8);
    FusionRig alone(settingsFor(Mode::ESTIMATOR_ALONE, type));
    for (SimulatedFlight flight = cruise(50); !flight.isOver();) {
      Raw_Data sample = flight.takeSample();
      loseFixes(sample, flight);
      alone.feed(sample);
      // Cleared after the other rig was fed: that one gets fixes for the first 12 s of this
      // flight, this one gets none in it.
      sample.gpsAvailable = false;
      withGyro.feed(sample);
    }
    EXPECT_FALSE(withGyro.data.attitude || alone.data.attitude);
  }
}

TEST(Flight, ATurnFlownWithoutFixesIsNoAccelerationWhenTheyAreBack) {
  FusionRig rig;
  // Fixes are missing from 5 s to 33 s. At 6.5 degrees a second the track turns by about 180 in
  // that time, so a velocity averaged over the gap would come out near zero instead of 50 m/s,
  // which is 97 knots.
  fly(rig, {{{40, 30}}, 50, 0}, [&](Raw_Data& sample, const SimulatedFlight&) {
    const double time = sample.deltaEnd;
    sample.gpsAvailable &= time < 5 || time > 33;
    if (time < 33.3) return;
    ASSERT_NEAR(rig.data.gps->groundSpeedKnots, 97, 2) << time;
    if (time < 33.5) {
      ASSERT_FALSE(rig.data.verticalSpeed);
    }
  });
}

TEST(Flight, ATurnFlownWithoutFixesLeavesTheCompassRightWhenTheyAreBack) {
  for (const int type : {4, 8}) {
    FusionRig rig(settingsFor(Mode::GYRO_AND_ESTIMATOR, type));
    // 30 s of that turn are nearly 180 degrees. The receiver sends a fix each second.
    const Errors errors = fly(rig, {{{15}, {30, 30}, {15}}, 50, 0}, [](Raw_Data& sample, const auto&) {
      // The turn lasts from 15 s to 45 s and fixes come back 2 s after it, so no fix shows any
      // part of it.
      const bool isSent = sample.deltaEnd < 15 || sample.deltaEnd > 47;
      sample.gpsAvailable &= isSent && sample.gpsData.milliseconds == 0;
    });
    EXPECT_LT(errors.anyTime.heading, 5);
  }
}

TEST(Flight, ATurnFlownBeforeALongGapIsNoBankAfterIt) {
  for (const int type : {1, 3, 5, 6}) {
    SCOPED_TRACE(type);
    FusionRig rig(settingsFor(Mode::GYRO_AND_ESTIMATOR, type));
    double largestBank = 0;
    for (SimulatedFlight flight({{35, 30}, {80}}, 50, 0); !flight.isOver();) {
      Raw_Data sample = flight.takeSample();
      sample.gpsAvailable &= sample.deltaEnd < 30 || sample.deltaEnd > 100;
      const FusionResults& data = rig.feed(sample);
      if (sample.deltaEnd < 100 || !data.attitude) continue;
      largestBank = std::max(largestBank, std::abs(SimulatedFlight::anglesOf(data.attitude->attitude).bank));
    }
    EXPECT_LT(largestBank, 3);
    // Samples without an attitude are passed over above, so this makes sure that the small bank
    // was not reached by showing no horizon.
    EXPECT_TRUE(rig.data.attitude);
  }
}

TEST(Flight, BrakingEndsWhereTheReceiverHoldsItsPosition) {
  FusionRig rig(settingsFor(Mode::DELTA_ROTATIONS, 4));
  const Errors errors =
      fly(rig, {{{.seconds = 8}, {.seconds = 15}}, 0, 0}, [](Raw_Data& sample, const auto&) {
        // The aircraft seems to come from the south at 1.5 m/s, about 3 knots: with 3 s left to
        // the stop it is put 4.5 m back, and from 4 s on it stands. A degree of latitude has
        // 111195 m.
        const double secondsToStop = std::max(0.0, 4 - sample.deltaEnd);
        sample.gpsAvailable &= sample.gpsData.milliseconds == 0;
        sample.gpsData.groundTrack = 0;
        sample.gpsData.groundSpeedKnots = sample.deltaEnd < 4.5 ? 3 : 0;
        sample.gpsData.latitude -= 1.5 * secondsToStop / 111195;
      });
  EXPECT_LT(errors.straight.pitch, 1);
}

TEST(Flight, FixesOnceASecondAreEnough) {
  for (const Way way : {Way{Mode::AUTOMATIC, 4}, Way{Mode::GYRO_AND_ESTIMATOR, 9}}) {
    FusionRig rig(settingsFor(way.mode, way.type));
    int late = 0;
    const Errors errors = fly(rig, {{{.seconds = 5}, {20, 30}}, 50, 0}, [&](Raw_Data& sample, const auto&) {
      if (rig.data.gps) {
        EXPECT_FALSE(rig.data.qualities[POSITION].hasFailed);
      }
      sample.gpsAvailable = sample.gpsAvailable && sample.gpsData.milliseconds == 0;
      if (sample.gpsAvailable && ++late % 2) rig.wait(0.01);
    });
    // 12 degrees of heading are a little less than two seconds of this turn at 6.5 degrees a
    // second.
    expectWithin(errors.turning, {2, 2, 12});
  }
}

TEST(Flight, AGyroBiasIsLearntAtRest) {
  SimulatedFlight parked = standing(40);
  parked.errors = {.gyroNoise = 0.03, .gyroBias = 0.5, .accNoise = 0.02, .accBias = -0.1, .speedNoise = 0.05};
  // The sensors are mounted turned, yet the same bias is expected on all three axes: it is kept in
  // the sensors' own axes, and as what has to be added, so 0.5 too much becomes -0.5.
  FusionRig rig({}, {{}, {.pitch = 10, .yaw = 90}, {}});
  fly(rig, parked);
  const SensorBias& bias = rig.worker.getKeeper().getBias();
  EXPECT_TRUE((bias.gyro * degreesPerRadian).equals({-0.5, -0.5, -0.5}, 0.01));
  EXPECT_NEAR(bias.accelerationLength, -0.114, 0.01);  // 0.1 (cos 8° + sin 8°) too long
}

TEST(Flight, AGyroBiasIsLearntAtRestOnABusyComputer) {
  std::minstd_rand random;
  std::exponential_distribution<double> passesPerSecond(150);
  SimulatedFlight parked = standing(40);
  parked.errors = {.gyroNoise = 0.03, .gyroBias = 0.5, .accNoise = 0.02, .accBias = 0, .speedNoise = 0.05};
  FusionRig rig;
  // The passes come as they can: many find no new sample, others find several.
  for (double measured = rig.now; !parked.isOver(); rig.worker.runPass(rig.now)) {
    // Each draw is a wait between passes, 1/150 s on average but now and then several times that.
    // The default seed makes every run draw the same.
    rig.now += passesPerSecond(random);
    for (; measured < rig.now && !parked.isOver(); measured += parked.step)
      rig.samples.push_back(parked.takeSample());
  }
  const Vector3 bias = rig.worker.getKeeper().getBias().gyro * degreesPerRadian;
  EXPECT_TRUE(bias.equals({-0.5, -0.5, -0.5}, 0.01));
}

TEST(Flight, CirclingTeachesTheGyroNoFalseBias) {
  FusionRig rig;
  // A 45 degree turn at 25 m/s is about 22.5 degrees a second, so 3 % too much looks like a bias
  // of 0.67. Had ten minutes taught it, the horizon would drift in the straight minute that
  // follows.
  const Errors errors = fly(rig, {{{600, 45}, {.seconds = 60}}, 25, 0}, [](Raw_Data& sample, const auto&) {
    sample.gyro *= 1.03;  // as many a gyro reads
  });
  expectWithin(errors.straight, {1.5, 1.5, 2});
}

TEST(Flight, AGyroThatWarmsUpAfterItsCalibrationIsFollowed) {
  FusionRig rig;
  rig.worker.getKeeper().setBias({}, rig.now);
  SimulatedFlight flight = cruise(600);
  flight.errors.gyroBias = 0;
  fly(rig, flight, [](Raw_Data& sample, const SimulatedFlight&) {
    const double warmth = std::min(sample.deltaEnd / 60, 1.0);
    sample.gyro += Vector3(0.75, 0.75, -0.75) * (warmth / degreesPerRadian);
  });
  const Angles shown = SimulatedFlight::anglesOf(rig.data.attitude.value().attitude);
  EXPECT_LT(std::hypot(shown.bank, shown.pitch), 3);
}

TEST(Flight, WithoutFixesATurnIsNoGyroBias) {
  // With 0 no fix comes at all; with 5 the last ones say that the aircraft stands, though it
  // turns. A steady turn has a steady rate and load, much like rest with a biased gyro, and
  // nothing may be learnt from it.
  for (const double secondsStanding : {0, 5}) {
    SimulatedFlight flight({{200, 20}}, 50, 0);
    flight.errors = {.gyroNoise = 0.03, .gyroBias = 0, .accNoise = 0.02, .accBias = 0};
    FusionRig rig;
    fly(rig, flight, [&](Raw_Data& sample, const auto&) {
      sample.gpsData.groundSpeedKnots = 0;
      sample.gpsAvailable &= sample.deltaEnd < secondsStanding;
    });
    EXPECT_EQ(rig.worker.getKeeper().getBias().gyro.getLength(), 0);
  }
}

TEST(Flight, AGyroBiasShrinksInFlight) {
  SimulatedFlight flight = cruise(100);
  // One correction takes off 0.5 × 0.5 × 0.4 = 0.1, and 100 s hold just one full minute. The
  // expected sign is negative since the bias is stored as what is added.
  flight.errors.gyroBias = 0.5;
  FusionRig rig;
  fly(rig, flight);
  // A minute's measurement counts half, and 0.4 of that is corrected.
  EXPECT_TRUE((rig.worker.getKeeper().getBias().gyro * degreesPerRadian).equals({-0.1, -0.1, -0.1}, 0.02));
}

TEST(Flight, ANoisyMagnetometerKeepsTheHeadingWithoutFixes) {
  std::minstd_rand random;
  std::normal_distribution<double> noise(0, 1);
  FusionRig rig;
  const Errors errors =
      fly(rig, {{{15}, {30, 0, 5}, {30}}, 50, 60}, [&](Raw_Data& sample, const SimulatedFlight&) {
        sample.mag += Vector3(noise(random), noise(random), noise(random));
        sample.gpsAvailable &= sample.deltaEnd < 40;
      });
  EXPECT_LT(errors.anyTime.heading, 5);
}

TEST(Flight, AMagneticOffsetIsFoundAndKnownAtTheNextStart) {
  std::minstd_rand random;
  std::normal_distribution<double> noise(0, 0.2);
  const Tamper addIron = [&](Raw_Data& sample, const SimulatedFlight&) {
    sample.mag += Vector3(25 + noise(random), -12 + noise(random), -30 + noise(random));
  };
  FusionRig first;
  // Shows first that the iron spoils the heading of a rig that doesn't know it; otherwise the last
  // check would prove nothing.
  EXPECT_GT(fly(first, standing(11), addIron).straight.heading, 20);
  fly(first, circuit(), addIron);

  FusionRig second({}, {{}, {}, first.worker.getKeeper().getMagSamples()});
  EXPECT_LT(fly(second, standing(15), addIron).straight.heading, 3);
}

TEST(Flight, AJumpingFixIsNeverPublished) {
  FusionRig rig;
  fly(rig, cruise(30), [&](Raw_Data& sample, const SimulatedFlight& flight) {
    const double time = sample.deltaEnd;
    if ((time > 10 && time < 10.3) || (time > 20 && time < 23)) sample.gpsData.latitude += 0.02;
    // During a jump the position may be given up, but while it counts as valid it must be the true
    // one within 30 m.
    if (time < 5 || rig.data.qualities[POSITION].hasFailed) return;
    const ChartPosition shown{rig.data.position->longitude, rig.data.position->latitude};
    ASSERT_LT(calcDistance(shown, {flight.getLongitude(), flight.getLatitude()}), 30) << time;
  });
  EXPECT_EQ(rig.data.qualities[POSITION].warning, ISensor::GOOD);
}

TEST(Flight, ThePositionIsReckonedOnAndThenGivenUp) {
  FusionRig rig;
  // Climbs due north, so the longitude stays: 50 sin 5° is 4.36 m/s upwards and 50 cos 5° is 49.8
  // m/s over ground, or 96.8 knots.
  fly(rig, {{{15, 0, 5}}, 50, 0});
  const GPS_Data last = *rig.data.gps;
  EXPECT_NEAR(last.longitude, -3.25, 1e-6);
  EXPECT_NEAR(rig.data.verticalSpeed->verticalSpeedMetresPerSecond, 4.36, 0.05);
  EXPECT_NEAR(rig.data.groundSpeed->groundSpeedKnots, 96.8, 0.3);

  rig.wait(2.4);
  EXPECT_FALSE(rig.data.qualities[POSITION].hasFailed);
  EXPECT_NEAR((rig.data.position->latitude - last.latitude) * 111195, 119.5, 1);
  EXPECT_NEAR(rig.data.altitude->altitudeMetres - last.altitudeMetres, 10.5, 0.3);
  EXPECT_EQ(rig.data.gps->timeStamp, 10 * 3600000 + 17400u);
  EXPECT_EQ(rig.data.gps->seconds, 17);
  // This is 2.6 s after the last sample: the limit lies between that and the 2.4 s above.
  EXPECT_TRUE(rig.wait(0.2).qualities[POSITION].hasFailed);
}

TEST(Flight, WhatNoSensorTellsHasNoRecord) {
  FusionRig rig;
  for (const auto type : {GPS, POSITION, ALTITUDE, GROUND_SPEED, VERTICAL_SPEED, ATTITUDE, HEADING,
                          ACCELERATION, TURN_RATE, INSIDE_PRESSURE})
    EXPECT_EQ(rig.wait(0.1).get(type), nullptr) << type;

  fly(rig, cruise(11), [](Raw_Data& sample, const auto&) { sample.gyroAvailable = sample.deltaEnd < 5; });
  EXPECT_EQ(rig.data.qualities[ATTITUDE].warning, ISensor::UNRELIABLE);
  EXPECT_EQ(rig.data.qualities[TURN_RATE].warning, ISensor::WRONG);

  EXPECT_TRUE(rig.wait(1.9).attitude);
  for (const auto type : {ATTITUDE, HEADING, ACCELERATION}) {
    EXPECT_EQ(rig.wait(0.2).get(type), nullptr) << type;
    EXPECT_EQ(rig.data.qualities[type].warning, ISensor::WRONG);
  }
}

TEST(Flight, WithFixesAloneTheTrackIsTheHeadingAndTheAttitudeHasFailed) {
  FusionSettings settings;
  settings.ahrsEnabled = false;
  FusionRig rig(settings);
  SimulatedFlight flight({{5, 30}}, 50, 350);
  while (!flight.isOver()) rig.feed(flight.takeSample());
  EXPECT_TRUE(rig.data.qualities[ATTITUDE].hasFailed);
  EXPECT_NEAR(rig.data.heading->heading, 21, 1);
  // The rate of the track itself, 6.5, and not the 5.6 that a gyro banked with the aircraft would
  // read.
  EXPECT_NEAR(rig.data.turnRate->turnRate, 6.5, 0.5);
  EXPECT_FALSE(rig.data.qualities[HEADING].hasFailed || rig.data.qualities[TURN_RATE].hasFailed);
}

TEST(Flight, BrokenNumbersAndWildSettingsLeaveTheHorizonWhole) {
  FusionSettings settings;
  settings.errorKeptPerSecond = -3;
  settings.accSmoothing = settings.autoCalibRecoveryTime = 0;
  FusionRig rig(settings);
  const double broken[] = {NAN, INFINITY, -1e300};
  int count = 0;
  const Errors errors = fly(rig, cruise(15), [&](Raw_Data& sample, const auto&) {
    double* const fields[] = {&sample.acc.X,    &sample.gyro.Y,           &sample.mag.Z,
                              &sample.deltaEnd, &sample.gpsData.latitude, &sample.gpsData.groundSpeedKnots};
    // Every seventh sample gets one broken number. The field changes each time and the value after
    // all six fields, so 126 samples go through all 18 pairs: the 49th puts INFINITY into gyro.Y.
    if (++count % 7 == 0) *fields[count / 7 % 6] = broken[count / 42 % 3];
  });
  expectWithin(errors.straight, straightLimits);
}
