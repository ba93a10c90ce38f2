#pragma once

#include <optional>

#include "panels/dials/RoundDial.h"

// The heading on a card that turns under a fixed aircraft, and a marker that the pilot sets to a heading by
// touching the dial.
class Compass : public RoundDial {
 public:
  explicit Compass(IPanelContext* context);
  std::string getName() const override { return "Compass"; }
  bool processEvent(const irr::SEvent& event) override;
  using RoundDial::setStyle;

 private:
  void drawDial() override;
  void drawHeading();

  SparsePicture card, aircraft, marker;
  std::optional<double> heading;  // degrees, as it was drawn
  double markedHeading = 0;
};
