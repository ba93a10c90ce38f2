#pragma once

#include <optional>

#include "aircraft/Aircraft.h"

class ICommonAppContext;

// Shows the aircraft's name and figures in a form, and gives it as the pilot has accepted it.
std::optional<Aircraft> editAircraft(ICommonAppContext* context, Aircraft aircraft);
