#pragma once

#include <string>

#include "engine/Engine.h"

class Program;

// Taps that entry of the real program's menu, after opening the window that holds it: "Sensors", "Menu", ">".
// Buttons with an icon go by their style: "gear", "help", "altimeter", "direct". Its place is taken from a
// second menu of the same size, in English and without sensors, so the test outlives new entries. No menu
// window may be open. False when there is no such entry, or its button doesn't appear.
bool tapMenuEntry(Program& program, const std::wstring& name);
