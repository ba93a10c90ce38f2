#pragma once

#include "gui/IModalHost.h"

class Context;

// What goes on in every frame, whether the frame loop runs or a dialog's loop: sensors, panels, messages and
// typing.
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
