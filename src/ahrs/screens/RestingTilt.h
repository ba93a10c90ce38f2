#pragma once

#include <optional>

#include "ahrs/InstallationAngles.h"
#include "core/math/SampleList.h"

// The pitch and roll at which a device lies, by its accelerometer alone.
class RestingTilt {
 public:
  using Vector = Matrix3x3::Vector;

  // The acceleration in the device's own axes; zero while there is no reading.
  void add(const Vector& acceleration, double now) { readings.addSample(acceleration, now); }

  Vector getGravity() const { return readings.getBlurredValue(); }
  // The installation angles by which the device, as it lies, counts as level. Nothing without readings.
  std::optional<InstallationAngles> getAngles() const {
    const Vector down = getGravity();
    if (down.getLength() == 0) return {};
    return InstallationAngles{.pitch = std::atan2(down.Z, std::hypot(down.X, down.Y)) * degreesPerRadian,
                              .roll = std::atan2(-down.X, -down.Y) * degreesPerRadian};
  }
  // Whether the device feels nothing but gravity.
  bool isAtRest() const {
    constexpr double least = 8, most = 11;  // m/s²
    const double strength = getGravity().getLength();
    return strength >= least && strength <= most;
  }
  // Whether the device lies on its back. A roll is then a turn about the plumb line, and the least slant of
  // the table would decide it.
  bool liesFlat() const {
    constexpr double steepestPitch = 80;  // there, a degree of slant is six of roll
    return std::abs(getAngles().value_or(InstallationAngles()).pitch) > steepestPitch;
  }

 private:
  static constexpr double longAgo = -1e6, spacing = 0.01, width = 3;  // seconds
  SampleList<Vector> readings{{}, longAgo, nullptr, nullptr, spacing, width};
};
