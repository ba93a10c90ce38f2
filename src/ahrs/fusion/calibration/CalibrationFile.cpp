/*
 * Turns the sensors' calibration into keys of an ini file and back. A vector takes three keys,
 * ending in .X, .Y and .Z, and the magnetometer samples are numbered from mag[0], with their count
 * in magCount. Both `store` methods go through `change`, which opens the file afresh, edits just
 * the keys concerned and saves it, unless `load` has failed before.
 */
#include "ahrs/fusion/calibration/CalibrationFile.h"

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "sensors/data/Plausible.h"

static double readNumber(const IniFile& ini, const std::string& key) {
  const double number = convertStringTo<double>(ini.get("", key));
  // An implausible value counts as 0, which for a bias means no correction.
  return isPlausibleValue(number) ? number : 0;
}

static Vector3 readVector(const IniFile& ini, const std::string& name) {
  return {readNumber(ini, name + ".X"), readNumber(ini, name + ".Y"), readNumber(ini, name + ".Z")};
}

static void write(IniFile& ini, const std::string& key, double number) {
  ini.set("", key, convertToString(number));
}

static void write(IniFile& ini, const std::string& name, const Vector3& vector) {
  write(ini, name + ".X", vector.X);
  write(ini, name + ".Y", vector.Y);
  write(ini, name + ".Z", vector.Z);
}

static std::string sampleName(std::size_t index) { return "mag[" + std::to_string(index) + "]"; }

SensorCalibration CalibrationFile::load() {
  constexpr int mostSamples = 1000;  // ten times what is ever stored
  const std::optional<IniFile> ini = IniFile::openToChange(path);
  wasRead = ini.has_value();
  if (!ini) return {};
  SensorCalibration calibration{
      {readVector(*ini, "GyroBias"), readNumber(*ini, "AccLenBias")},
      {readNumber(*ini, "Pitch"), readNumber(*ini, "Yaw"), readNumber(*ini, "Roll")},
      {}};
  // With a negative count the loop below doesn't run, and a huge one can't make it fill the
  // memory.
  const int count = std::min(convertStringTo<int>(ini->get("", "magCount")), mostSamples);
  for (int i = 0; i < count; ++i) calibration.magSamples.push_back(readVector(*ini, sampleName(i)));
  return calibration;
}

bool CalibrationFile::store(const SensorBias& bias, const std::vector<Vector3>& magSamples) const {
  return change([&](IniFile& ini) {
    write(ini, "GyroBias", bias.gyro);
    write(ini, "AccLenBias", bias.accelerationLength);
    // When 60 samples replace 100, mag[60] to mag[99] stay in the file, but `load` stops at the
    // new count.
    if (!magSamples.empty()) ini.set("", "magCount", std::to_string(magSamples.size()));
    for (std::size_t i = 0; i < magSamples.size(); ++i) write(ini, sampleName(i), magSamples[i]);
  });
}

bool CalibrationFile::store(const InstallationAngles& angles) const {
  return change([&](IniFile& ini) {
    write(ini, "Pitch", angles.pitch);
    write(ini, "Yaw", angles.yaw);
    write(ini, "Roll", angles.roll);
  });
}

bool CalibrationFile::change(const std::function<void(IniFile&)>& edit) const {
  std::optional<IniFile> ini = IniFile::openToChange(path);
  // After a failed `load` the caller has only zeros to go on, and saving over the file could wipe
  // out a good calibration.
  if (!ini || !wasRead) return false;
  edit(*ini);
  return ini->save(path);
}
