/*
 * Keeps three values of an approach in step: the final's length, the altitude at its fix, and the
 * descent rate that links them. Choosing a profile sets all three, a new length changes the
 * altitude, and a new altitude changes the rate. The rate is only shown, not typed in. The caller
 * reads the result with getChoice(), which raises values that are too small for an approach.
 */
#include "planning/procedures/ApproachDialog.h"

#include <algorithm>
#include <cmath>

#include "gui/windows/NumberEditBox.h"

namespace {

struct Profile {
  const wchar_t* label;
  ApproachChoice::Shape shape;
  int finalNauticalMiles;
};
// A row of the list is an index into this table, so the two must keep the same order.
constexpr Profile profiles[] = {{L"10NM Final", ApproachChoice::LONG_FINAL, 10},
                                {L"5NM Final", ApproachChoice::LONG_FINAL, 5},
                                {L"Left Traffic Pattern", ApproachChoice::LEFT_PATTERN, 1},
                                {L"Right Traffic Pattern", ApproachChoice::RIGHT_PATTERN, 1}};

// A number box ignores a click that its parent has taken, and a modal window takes all clicks. So the box
// gets a parent between them, which takes none.
class NumberBoxHolder : public irr::gui::IGUIElement {
 public:
  NumberBoxHolder(irr::gui::IGUIEnvironment* gui, IGUIElement* parent, const irr::core::recti& place)
      : IGUIElement(irr::gui::EGUIET_ELEMENT, gui, parent, -1, place) {}

  bool OnEvent(const irr::SEvent& event) override {
    // The base class hands the event on to the parent, so the dialog still hears of it. Only the
    // answer to the box changes.
    const bool isTaken = IGUIElement::OnEvent(event);
    return isTaken && event.EventType != irr::EET_GUI_EVENT;
  }
};

// Rounds to the nearest multiple, halves away from zero: 3449 in steps of 100 gives 3400, and 3450
// gives 3500.
int roundTo(int step, double value) { return step * int(std::lround(value / step)); }

}  // namespace

ApproachDialog::ApproachDialog(IPlanningContext& context, const std::wstring& legName, int elevationFeet)
    : PlacementForm(context, "ApproachProcedure.hti"), elevationFeet(elevationFeet) {
  loadLayout("approach");
  get("tname")->setText(legName.c_str());
  useButtons("bback", "bhelp", "binsert", "bnext");
  attitudePlace = getPlace("sattitude");
  compassPlace = getPlace("scompass");
  profileList = getList("lprofiles");
  for (const Profile& each : profiles) profileList->addItem(each.label);
  distanceBox = addBox("sfinal", 0, 50, 5, 1);
  altitudeBox = addBox("saltitude", -2000, 30000, 1000, 100);
  // Comes last, because it uses the filled list and both boxes.
  chooseProfile(0);
}

NumberEditBox* ApproachDialog::addBox(const char* place, int minimum, int maximum, int largeStep, int step) {
  const irr::core::recti rectangle = getPlace(place);
  // The window keeps the holder as its child once this reference ends. The box lies inside the
  // holder, so its own place starts at 0, 0.
  const auto holder = engine::Ref<NumberBoxHolder>::adopt(new NumberBoxHolder(gui, getWindow(), rectangle));
  NumberEditBox* box = addNumberEditBox(gui, holder.get(), {{0, 0}, rectangle.getSize()},
                                        rectangle.getHeight(), minimum, maximum, largeStep, step, 0, -1);
  box->getLargeDecrementButton()->setText(L"<<");
  box->getDecrementButton()->setText(L"<");
  box->getIncrementButton()->setText(L">");
  box->getLargeIncrementButton()->setText(L">>");
  box->getStaticText()->setDrawBackground(false);
  return box;
}

void ApproachDialog::chooseProfile(int index) {
  constexpr int standardRate = 500;
  profile = index;
  profileList->setSelected(index);
  distanceBox->setValue(profiles[index].finalNauticalMiles);
  descentRate = standardRate;
  fitAltitudeToDistance();
  // Rounding the altitude shifts the rate, so it is worked out again. At an elevation of 433 feet,
  // a final of 1 NM gives 933, rounded to 900, and thus 467, shown as 470 ft/NM.
  fitRateToAltitude();
}

void ApproachDialog::fitAltitudeToDistance() {
  const int distance = distanceBox->getValue();
  if (distance > 0) altitudeBox->setValue(roundTo(100, elevationFeet + double(descentRate) * distance));
  showRate();
}

// A length of 0 has no rate: the division is skipped, the old rate is kept for the next length,
// and showRate() writes "n/A".
void ApproachDialog::fitRateToAltitude() {
  const int distance = distanceBox->getValue();
  if (distance > 0) descentRate = roundTo(10, double(altitudeBox->getValue() - elevationFeet) / distance);
  showRate();
}

void ApproachDialog::showRate() {
  const std::wstring rate = distanceBox->getValue() > 0 ? std::to_wstring(descentRate) + L" ft/NM" : L"n/A";
  get("tdescentrate")->setText((L"=> Descent Rate: " + rate).c_str());
}

void ApproachDialog::handle(const irr::SEvent& event) {
  const irr::SEvent::SGUIEvent& what = event.GUIEvent;
  if (what.Caller == profileList && what.EventType == irr::gui::EGET_LISTBOX_CHANGED) {
    if (profileList->getSelected() >= 0) chooseProfile(profileList->getSelected());
    // A change can leave no row selected. The last profile is then marked again, and its values
    // stay as the pilot has set them.
    profileList->setSelected(profile);
  }
  if (what.Caller == distanceBox && what.EventType == engine::EGET_ELEMENT_NOTICE) fitAltitudeToDistance();
  if (what.Caller == altitudeBox && what.EventType == engine::EGET_ELEMENT_NOTICE) fitRateToAltitude();
  PlacementForm::handle(event);
}

// The boxes allow a length of 0 and an altitude below the airport. A pattern at 433 feet with 500
// ft/NM gets at least 0.5 NM and 433 + 250 = 683 feet. A negative rate counts as 0 here, so the
// fix is never below the airport.
ApproachChoice ApproachDialog::getChoice() const {
  const ApproachChoice::Shape shape = profiles[profile].shape;
  const double shortestFinal = shape == ApproachChoice::LONG_FINAL ? 0.1 : 0.5;
  const double lowestFix = elevationFeet + std::max(descentRate, 0) * shortestFinal;
  return {shape, std::max<double>(distanceBox->getValue(), shortestFinal),
          std::max<double>(altitudeBox->getValue(), lowestFix)};
}
