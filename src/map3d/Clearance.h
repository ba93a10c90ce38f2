#pragma once

#include <optional>

class IPanelContext;
struct FlightSnapshot;

// The altitude that safely clears ground and obstacles nearby.
struct Clearance {
  static Clearance find(IPanelContext& context, const FlightSnapshot& flight);

  std::optional<double> metres = {};  // above the sea
  bool isGroundUnknown = false;       // there is no such altitude, since terrain data is missing
};
