#pragma once

#include <optional>

class IPlanningContext;

// Shows the details of a chart element over the whole screen, with a small horizon and compass, and waits
// until the pilot has closed them. When he has asked for a procedure, this returns the element that was shown
// last. An index that names no element opens nothing.
std::optional<int> runDetailsPage(IPlanningContext& context, int index);
