#pragma once

#include "menu/FormWindow.h"

class NumberEditBox;
class SensorManager;
namespace units {
class UnitConverter;
}

// The altimeter setting. Either the altitude is that of the satellites, or it follows from the air pressure
// and the sea-level pressure that the pilot sets.
class AltimeterWindow : public FormWindow {
 public:
  explicit AltimeterWindow(Menu& menu);

  void update() override;
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 private:
  void choosePressure(bool isPressure);

  SensorManager& sensors;
  const units::UnitConverter& units;
  irr::gui::IGUICheckBox *satellites, *pressure;
  irr::gui::IGUIElement* hint;
  NumberEditBox* setting;  // in the smallest steps of the pilot's unit
};
