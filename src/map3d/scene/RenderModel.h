#pragma once

#include "symbols/IMap3D.h"

// Draws the model through the driver's present camera.
void renderModel(irr::video::IVideoDriver& driver, const PlacedModel& model);
