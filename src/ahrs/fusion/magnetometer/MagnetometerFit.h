#pragma once

#include "ahrs/fusion/magnetometer/Ransac.h"
#include "ahrs/fusion/magnetometer/SphereModel.h"

// Finds what the aircraft's own iron adds to the earth's field: turned about, the readings lie on a sphere
// around it. The numbers here are meant for microtesla.
class MagnetometerFit {
 public:
  explicit MagnetometerFit(const std::vector<Vector3>& storedSamples) {
    for (const Vector3& sample : storedSamples) ransac.addSample(sample);
    fit();
  }

  // The same reading again costs nothing.
  void add(const Vector3& reading) {
    if (reading.equals(lastReading, 0)) return;
    lastReading = reading;
    ransac.addSample(reading);
    if (!sphere.isInsideConsensusSet(reading, threshold)) fit();
  }

  // To be added to the readings.
  const Vector3& getOffset() const { return offset; }
  std::vector<Vector3> getSamples() const { return ransac.getMeasurements(); }

 private:
  static constexpr double minimumDistance = 10, threshold = 1;
  static constexpr unsigned mostSamples = 100, attempts = 100;

  void fit() {
    // A small sphere is the noise around one reading.
    if (!ransac.detectModel(sphere, threshold, attempts).empty() && sphere.radius >= minimumDistance)
      offset = -sphere.centre;
  }

  Ransac ransac{minimumDistance, mostSamples};
  SphereModel sphere;
  Vector3 lastReading, offset;
};
