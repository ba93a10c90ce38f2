// The engine's device with its window: the first thing that the program makes and the last that it closes.
#pragma once

#include "engine/Engine.h"
#include "engine/Ref.h"

struct StartOptions;

// Null when there is no display to open a window on.
engine::Ref<irr::IrrlichtDevice> createAppDevice(const StartOptions& options);

// Takes the window off the screen. Nothing may use the driver afterwards.
void closeAppDevice(irr::IrrlichtDevice* device);

// Keeps the driver's screen at a size for which all can be laid out, however small the window is, which then
// shows a part of it.
void keepScreenUsable(irr::video::IVideoDriver* driver);
