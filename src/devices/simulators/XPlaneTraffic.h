#pragma once

#include <array>
#include <optional>

#include "core/math/ChartPosition.h"
#include "devices/simulators/Blurred.h"

class Traffic_Data;

// The eight values of one row of X-Plane's data output.
using XPlaneRow = std::array<float, 8>;

// The simulator's other aircraft. Three rows tell of them, in the order of the functions below, with a value
// for each aircraft up to the first 0. Their tracks are worked out from how they move.
class XPlaneTraffic {
 public:
  void readLatitudes(const XPlaneRow& row, Traffic_Data& traffic);
  void readLongitudes(const XPlaneRow& row, Traffic_Data& traffic, double now);
  void readAltitudes(const XPlaneRow& row, Traffic_Data& traffic);

 private:
  class Trail {
   public:
    // Degrees; nothing until the target has moved.
    std::optional<double> follow(ChartPosition position, double now);

   private:
    std::optional<ChartPosition> last;
    Blurred<irr::core::vector3d<double>> direction{2};  // as a vector, so that 359 and 1 give 0
  };

  XPlaneRow latitudes{};  // 0 while none has been told
  std::array<Trail, std::tuple_size_v<XPlaneRow>> trails;
};
