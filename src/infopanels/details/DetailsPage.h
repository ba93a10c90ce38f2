#pragma once

#include <optional>

class IPlanningContext;

// Shows that chart element's details over the whole screen, with a small horizon and compass, and waits until
// the pilot has closed them. Gives the element that was shown last when he wants a procedure for it. An index
// that names no element opens nothing.
std::optional<int> runDetailsPage(IPlanningContext& context, int index);
