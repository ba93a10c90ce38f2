#pragma once

#include <optional>

#include "gui/ICommonAppContext.h"

// A page that acts at a single tap has one of these. It keeps the taps from the page that were meant for what
// the page has covered: a press only counts half a second after the page was first drawn. Keys count as taps.
class EarlyTaps : public irr::IEventReceiver {
 public:
  explicit EarlyTaps(ICommonAppContext& context) : events(*context.getEventReceiver()) {
    events.addSubEventReceiver(this);
  }
  ~EarlyTaps() override { events.removeSubEventReceiver(this); }
  EarlyTaps(const EarlyTaps&) = delete;
  EarlyTaps& operator=(const EarlyTaps&) = delete;

  // To be called once a frame, before the page is drawn.
  void update();

 private:
  // True for a press that came too early.
  bool OnEvent(const irr::SEvent& event) override;

  IMultiEventReceiver& events;
  bool isDrawn = false;
  std::optional<double> firstDrawn;  // seconds
  bool isOver = false;
};
