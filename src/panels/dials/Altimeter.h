#pragma once

#include "panels/dials/RoundDial.h"

// The indicated altitude in the pilot's unit: its hundreds, thousands and ten thousands have a needle each. A
// tap opens the altimeter's settings.
class Altimeter : public RoundDial {
 public:
  explicit Altimeter(IPanelContext* context);
  std::string getName() const override { return "Altimeter"; }
  bool isVital() const override { return true; }
  bool processEvent(const irr::SEvent& event) override;

 private:
  void drawDial() override;
  void drawNeedles(double metres);

  SparsePicture face, tenThousands, thousands, hundreds;
};
