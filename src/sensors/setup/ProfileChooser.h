#pragma once

#include "sensors/setup/ISetupProfile.h"

class ICommonAppContext;

// Lets the pilot choose a setup profile, over the whole screen, and waits for his choice. True when the
// configuration holds a new setup; false, and nothing has changed, when he keeps the last one or closes the
// program.
//
// The screen may turn meanwhile, and the application is rebuilt for it: only call this between two frames,
// never while an event is being handled.
bool chooseSetupProfile(ICommonAppContext& context, const SetupProfiles& profiles, IniFile& config);
