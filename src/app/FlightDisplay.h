#pragma once

#include "gui/IModalHost.h"

class Context;

// What is updated and drawn in every frame, both in the frame loop and while a dialog is open: sensors,
// panels, messages and on-screen input.
class FlightDisplay : public IModalHost {
 public:
  explicit FlightDisplay(Context& context) : context(context) {}

  void beginModal() override;
  void endModal() override;
  void processModalEvent(const irr::SEvent& event) override;
  void updateSensors() override;
  void renderPanels() override;
  void renderOverlays() override;

 private:
  Context& context;
};
