#pragma once

#include <string>

#include "engine/Engine.h"
#include "engine/Ref.h"

// Decodes a picture on any thread; null when it can't be read. Every picture that may be a JPEG is loaded
// through here: the engine can't decode two of them at the same time, and loses its way in a damaged one.
engine::Ref<irr::video::IImage> loadImage(irr::IrrlichtDevice* device, const std::string& path);
