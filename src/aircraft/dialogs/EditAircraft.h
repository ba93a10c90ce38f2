#pragma once

#include <optional>

#include "aircraft/Aircraft.h"

class ICommonAppContext;

// Shows the aircraft's name and figures in a form, and gives the aircraft as the pilot has accepted it;
// nothing when he cancels.
std::optional<Aircraft> editAircraft(ICommonAppContext* context, Aircraft aircraft);
