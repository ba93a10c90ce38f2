/*
 * Lets the pilot pick an element of the chart with the search box and type a heading and an
 * altitude. The constructor fills the fields and ties the context's search handler to this
 * dialog's widgets; from then on each event passes that handler before the layout gets it.
 * accept() turns the selection and the texts into a Location and closes the dialog, while "bstop"
 * closes it with nothing chosen.
 */
#include "devices/position/LocationDialog.h"

#include <algorithm>

#include "chart/IChart.h"
#include "core/math/Angles.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "gui/windows/MessageBox.h"
#include "planning/IPlanningContext.h"
#include "planning/search/SearchBoxHandler.h"

// The text is read as a whole number in the pilot's own unit and limited only after the
// conversion. With feet, 3000 becomes about 914 m, and 200000, which would be 60960 m, becomes
// 30000 m.
static double readMetres(const std::wstring& text, const units::UnitConverter& converter) {
  constexpr double lowest = -500, highest = 30000;  // beyond them it would be taken for a sensor's fault
  const double factor =
      units::UnitConverter::lengthFactors[units::METRES][converter.getUnit(units::ALTITUDE)];
  return std::clamp(convertWStringTo<int>(text) * factor, lowest, highest);
}

LocationDialog::LocationDialog(IPlanningContext& context, const LocationTexts& texts)
    : LayoutDialog(context, "simulation", FILLING_THE_SCREEN), context(context) {
  onClick("bstart", "greenNormal", [this] { accept(); });
  onClick("bstop", "redNormal", [this] { close(); });
  setBackButton("bstop");
  const std::wstring& unit = context.getUnitConverter().getUnitLabel(units::ALTITUDE);
  get("textaltitude")->setText((L"Altitude in " + unit).c_str());
  get("eheading")->setText(texts.heading.c_str());
  get("ealtitude")->setText(texts.altitude.c_str());
  auto* results = get<irr::gui::IGUIListBox>("ldest");
  results->setItemHeight(context.getRecommendedButtonHeight());
  // The handler belongs to the context and not to the dialog, so each new dialog has to give it
  // its own widgets.
  context.getSearchBoxHandler().init({.name = get<irr::gui::IGUIEditBox>("edest"),
                                      .results = results,
                                      .recent = get<irr::gui::IGUIButton>("brecent")});
}

void LocationDialog::processEvent(const irr::SEvent& event) {
  context.getSearchBoxHandler().processEvent(event);
  LayoutDialog::processEvent(event);
}

void LocationDialog::accept() {
  SearchBoxHandler& search = context.getSearchBoxHandler();
  const std::optional<int> index = search.getSelectedChartElement();
  // No selection and no chart both end in a null element. The dialog then stays open, so the pilot
  // can choose again.
  const IChartElement* element =
      index && context.getChart() ? context.getChart()->getChartElement(*index) : nullptr;
  if (!element) {
    new MessageBox(context.getIrrlichtDevice(), L"Error: No location selected.");
    return;
  }
  const LocationTexts texts = getTexts();
  chosen = {element->getPosition(), int(Angle0to360(convertWStringTo<int>(texts.heading))),
            readMetres(texts.altitude, context.getUnitConverter())};
  search.finish();
  close();
}
