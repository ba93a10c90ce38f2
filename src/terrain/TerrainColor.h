#pragma once

#include "engine/Engine.h"

// The colour of ground at `height` in an area that reaches from `lowest` to `highest`, all in metres: from
// green over brown to grey, and that of water at 0. With `warning`, ground near the aircraft has the colours
// of GroundWarning; `transparent` then leaves out all other land. Without `warning`, ground at about the
// aircraft's altitude gets a soft tint, but only for a driver without shaders.
irr::video::SColor calcTerrainColor(float altitude, float height, float lowest, float highest, bool warning,
                                    bool transparent, bool shaderSupported = true);
