#pragma once

#include "core/IProgressCallback.h"
#include "engine/Engine.h"

// Asks the pilot to wait: draws a frame that says so at each step.
class StdProgressCallback : public IProgressCallback {
 public:
  explicit StdProgressCallback(irr::IrrlichtDevice* device) : device(device) {}
  void nextStep() override;

 private:
  irr::IrrlichtDevice* device;
};
