#pragma once

#include "engine/Engine.h"
#include "engine/Ref.h"

struct HeightGrid;

// A grid to look at, a pixel for each sample: the colour's number is the height in metres, and red is a void.
// All red without a grid.
engine::Ref<irr::video::IImage> calculateTestImage(irr::video::IVideoDriver* driver, const HeightGrid* grid);
