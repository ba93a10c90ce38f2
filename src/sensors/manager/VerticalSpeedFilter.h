#pragma once

#include <cstdint>
#include <optional>

class Pressure_Data;
class VerticalSpeed_Data;

// The vertical speed without the jumps of its source.
class VerticalSpeedFilter {
 public:
  // The speed comes from the change of the air pressure, or as a sensor tells it.
  explicit VerticalSpeedFilter(bool deriveFromPressure = false) : deriveFromPressure(deriveFromPressure) {}

  // Once a frame; a record that there isn't is null. `now` is in seconds of the program's clock. After a gap
  // in the time stamps, as when a replay is moved, the filter starts anew.
  void update(const Pressure_Data* pressure, const VerticalSpeed_Data* verticalSpeed, double now);
  // Metres per second; nothing before the first speed, and while its source is gone.
  std::optional<double> getVerticalSpeed() const {
    return hasSource && filterTime ? std::optional(filtered) : std::nullopt;
  }

 private:
  struct PressureAltitude {
    double altitude;
    std::uint32_t timeStamp;
    double arrival;  // by the program's clock
    bool isInside;
  };

  static std::optional<double> getSecondsBetween(const PressureAltitude& before,
                                                 const PressureAltitude& after);
  void follow(const VerticalSpeed_Data& told, double now);
  void follow(const Pressure_Data& pressure, double now);
  void add(double speed, double now);

  bool deriveFromPressure;
  std::optional<PressureAltitude> previous;
  std::optional<std::uint32_t> lastTimeStamp;  // of the sensor's own speeds
  bool hasSource = false;
  double filtered = 0;
  std::optional<double> filterTime;  // when the latest speed was added
};
