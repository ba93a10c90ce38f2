#pragma once

#include <X11/Xlib.h>

// The tests' own connection to the X server; null without a server.
Display* testDisplay();
