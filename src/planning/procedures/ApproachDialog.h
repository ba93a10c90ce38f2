#pragma once

#include "planning/procedures/PlacementForm.h"

class NumberEditBox;

// How the pilot wants to come down to a runway.
struct ApproachChoice {
  enum Shape { LONG_FINAL, LEFT_PATTERN, RIGHT_PATTERN };

  Shape shape = LONG_FINAL;
  double finalNauticalMiles = 0;
  double fixAltitudeFeet = 0;
};

// Offers long finals and traffic patterns, and lets the pilot change the final's length and the altitude at
// its fix.
class ApproachDialog : public PlacementForm {
 public:
  ApproachDialog(IPlanningContext& context, const std::wstring& legName, int elevationFeet);

  ApproachChoice getChoice() const;

 private:
  NumberEditBox* addBox(const char* place, int minimum, int maximum, int largeStep, int step);
  void chooseProfile(int index);
  void fitAltitudeToDistance();
  void fitRateToAltitude();
  void showRate();
  void handle(const irr::SEvent& event) override;

  const int elevationFeet;
  irr::gui::IGUIListBox* profileList;
  NumberEditBox *distanceBox, *altitudeBox;
  int profile = 0;
  int descentRate = 0;  // feet per nautical mile
};
