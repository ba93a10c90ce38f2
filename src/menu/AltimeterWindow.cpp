/*
 * Lets the pilot choose between satellite and pressure altitude and set the sea-level pressure for
 * the latter. The choice and the pressure are kept in the SensorManager, the pressure in
 * hectopascals, while the number box holds whole steps of the pilot's unit. processEvent() writes
 * the pilot's changes to the SensorManager, and update() brings the check boxes, the hint and the
 * number in line with it again.
 */
#include "menu/AltimeterWindow.h"

#include <cmath>

#include "core/units/UnitConverter.h"
#include "gui/windows/NumberEditBox.h"
#include "menu/Menu.h"
#include "menu/MenuPhrases.h"
#include "planning/IPlanningContext.h"
#include "sensors/SensorManager.h"

namespace {

// Altimeters are set to whole millibars, or to hundredths of an inch.
int getDecimals(const units::UnitConverter& units) {
  return units.getUnit(units::PRESSURE) == units::MILLIBARS ? 0 : 2;
}

// Rounds to the nearest step: 1013.25 hPa gives 1013 in millibars, but 2992 in inches, where
// 29.921 is first multiplied by 100.
int toSteps(double hectopascals, const units::UnitConverter& units) {
  const double setting = units.convert(units::PRESSURE, hectopascals, units::MILLIBARS);
  return int(std::lround(setting * std::pow(10, getDecimals(units))));
}

double toHectopascals(int steps, const units::UnitConverter& units) {
  return steps / std::pow(10, getDecimals(units)) *
         units::UnitConverter::pressureFactors[units::MILLIBARS][units.getUnit(units::PRESSURE)];
}

}  // namespace

AltimeterWindow::AltimeterWindow(Menu& menu)
    : FormWindow(menu, menuPhrase(L"ALTIMETER"), "altimeter"),
      sensors(menu.getContext().getSensorManager()),
      units(menu.getContext().getUnitConverter()),
      satellites(get<irr::gui::IGUICheckBox>("satellites")),
      pressure(get<irr::gui::IGUICheckBox>("pressure")),
      hint(get<irr::gui::IGUIElement>("hint")) {
  pressure->setText((L"QNH in " + units.getUnitLabel(units::PRESSURE)).c_str());

  constexpr double lowest = 850, highest = 1100;  // hPa: the weather's records are 870 and 1085
  constexpr int largeStep = 10, smallStep = 1;
  const irr::core::recti place = getForm().getSpecialRectangle("setting");
  // The limits are converted like the value: 850 to 1100 in millibars, or 2510 to 3248 in
  // hundredths of an inch.
  setting = addNumberEditBox(gui, getWindow(), place, place.getWidth() / 6, toSteps(lowest, units),
                             toSteps(highest, units), largeStep, smallStep,
                             toSteps(sensors.getFallbackSeaLevelPressure(), units), -1);
  setting->setDecimals(getDecimals(units));
  update();
}

void AltimeterWindow::update() {
  // If both flags are set, the satellites win.
  const bool isPressure = sensors.getForceAltimeterFallback() && !sensors.getForceGNSSAltitude();
  satellites->setChecked(!isPressure);
  pressure->setChecked(isPressure);
  hint->setVisible(isPressure && !sensors.getMostSuitablePressureData());
  const int steps = toSteps(sensors.getFallbackSeaLevelPressure(), units);
  // The comparison is in steps, so a stored 1013.25 hPa doesn't overwrite a box that stands at
  // 1013.
  if (steps != setting->getValue()) setting->setValue(steps);
}

// Sets the two flags to opposite values, so that one choice always cancels the other.
void AltimeterWindow::choosePressure(bool isPressure) {
  sensors.setForceAltimeterFallback(isPressure);
  sensors.setForceGNSSAltitude(!isPressure);
}

bool AltimeterWindow::processEvent(const irr::SEvent::SGUIEvent& event) {
  if (event.EventType == irr::gui::EGET_CHECKBOX_CHANGED &&
      (event.Caller == satellites || event.Caller == pressure)) {
    // The caller alone decides, not its tick, so tapping the box that is already ticked keeps that
    // choice.
    choosePressure(event.Caller == pressure);
    return false;
  }
  if (event.EventType == engine::EGET_ELEMENT_NOTICE && event.Caller == setting) {
    sensors.setFallbackSeaLevelPressure(toHectopascals(setting->getValue(), units));
    choosePressure(true);  // changing the pressure also selects it
    return false;
  }
  return FormWindow::processEvent(event);
}
