/*
 * Checks single parts of the fusion with times, vectors and matrices given by hand instead of a
 * flight. Where a part depends on time, the call carries it, so hours pass in one step and the
 * order of the calls is part of the test: what one call leaves behind is the start of the next.
 * banked() and bankOf() turn degrees into an attitude and back.
 */
#include <gtest/gtest.h>

#include "ahrs/fusion/sources/ForwardedRawDataSource.h"
#include "ahrs/fusion/worker/FusionWorker.h"
#include "support/SimulatedFlight.h"

using Pull = GyroFusion::Pull;
using enum IRotationEstimationFactory::Type;

static double bankOf(const Matrix3x3& attitude) { return SimulatedFlight::anglesOf(attitude).bank; }
static Matrix3x3 banked(double degrees) { return createRollMatrix(-degrees / degreesPerRadian); }

// fuse2() starts at the 5.1 degrees of the first fuse(), 3.1 away from one reference and 24.9 from
// the other, so the near one counts almost alone: (0.70 × 2 + 0.0029 × 30) / 0.7029 = 2.12.
TEST(GyroFusion, PullsByTimeAndBelievesTheReferenceThatAgrees) {
  const GyroFusion::Origin origin{DELTA, {1, 1, 1}};
  GyroFusion fusion({}, 0);
  // 0.7 is the share of the error kept each second: after 2 s 0.49 of the 10 degrees is left, so
  // 5.1 are reached.
  EXPECT_NEAR(bankOf(*fusion.fuse(2, {}, Pull{banked(10), 0.7}, origin)), 5.1, 0.01);
  EXPECT_FALSE(fusion.fuse(2.01, {}, Pull{banked(10), 0.7}, origin));
  // The two attitudes have the weights 0.70 and 0.0029.
  EXPECT_NEAR(bankOf(*fusion.fuse2(3, {}, Pull{banked(2), 0}, Pull{banked(30), 0}, origin)), 2.12, 0.02);
  EXPECT_FALSE(fusion.fuseAll(4, {}, {}, origin));
  EXPECT_FALSE(fusion.fuse(5, {}, Pull{banked(NAN), 0.7}, origin));
}

TEST(GyroFusion, ACalibrationByHandIsTrustedOverDriftAndRest) {
  const auto learn = [](std::optional<double> byHand) {
    GyroFusion fusion({}, 20000);
    fusion.OnManuallyCalibrated(byHand, std::nullopt);
    for (int second = 20001; second <= 20200; ++second)
      fusion.fuse(second, {}, Pull{createYawMatrix(0.001), 0}, {DELTA, {1, 0.5, 1}});
    return fusion.checkGyroOffset(20200, 60, 0.1).value().Y;
  };
  EXPECT_NEAR(learn(std::nullopt), 0.001 * 0.5 * 0.4, 1e-7);
  // At 20200 s this calibration is 18000 s, five hours, old, and still cuts what is learnt to a
  // hundredth.
  EXPECT_NEAR(learn(2200), 0.001 * 0.5 * 0.4 / 100, 1e-8);

  GyroFusion fusion({}, 100);
  ReadingSums sums;
  const auto countAverages = [&](double from, bool isStanding) {
    int count = 0;
    for (int i = 0; i < 350; ++i) {
      sums.addRate({}, 0.1);
      sums.addAcceleration({0, -9.71, 0});
      count += fusion.detectRest(sums, isStanding, from + i * 0.1) == RestDetector::NEW_AVERAGE;
    }
    return count;
  };
  EXPECT_EQ(countAverages(100, false), 0);
  EXPECT_EQ(countAverages(135, true), 3);
  EXPECT_NEAR(fusion.getRestBias().accelerationLength, 0.1, 1e-9);
  fusion.OnManuallyCalibrated(170, std::nullopt);
  EXPECT_EQ(countAverages(170, true), 0);
}

TEST(ConvergenceFactor, GustsLoosenThePullButNotForEverAndNotInATurn) {
  const Vector3 gust(0.8, 5, 0.8), calm(0.2, 5, 0.2);
  ConvergenceFactor factor(0);
  EXPECT_EQ(factor.update(calm, false, 1), 1);
  EXPECT_EQ(factor.update(gust, false, 2), 0);
  // The zero from the gust at 2 s still holds after 1.9 s and has ended at 4.1 s.
  EXPECT_EQ(factor.update(calm, true, 3.9), 0);
  EXPECT_EQ(factor.update(gust, false, 4.1), 1);
  double last = 0;
  for (int second = 7; second < 60; ++second) last = factor.update(gust, false, second);
  EXPECT_EQ(last, 0.5);
}

TEST(ReferenceState, FollowsTheFixes) {
  using enum ReferenceState::State;
  // Each row goes on from the state the last one left. A slow state is kept for 19998 s without a
  // fix; a moving one is still remembered 17999 s after its last fix and given up at 18001 s.
  const struct {
    bool isUsable, isSlow;
    double time;
    ReferenceState::State expected;
  } steps[] = {{false, true, 1, UNKNOWN},
               {true, true, 2, SLOW},
               {false, true, 20000, SLOW},
               {true, false, 20001, MOVING},
               {false, false, 38000, LOST_WHILE_MOVING},
               {false, false, 38002, UNKNOWN}};
  ReferenceState state;
  for (const auto& step : steps)
    EXPECT_EQ(state.update(step.isUsable, step.isSlow, step.time), step.expected) << step.time;
}

TEST(RotationEstimators, WhatAnEstimatorRefusesIsNoReference) {
  for (const auto type : {GPS_ACC_NO_BLUR, GPS_ACC_LOW_DEVIATION}) {
    FusionSettings settings;
    settings.estimationMode = FusionSettings::GYRO_AND_ESTIMATOR;
    settings.estimatorType = type;
    RotationEstimators estimators(createRotationEstimationFactories(), settings);
    for (const auto& estimator : estimators)
      estimator->setAverageLift({3, 0.01, 0}, {1, 2});  // falling freely
    const Estimate estimate = estimators.estimate(ReferenceState::MOVING, ISensor::GOOD, false);
    EXPECT_TRUE(estimate.references.empty());
    EXPECT_FALSE(estimate.bestGuess);
  }
}

TEST(AttitudeMath, EveryDirectionOfGravityGivesARotation) {
  for (const Vector3& gravity :
       {Vector3(0, -2, 0), {0, 1, 0}, {1, 0, 0}, {0, 0, 1}, {0, 0, -1}, {3, -4, 5}}) {
    const Matrix3x3 tilt = attitudeOfGravity(gravity);
    EXPECT_TRUE((tilt * directionOf(gravity)).equals({0, -1, 0}, 1e-9));
    // A determinant of 1 rules out a mirrored matrix, which could pass the check above.
    EXPECT_NEAR(tilt.getRow(0).dotProduct(tilt.getRow(1).crossProduct(tilt.getRow(2))), 1, 1e-9);
  }
}

TEST(MagnetometerFit, OnlyTurningToAllSidesTellsTheIronInAnyUnit) {
  const Vector3 field(0, -44, -20), iron(7, -8, 9);
  for (const double unit : {1.0, 10.0, 0.01, 1e-6}) {  // microtesla, milligauss, gauss, tesla
    SCOPED_TRACE(unit);
    std::minstd_rand random;
    std::normal_distribution<double> noise(0, 1);
    MagnetometerFit fit({});
    const auto measure = [&](const Vector3& reading) {
      fit.add((iron + reading + Vector3(noise(random), noise(random), noise(random))) * unit);
    };
    // Tilting by about 17 degrees and then circling nearly five times is not turning to all sides,
    // so the offset has to stay exactly zero.
    for (int i = 0; i < 3000; ++i) measure(createPitchMatrix(i * 1e-4) * field);
    for (int i = 0; i < 3000; ++i) measure(createYawMatrix(i * 0.01) * field);
    EXPECT_EQ(fit.getOffset().getLength(), 0);

    for (int i = 0; i < 600; ++i)
      measure(createPitchMatrix(i * 0.37) * createYawMatrix(i * 0.11) * field * (i % 10 == 0 ? 1.5 : 1));
    // The offset is what has to be added, hence minus the iron; dividing by the unit gives one
    // limit for all four units.
    EXPECT_LT(fit.getOffset().getDistanceFrom(-iron * unit) / unit, 1.5);
    EXPECT_EQ(fit.getSamples().size(), 100u);
  }
}

TEST(ForwardedRawDataSource, HandsEachRotationOutOnce) {
  ForwardedRawDataSource source(10);
  Raw_Data record;
  record.gyro = {0, 0, -10 / degreesPerRadian};
  record.gyroAvailable = true;
  source.setData(record, 11);
  source.setData(record, 13);
  EXPECT_FALSE(source.getAcc());
  // 10 degrees a second over 1 s and then 2 s, counted from the 10 given to the constructor, make
  // 30; taking them empties the sum.
  EXPECT_NEAR(bankOf(source.takeIncrement()->rotation), 30, 1e-6);
  EXPECT_NEAR(bankOf(source.takeIncrement()->rotation), 0, 1e-6);
}
