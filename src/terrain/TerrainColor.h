#pragma once

#include "engine/Engine.h"

// The colour of ground at `height` in an area that reaches from `lowest` to `highest`, all in metres: green
// by brown to grey, and water at 0. With `warning`, ground that the aircraft doesn't clear by 183 m is yellow
// to red; `transparent` then leaves out all other land. Without the warning, only a driver that has no
// shaders gets a tint here: a soft one, of the ground at about the aircraft's altitude.
irr::video::SColor calcTerrainColor(float altitude, float height, float lowest, float highest, bool warning,
                                    bool transparent, bool shaderSupported = true);
