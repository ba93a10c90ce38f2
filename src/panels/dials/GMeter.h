#pragma once

#include "panels/dials/RoundDial.h"

// The load on the wings in g, also as a number: positive loads turn the needle clockwise from 9 o'clock.
class GMeter : public RoundDial {
 public:
  explicit GMeter(IPanelContext* context);
  std::string getName() const override { return "G-Meter"; }

 private:
  void drawDial() override;

  SparsePicture face, needle;
};
