#pragma once

#include <string>

#include "engine/Engine.h"

class Program;

// Taps an entry of the real program's menu, after opening the window that holds it: "Sensors", "Menu", ">".
// Buttons with an icon are named by their style: "gear", "help", "altimeter", "direct". The button's place is
// taken from a second menu of the same size, in English and without sensors, so the test needs no change when
// entries are added. No menu window may be open. False if there is no such entry, or its button doesn't
// appear.
bool tapMenuEntry(Program& program, const std::wstring& name);
