#pragma once

#include <optional>

class IPanelContext;
struct FlightSnapshot;

// The altitude in metres that safely clears ground and obstacles nearby; nothing without terrain data.
std::optional<double> findClearance(IPanelContext& context, const FlightSnapshot& flight);
