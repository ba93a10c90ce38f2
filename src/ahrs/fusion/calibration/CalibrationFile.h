#pragma once

#include <functional>
#include <string>
#include <vector>

#include "ahrs/InstallationAngles.h"
#include "ahrs/fusion/calibration/SensorBias.h"

class IniFile;

struct SensorCalibration {
  SensorBias bias;
  InstallationAngles installation;
  std::vector<Vector3> magSamples;  // uncalibrated
};

// Keeps the calibration of this computer's sensors from one run to the next.
class CalibrationFile {
 public:
  explicit CalibrationFile(std::string path) : path(std::move(path)) {}

  // What is missing or broken is 0.
  SensorCalibration load();
  // Each leaves the other's keys alone, and the stored samples where there are no new ones. False when the
  // file can't be written, or couldn't be read, now or by `load`: a file that couldn't be read is never saved
  // over.
  bool store(const SensorBias& bias, const std::vector<Vector3>& magSamples = {}) const;
  bool store(const InstallationAngles& angles) const;

 private:
  bool change(const std::function<void(IniFile&)>& edit) const;

  std::string path;
  bool wasRead = true;
};
