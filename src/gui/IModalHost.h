#pragma once

#include "engine/Engine.h"

// The flight display behind a dialog, as a modal loop needs it. It goes on meanwhile, with new flight data,
// messages and the keys on the screen.
class IModalHost {
 public:
  virtual ~IModalHost() = default;

  // Between these two calls, neither panels nor menu bar take any input. Such pairs may be nested; endModal
  // restores what its beginModal found.
  virtual void beginModal() = 0;
  virtual void endModal() = 0;

  // Gets each event before the dialog does, so that a message can be tapped away.
  virtual void processModalEvent(const irr::SEvent& event) = 0;
  // Call it once a frame. Does nothing while the sensors aren't loaded, or when the dialog was opened by
  // their own update.
  virtual void updateSensors() = 0;
  // The first draws what lies behind the dialog, the second what lies over it: messages and the keys on the
  // screen.
  virtual void renderPanels() = 0;
  virtual void renderOverlays() = 0;
};
