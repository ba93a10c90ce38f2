#pragma once

#include "devices/gdl90/GDL90Settings.h"

class IPanelContext;

// Waits while the pilot trims the horizon. Each change is written to `calibration` at once, so that he sees
// it in the window's attitude indicator. Cancel and a new screen size undo all changes.
void runGDL90CalibrationWindow(IPanelContext& context, GDL90Flavor flavor, GDL90Calibration& calibration);
