#pragma once

#include "panels/dials/RoundDial.h"
#include "panels/dials/speed/SpeedFace.h"
#include "panels/dials/speed/SpeedScale.h"

// The airspeed on a dial with the aircraft's limits. Without an airspeed it shows the ground speed, with a
// caption that says so.
class SpeedIndicator : public RoundDial {
 public:
  struct Settings {
    double fallOff = 1;
    int labelStep = 20;
  };
  SpeedIndicator(IPanelContext* context, const AircraftSpeeds& aircraft, const Settings& settings);
  std::string getName() const override { return "Ground/AirSpeedIndicator"; }
  bool isVital() const override { return true; }

 private:
  void drawDial() override;
  void drawCaption() const;
  void drawNeedle(double knots);

  const SpeedScale scale;
  SpeedFace face;
  SparsePicture needle;
};
