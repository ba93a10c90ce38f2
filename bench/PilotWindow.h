#pragma once

#include "app/AppDevice.h"
#include "app/StartOptions.h"

// A window like the program's own: its smooth edges take the software renderer much time.
inline engine::Ref<irr::IrrlichtDevice> openPilotWindow() {
  auto device = createAppDevice({.windowSize = {1280, 720}});
  device->getLogger()->setLogLevel(irr::ELL_ERROR);
  return device;
}
