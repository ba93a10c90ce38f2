#pragma once

#include "ahrs/fusion/magnetometer/Ransac.h"
#include "ahrs/fusion/magnetometer/SphereModel.h"

// Finds what the aircraft's own iron adds to the earth's field: turned about, the readings lie on a sphere
// around it. They may have any unit: what is large or small here is so beside the readings themselves.
class MagnetometerFit {
 public:
  explicit MagnetometerFit(const std::vector<Vector3>& storedSamples);

  // The same reading again costs nothing.
  void add(const Vector3& reading);

  // To be added to the readings. Zero until they have shown enough of the sphere.
  const Vector3& getOffset() const { return offset; }
  std::vector<Vector3> getSamples() const { return samples.getMeasurements(); }

 private:
  double getNoise() const { return usualLength / 25; }
  void sortIntoCells(const std::vector<Vector3>& all);
  void fit();
  // Lays the sphere among the samples that agree with it, and gives how far off its centre may still be.
  double settle(SphereModel& found) const;
  std::vector<Vector3> getSamplesOn(const SphereModel& found) const;

  double usualLength = 0;  // of a reading
  Ransac samples{1, 1};
  SphereModel sphere;
  Vector3 lastReading, offset;
};
