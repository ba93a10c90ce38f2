/*
 * Declares the playback window, which reaches the replay through a reference to the SensorManager
 * and hears of the scroll bar's moves through its private base IScrollable.
 */
#pragma once

#include "gui/elements/scrolling/IScrollable.h"
#include "menu/FormWindow.h"

class SensorManager;

// Controls the replay of a recorded flight.
class PlaybackWindow : public FormWindow, private IScrollable {
 public:
  explicit PlaybackWindow(Menu& menu);

  void update() override;
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 private:
  void OnScrollBarChanged(ScrollBar* bar) override;
  float getScrollStepSize() const override { return 0.02f; }
  void changeSpeed(float factor);

  SensorManager& sensors;
};
