#pragma once

#include "core/IProgressCallback.h"
#include "gui/EngineHelpers.h"

// Asks the pilot to wait while the pages are built anew.
class StdProgressCallback : public IProgressCallback {
 public:
  explicit StdProgressCallback(irr::IrrlichtDevice* device) : device(device) {}
  void nextStep() override { showState(device, L"Please wait..."); }

 private:
  irr::IrrlichtDevice* device;
};
