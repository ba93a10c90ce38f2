/*
 * Flies a list of legs in steps of 10 ms and works out what the sensors would measure in each. A
 * sample first moves the aircraft on, then derives the turn rates and accelerations from the
 * change of its angles, and adds noise and bias. The random numbers start from a fixed seed, so
 * the same calls give the same flight again. No sample may be taken once the flight is over,
 * because there is no leg left to read.
 */
#include "support/SimulatedFlight.h"

#include <algorithm>
#include <cmath>
#include <numbers>

static constexpr double g = 9.81, radian = 180 / std::numbers::pi, metresPerDegree = 111195;

static double sinOf(double degrees) { return std::sin(degrees / radian); }
static double cosOf(double degrees) { return std::cos(degrees / radian); }

std::vector<SimulatedFlight::Leg> SimulatedFlight::circuit() {
  // The short level leg lasts just as long as a change of attitude, so the left turn starts with
  // level wings.
  return {{.seconds = 15}, {.seconds = 15, .pitch = 5}, {.seconds = 5}, {30, 30}, {.seconds = 3}, {30, -30}};
}

SimulatedFlight::Angles SimulatedFlight::anglesOf(const Matrix3x3& m) {
  // The matrix has the aircraft's right, up and forward axes as columns, and east, up and north as
  // rows. The heading comes out between -180 and 180 degrees.
  return {std::atan2(-m(1, 0), m(1, 1)) * radian, std::asin(m(1, 2)) * radian,
          std::atan2(m(0, 2), m(2, 2)) * radian};
}

// There must be at least one leg. The flight starts in that leg's attitude, without a change.
// `this->` is needed because the parameter of the same name has been moved from.
SimulatedFlight::SimulatedFlight(std::vector<Leg> legs, double metresPerSecond, double heading)
    : legs(std::move(legs)),
      speed(metresPerSecond),
      angles{this->legs[0].bank, this->legs[0].pitch, heading},
      atLegStart(angles) {}

// Flies one step, and gives how fast the three angles change.
SimulatedFlight::Angles SimulatedFlight::fly() {
  constexpr double secondsOfChange = 3;
  ++steps, ++stepsInLeg;
  // Half a cosine wave from 0 to 1, so that the rates begin and end at zero: after 1.5 of the 3
  // seconds the share is (1 - cos 90°) / 2 = 0.5.
  const double share = (1 - cosOf(180 * std::min(getSecondsInLeg() / secondsOfChange, 1.0))) / 2;
  const Angles before = angles;
  angles.bank = std::lerp(atLegStart.bank, getLeg().bank, share);
  angles.pitch = std::lerp(atLegStart.pitch, getLeg().pitch, share);
  // The rate of a coordinated turn is g * tan(bank) / speed: at 60 m/s and 30 degrees of bank
  // about 5.4 degrees per second. The heading isn't wrapped at 360, so the rate below never jumps.
  // An aircraft at rest doesn't turn.
  if (speed > 0) angles.heading += g / speed * sinOf(angles.bank) / cosOf(angles.bank) * radian * step;

  const double way = speed * cosOf(angles.pitch) * step;
  latitude += (way * cosOf(angles.heading) + wind.north * step) / metresPerDegree;
  longitude += (way * sinOf(angles.heading) + wind.east * step) / metresPerDegree / cosOf(latitude);
  altitude += speed * sinOf(angles.pitch) * step;

  // This comes last, because the lines above still need the old leg.
  if (getSecondsInLeg() >= getLeg().seconds) ++leg, stepsInLeg = 0, atLegStart = angles;
  return {(angles.bank - before.bank) / step, (angles.pitch - before.pitch) / step,
          (angles.heading - before.heading) / step};
}

Raw_Data SimulatedFlight::takeSample() {
  const Angles rate = fly();
  const auto [bank, pitch, heading] = angles;
  // The rates of turn about the forward, right and downward axes.
  const double p = (rate.bank - rate.heading * sinOf(pitch)) / radian;
  const double q = (rate.pitch * cosOf(bank) + rate.heading * cosOf(pitch) * sinOf(bank)) / radian;
  const double r = (rate.heading * cosOf(pitch) * cosOf(bank) - rate.pitch * sinOf(bank)) / radian;
  // The acceleration in the direction in which a plumb line points.
  const double forward = -g * sinOf(pitch);
  // In a steady turn the two terms cancel, which keeps the ball in the middle: with 30 degrees of
  // bank and level pitch, both are 4.905 m/s².
  const double right = g * cosOf(pitch) * sinOf(bank) - speed * r;
  const double down = g * cosOf(pitch) * cosOf(bank) + speed * q;

  Raw_Data sample;
  sample.acc = measure({right, -down, forward}, errors.accNoise, errors.accBias);
  // The program's axes are left-handed, and so is the sense of rotation, hence the signs. The
  // errors are given in degrees, the rates in radians.
  sample.gyro = measure({-q, r, -p}, errors.gyroNoise / radian, errors.gyroBias / radian);
  sample.mag = getMagneticField();
  sample.accAvailable = sample.gyroAvailable = sample.magAvailable = true;
  sample.deltaStart = (steps - 1) * step;
  sample.deltaEnd = steps * step;
  // With 100 samples a second this gives five fixes a second, the first after 0.2 s.
  sample.gpsAvailable = steps % samplesPerFix == 0;
  if (sample.gpsAvailable) sample.gpsData = getFix();
  return sample;
}

Raw_Data::Vector SimulatedFlight::measure(Raw_Data::Vector truth, double noise, double bias) {
  for (double* axis : {&truth.X, &truth.Y, &truth.Z}) *axis += bias + noise * normal(random);
  return truth;
}

// The earth's magnetic field in microtesla, as in central Europe, but pointing south.
Raw_Data::Vector SimulatedFlight::getMagneticField() const {
  constexpr double north = -20, down = -44;
  const auto [bank, pitch, heading] = angles;
  const double ahead = north * cosOf(heading), abeam = -north * sinOf(heading);
  const double forward = ahead * cosOf(pitch) - down * sinOf(pitch);
  const double below = ahead * sinOf(pitch) + down * cosOf(pitch);
  return {abeam * cosOf(bank) + below * sinOf(bank), abeam * sinOf(bank) - below * cosOf(bank), forward};
}

GPS_Data SimulatedFlight::getFix() {
  const double east =
      speed * cosOf(angles.pitch) * sinOf(angles.heading) + wind.east + errors.speedNoise * normal(random);
  const double north =
      speed * cosOf(angles.pitch) * cosOf(angles.heading) + wind.north + errors.speedNoise * normal(random);
  GPS_Data fix;
  // The clock starts at 10:00 and the hour stays fixed, so a flight must last less than an hour.
  // Step 6123 is 61.23 s, thus 10:01:01.230.
  fix.timeStamp = 10 * 3600000 + steps * 10;
  fix.hours = 10, fix.minutes = steps / 6000, fix.seconds = steps / 100 % 60,
  fix.milliseconds = steps % 100 * 10;
  fix.latitude = latitude, fix.longitude = longitude, fix.altitudeMetres = altitude;
  fix.groundSpeedKnots = std::hypot(east, north) * 3600 / 1852;
  fix.groundTrack = std::fmod(std::atan2(east, north) * radian + 360, 360);
  fix.fixQuality = fix.status = 1, fix.satellites = 9, fix.pdop = 1.5;
  fix.timeAvailable = fix.positionAvailable = fix.altitudeAvailable = fix.dopAvailable = true;
  fix.speedAvailable = fix.groundTrackAvailable = true;
  return fix;
}
