#pragma once

#include "engine/Engine.h"
#include "engine/Ref.h"

// A device that draws nothing and needs no display; GUI, events and files work as usual.
engine::Ref<irr::IrrlichtDevice> createNullDevice(irr::u32 width = 800, irr::u32 height = 480);

// A device with a real window, which has the focus, for tests that look at pixels. It has no anti-aliasing,
// so that each run gives the same picture.
engine::Ref<irr::IrrlichtDevice> createWindowDevice(irr::u32 width = 800, irr::u32 height = 480);
