#pragma once

#include "ahrs/fusion/magnetometer/Ransac.h"
#include "ahrs/fusion/magnetometer/SphereModel.h"

// Finds what the aircraft's own iron adds to the earth's field: when the aircraft turns about, the readings
// lie on a sphere around that offset. The readings may have any unit: all limits are relative to their usual
// length.
class MagnetometerFit {
 public:
  explicit MagnetometerFit(const std::vector<Vector3>& storedSamples);

  // The same reading again costs nothing.
  void add(const Vector3& reading);

  // What must be added to the readings. Zero until they have covered enough of the sphere.
  const Vector3& getOffset() const { return offset; }
  std::vector<Vector3> getSamples() const { return samples.getMeasurements(); }

 private:
  double getNoise() const { return usualLength / 25; }
  void sortIntoCells(const std::vector<Vector3>& all);
  void fit();
  // Fits the sphere to the samples that agree with it, and returns how far off its centre may still be.
  double settle(SphereModel& found) const;
  std::vector<Vector3> getSamplesOn(const SphereModel& found) const;

  double usualLength = 0;  // of a reading
  Ransac samples{1, 1};
  SphereModel sphere;
  Vector3 lastReading, offset;
};
