#pragma once

#include "support/Cockpit.h"

// A home in which all is set up for a flight: the practice region with its terrain, the standard pages, a
// GDL90 receiver on that port, and one saved plan of a direct leg, a holding and an approach. The next start
// computes the terrain's levels.
struct ReadyHome : Cockpit::Home {
  explicit ReadyHome(int receiverPort);

  static constexpr const char* plan = "tour";
};
