#pragma once

#include <X11/Xlib.h>

// The tests' own client of the X server; null without a server.
Display* testDisplay();
