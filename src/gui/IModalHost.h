#pragma once

#include "engine/Engine.h"

// The flight display behind a dialog, as a modal loop needs it. It goes on living: fresh flight data,
// messages, the input method.
class IModalHost {
 public:
  virtual ~IModalHost() = default;

  // Between the two, neither panels nor menu bar take any input. The pairs nest; the end puts back what its
  // beginning found.
  virtual void beginModal() = 0;
  virtual void endModal() = 0;

  // Sees each event before the dialog does, so that a message can be tapped away.
  virtual void processModalEvent(const irr::SEvent& event) = 0;
  // Once a frame. Leaves the sensors alone while they aren't loaded, and while their own update runs the
  // dialog.
  virtual void updateSensors() = 0;
  // What lies behind the dialog, and what lies over it: messages and the input method.
  virtual void renderPanels() = 0;
  virtual void renderOverlays() = 0;
};
