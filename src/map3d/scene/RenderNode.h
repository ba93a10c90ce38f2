#pragma once

#include "symbols/IMap3D.h"

// Through the camera that the driver has.
void renderNode(irr::video::IVideoDriver& driver, const PlacedModel& model);
