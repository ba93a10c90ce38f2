#pragma once

// When the ground turns red, on the map and in the 3D view. The numbers are metres from the ground up to the
// aircraft.
struct GroundWarning {
  static constexpr float redUpTo = 30;     // 100 feet; above that the red turns to yellow
  static constexpr float fadesFrom = 133;  // above that the ground's own colour comes through
  static constexpr float endsAt = 183;     // 600 feet; above that there is no warning
};
