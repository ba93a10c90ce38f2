/*
 * Steers the gyro's attitude towards the references and keeps the sensors calibrated. `update`
 * feeds the magnetometer fit, looks for rest and lets `correct` fuse the references into the
 * attitude, which goes back to the source and shows in later readings. `alignedSince` ties the
 * passes together: while it is empty, no attitude is returned and the next correction starts an
 * alignment.
 */
#include "ahrs/fusion/worker/AttitudeKeeper.h"

#include <sstream>

#include "ahrs/fusion/gnss/WorkerGPSStage.h"
#include "ahrs/fusion/sources/RawSources.h"
#include "ahrs/fusion/worker/RotationEstimators.h"
#include "core/Logger.h"

static std::string describe(const Vector3& vector) {
  std::ostringstream text;
  text << vector.X << ", " << vector.Y << ", " << vector.Z;
  return text.str();
}

// False without a usable fix: to the sensors, a smooth turn feels like standing.
static bool isStanding(const WorkerGPSStage& gnss) {
  constexpr double restingKnots = 1;
  return gnss.isUsable() && gnss.getGroundSpeed() < restingKnots;
}

static bool isManoeuvring(const Matrix3x3& attitude, const WorkerGPSStage& gnss) {
  // The up vector's Y is the cosine of the tilt, so a smaller value means a larger tilt.
  constexpr double cosOfLeastTilt = 0.97815;  // 12 degrees
  constexpr double flyingKnots = 30;
  return attitude.getUpVector().Y < cosOfLeastTilt && gnss.isUsable() && gnss.getGroundSpeed() >= flyingKnots;
}

// The fixes tell it: a gyro with a large bias may show a steep bank in straight flight.
static bool isTurning(const WorkerGPSStage& gnss) {
  constexpr double tanOfLeastBank = 0.2126;  // 12 degrees
  const double speed = gnss.getGroundSpeed() * units::metresPerSecondPerKnot;
  // In a level turn the sideways acceleration is gravity times the tangent of the bank. At 100
  // knots, 3 degrees per second give 51.4 * 3 / 57.3 = 2.7 m/s², which is over the limit of 2.1.
  return std::abs(speed * gnss.getTrackRate() / degreesPerRadian) > units::gravity * tanOfLeastBank;
}

AttitudeKeeper::AttitudeKeeper(IRawSource& source, const FusionSettings& settings,
                               const SensorCalibration& calibration, double now)
    : source(source), fusion(settings, now), convergenceFactor(now), magnetometer(calibration.magSamples) {
  source.setMagCalibration(magnetometer.getOffset());
  setInstallation(calibration.installation.toMatrix(), now);
  changeBias(calibration.bias, now);
}

// ---- the attitude ----

std::optional<Matrix3x3> AttitudeKeeper::update(const RawReadings& readings, const Estimate& estimate,
                                                const Vector3& jerk, const WorkerGPSStage& gnss, double now) {
  // Comes before the early return, so the fit goes on without the other sensors. It takes
  // uncalibrated readings, or its own offset would come back to it.
  if (readings.uncalibratedMag) {
    magnetometer.add(*readings.uncalibratedMag);
    source.setMagCalibration(magnetometer.getOffset());
  }
  if (!readings.acc || !readings.gyro || !readings.gyroAttitude) {
    alignedSince.reset();
    return {};
  }
  calibrateAtRest(readings.sums, isStanding(gnss), now);
  constexpr double longestCoasting = 60;  // seconds, in which a usual gyro drifts by some degrees
  if (now - lastCorrection > longestCoasting) alignedSince.reset();
  // What is read in this pass has only seen the corrections of earlier ones.
  const std::optional<Matrix3x3> attitude = alignedSince ? readings.gyroAttitude : std::nullopt;
  const double factor = convergenceFactor.update(jerk, isManoeuvring(*readings.gyroAttitude, gnss), now);
  if (isTurning(gnss)) fusion.leaveOutTurn(now);
  correct(*readings.gyroAttitude, estimate, factor, now);
  if (!gnss.isUsable())
    fusion.resetDrift(now);  // the references may miss a turn, for which the gyro can't help
  else if (estimate.canCalibrateGyro)
    calibrateInFlight(now);
  // Chosen before `correct` ran, so the pass that aligns the gyro still returns nothing.
  return attitude;
}

void AttitudeKeeper::correct(const Matrix3x3& attitude, const Estimate& estimate, double factor, double now) {
  // A gyro starts from nowhere: until the first fixes are in, it takes the references as they are.
  constexpr double alignmentTime = 3;
  const bool isAligning = !alignedSince || now - *alignedSince < alignmentTime;
  // The share of the error that is left after a second. With 0.9 kept and a factor of 0.5 it is 1
  // - 0.1 * 0.5 = 0.95; a factor of 0 gives 1, which keeps the whole error, and aligning keeps
  // none.
  const double base = isAligning ? 0 : 1 - (1 - estimate.errorKeptPerSecond) * factor;

  std::vector<GyroFusion::Pull> pulls;
  for (const Matrix3x3& reference : estimate.references) pulls.push_back({reference, base});
  const auto fused = fusion.fuseAll(now, attitude, pulls, {estimate.type, estimate.axisReliability});
  // `lastCorrection` stays as it was, so the time of coasting runs on.
  if (!fused) return;
  source.setGyroAttitude(*fused);
  lastCorrection = now;
  if (!alignedSince) alignedSince = now;
}

// ---- the calibration ----

void AttitudeKeeper::setInstallation(const Matrix3x3& installation, double now) {
  source.setCalibrationMatrix(installation);
  fusion.setCalibrationMatrix(installation);
  convergenceFactor.suspend(now);
}

void AttitudeKeeper::setBias(const SensorBias& measured, double now) {
  changeBias(measured, now);
  fusion.OnManuallyCalibrated(now, std::nullopt);
}

void AttitudeKeeper::calibrateAtRest(const ReadingSums& sums, bool isStanding, double now) {
  if (fusion.detectRest(sums, isStanding, now) != RestDetector::NEW_AVERAGE) return;
  const SensorBias& found = fusion.getRestBias();
  // The log needs the old bias, so it comes before the change.
  writeLog("Rest calib offset: " + describe(found.gyro - bias.gyro) + "\n", Logger::CONSOLE);
  changeBias(found, now);
  fusion.OnManuallyCalibrated(std::nullopt, now);
}

void AttitudeKeeper::calibrateInFlight(double now) {
  constexpr double leastSeconds = 60, largestChangeDegrees = 0.1;
  const std::optional<Vector3> lacking = fusion.checkGyroOffset(now, leastSeconds, largestChangeDegrees);
  if (!lacking) return;
  // Added to the bias, whereas a rest replaces it. This goes without `changeBias`, so it calls
  // neither `resetDrift` nor `suspend`.
  bias.gyro += *lacking;
  source.setCalibrationBias(bias.gyro, bias.accelerationLength);
  writeLog("autocalib: offset: " + describe(*lacking * degreesPerRadian) +
           " new calib: " + describe(bias.gyro * degreesPerRadian) + "\n");
}

// For a bias that replaces the old one: drift gathered with the old bias says nothing of the new,
// so it is dropped.
void AttitudeKeeper::changeBias(const SensorBias& newBias, double now) {
  bias = newBias;
  source.setCalibrationBias(bias.gyro, bias.accelerationLength);
  fusion.resetDrift(now);
  convergenceFactor.suspend(now);
}
