#pragma once

#include "engine/Engine.h"

// Tells input that is meant for the panels from input for what lies over them.
class PanelInput {
 public:
  explicit PanelInput(irr::IrrlichtDevice* device) : gui(device->getGUIEnvironment()) {}

  // Keeps mouse and touch from the panels.
  void setLock(bool lock) { isLocked = lock; }
  // Must be called once for each event, in their order.
  bool isForPanels(const irr::SEvent& event);

 private:
  void follow(const irr::SEvent::SMouseInput& mouse);
  bool isOnGUI(const irr::core::vector2di& point) const;

  irr::gui::IGUIEnvironment* gui;
  bool isLocked = false;
  bool isHeld = false;
  bool isTakenByGUI = false;
};
