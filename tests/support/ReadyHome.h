#pragma once

#include "support/Cockpit.h"

// A home in which everything is set up for a flight: the practice region with its terrain, the standard
// pages, a GDL90 receiver on `receiverPort`, and one saved plan of a direct leg, a holding and an approach.
// The terrain's levels are computed at the next start.
struct ReadyHome : Cockpit::Home {
  explicit ReadyHome(int receiverPort);

  static constexpr const char* plan = "tour";
};
