#pragma once

#include "panels/dials/RoundDial.h"

// An aircraft from behind that banks with the rate of turn, and the ball of an inclinometer.
class TurnRateIndicator : public RoundDial {
 public:
  TurnRateIndicator(IPanelContext* context, bool isNumberShown);
  std::string getName() const override { return "TurnCoordinator"; }

 private:
  void drawDial() override;
  void drawBall();
  void drawTurn();

  const bool isNumberShown;
  SparsePicture face, ball, aircraft;
};
