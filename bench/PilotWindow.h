#pragma once

#include "app/AppDevice.h"
#include "app/StartOptions.h"

// The program's own kind of window: its smooth edges cost the software renderer much.
inline engine::Ref<irr::IrrlichtDevice> openPilotWindow() {
  auto device = createAppDevice({.windowSize = {1280, 720}});
  device->getLogger()->setLogLevel(irr::ELL_ERROR);
  return device;
}
