#pragma once

#include "panels/dials/RoundDial.h"

// Climb and descent, by a needle whose scale gets finer towards zero, and as a number. In metres per second
// where the pilot has chosen them, else in feet per minute.
class VerticalSpeedIndicator : public RoundDial {
 public:
  // The dial keeps the unit that is chosen now.
  explicit VerticalSpeedIndicator(IPanelContext* context);
  std::string getName() const override { return "VerticalSpeedIndicator"; }
  bool isVital() const override { return true; }

 private:
  void drawDial() override;
  std::wstring getNumber(double metresPerSecond) const;

  const bool isMetric;
  SparsePicture face, needle;
};
