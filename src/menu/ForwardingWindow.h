#pragma once

#include "menu/FormWindow.h"

class SensorManager;

// The recordings that go on and the devices that get the sensors' data. The pilot begins and ends them here.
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
