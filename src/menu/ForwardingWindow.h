#pragma once

#include "menu/FormWindow.h"

class SensorManager;

// The window in which the pilot starts and ends recordings, and the forwarding of sensor data to other
// devices.
class ForwardingWindow : public FormWindow {
 public:
  explicit ForwardingWindow(Menu& menu);

  void update() override;
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 private:
  void addForwarder();
  void startForwarder(int kind);
  void askToRemove(int index);

  SensorManager& sensors;
  irr::gui::IGUIListBox* list;
};
