#pragma once

#include <array>
#include <optional>

#include "planning/procedures/ProcedureForm.h"

// What all kinds of procedure ask of the pilot, in the units in which he types the values.
struct GeneralSettings {
  double turnRate = 2.5;  // degrees per second
  int groundSpeedKnots = 120;
  int positionToleranceFeet = 50;
  int altitudeToleranceFeet = 50;
};

class GeneralSettingsDialog : private ProcedureForm {
 public:
  GeneralSettingsDialog(IPlanningContext& context, const GeneralSettings& settings);

  // Waits for the pilot. Returns nothing unless he taps "Finish".
  std::optional<GeneralSettings> run();

 private:
  enum Field { TURN_RATE, GROUND_SPEED, POSITION_TOLERANCE, ALTITUDE_TOLERANCE, FIELD_COUNT };

  irr::core::recti getCell(int row, int left, int right) const;
  void addBox(Field field, double value, const irr::core::recti& place);
  void handle(const irr::SEvent& event) override;

  std::array<irr::gui::IGUIEditBox*, FIELD_COUNT> boxes{};
  irr::gui::IGUIElement* finishButton;
  bool isFinished = false;
};
