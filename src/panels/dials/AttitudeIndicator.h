#pragma once

#include "panels/dials/RoundDial.h"

class Matrix3x3;

// The artificial horizon: it turns with the bank and slides with the pitch.
class AttitudeIndicator : public RoundDial {
 public:
  explicit AttitudeIndicator(IPanelContext* context);
  std::string getName() const override { return "Attitude Indicator"; }
  using RoundDial::setStyle;

 private:
  void drawDial() override;
  void drawHorizon(const Matrix3x3& attitude);

  SparsePicture beyond, endOfScale, pitchScale, bankScale, references;
};
