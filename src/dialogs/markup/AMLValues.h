// How the attributes of a markup page write numbers and colours.
#pragma once

#include <string>

#include "engine/Engine.h"

// An empty text and "auto" are the default, a text that begins with no number is 0.
irr::f32 getF32Value(const std::string& text, irr::f32 defaultValue);
// Red, green, blue and alpha from 0 to 255, with commas between them. Those that aren't written are as in the
// default.
irr::video::SColor getColorValue(std::string text, irr::video::SColor defaultColour);
