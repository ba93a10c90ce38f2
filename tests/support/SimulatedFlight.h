#pragma once

#include <random>
#include <vector>

#include "sensors/data/Raw_Data.h"

// A flight with the ball in the middle, and what motion sensors and a GNSS receiver measure of it. It is
// worked out as flight mechanics does it, with Euler angles in north-east-down axes, and uses none of the
// program's mathematics: so the two can't share a mistake.
class SimulatedFlight {
 public:
  static constexpr double step = 0.01;  // seconds from sample to sample
  static constexpr int samplesPerFix = 20;

  // Degrees: right wing down, nose up, clockwise from north.
  struct Angles {
    double bank = 0, pitch = 0, heading = 0;
  };
  // At the start of a leg the aircraft changes to the leg's attitude within a few seconds, and then keeps it.
  struct Leg {
    double seconds, bank = 0, pitch = 0;
  };
  // Noise is given as a standard deviation. A bias acts on every axis.
  struct Errors {
    double gyroNoise = 0.2, gyroBias = 0.1;  // degrees per second
    double accNoise = 0.2, accBias = 0.04;   // m/s²
    double speedNoise = 0.05;                // m/s
  };

  // Metres per second, towards east and north.
  struct Wind {
    double east = 0, north = 0;
  };

  // A straight leg, a climb of 5 degrees, and 30 s each at 30 degrees of bank to the right and to the left.
  static std::vector<Leg> circuit();
  static Angles anglesOf(const Matrix3x3& attitude);

  SimulatedFlight(std::vector<Leg> legs, double metresPerSecond, double heading);

  bool isOver() const { return leg == legs.size(); }
  // Flies one step. The sample has the program's axes: x right, y up, z forward.
  Raw_Data takeSample();

  const Angles& getTruth() const { return angles; }
  const Leg& getLeg() const { return legs[leg]; }
  double getSecondsInLeg() const { return stepsInLeg * step; }
  double getLatitude() const { return latitude; }
  double getLongitude() const { return longitude; }

  Errors errors;
  Wind wind;  // may change in flight, but slowly: the accelerometer doesn't feel it

 private:
  Angles fly();
  Raw_Data::Vector measure(Raw_Data::Vector truth, double noise, double bias);
  Raw_Data::Vector getMagneticField() const;
  GPS_Data getFix();

  std::vector<Leg> legs;
  std::size_t leg = 0;
  int steps = 0, stepsInLeg = 0;
  double speed;
  Angles angles, atLegStart;
  double latitude = 47.5, longitude = -3.25, altitude = 900;
  std::mt19937 random{1};
  std::normal_distribution<double> normal;
};
