// How the attributes of a markup page write numbers and colours.
#pragma once

#include <string>

#include "engine/Engine.h"

// An empty text and "auto" give the default, and a text that doesn't begin with a number gives 0.
irr::f32 getF32Value(const std::string& text, irr::f32 defaultValue);
// Red, green, blue and alpha from 0 to 255, with commas between them. Missing ones are taken from the
// default.
irr::video::SColor getColorValue(std::string text, irr::video::SColor defaultColour);
