/*
 * Copies map settings into the controls of a form and reads them back. While the window is open,
 * the controls alone hold the pilot's changes: processEvent updates them and reports which button
 * ended the choice, and getSettings collects the result. The controls are found by name, so the
 * names here must match those in the layout.
 */
#include "map2d/windows/OptionsWindow.h"

#include <algorithm>
#include <cmath>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"
#include "gui/windows/RatioWindow.h"
#include "gui/windows/ReadLayout.h"

OptionsWindow::OptionsWindow(ICommonAppContext& context, const MapSettings& settings)
    : OptionsWindow(context, settings, readLayout(context, "2dmapoptions")) {}

// The form takes its size and its parent from the window, so `window` must stay declared before
// `form` in the class.
OptionsWindow::OptionsWindow(ICommonAppContext& context, const MapSettings& settings, IniFile layout)
    : window(getGUI(context),
             addWindowForRatio(getGUI(context), &layout, getScreenArea(context), false, nullptr, -1)),
      form(getGUI(context), &layout, {{0, 0}, window->getRelativePosition().getSize()}, window.get(), false) {
  form.applyLabels("2dmapoptions");
  const Skin& skin = context.getSkin();
  // The ID of a button carries its style, the same number that addButton takes as an ID.
  form.getElement("boptCancel")->setID(skin.getButtonStyle("redNormal"));
  for (const char* name : {"boptOk", "bapplyall"})
    form.getElement(name)->setID(skin.getButtonStyle("greenNormal"));
  // In the order of IArea::RasterKind.
  for (const wchar_t* kind : {L"VFR", L"Low IFR", L"High IFR", L"None", L"Auto"})
    getBackgrounds()->addItem(kind);
  // The backgrounds must be in their list by now, since show selects one of them by its index.
  show(settings);
  getGUI(context)->setFocus(window.get());
}

void OptionsWindow::show(const MapSettings& settings) {
  const auto setNumber = [&](const char* name, int value) {
    form.getElement(name)->setText(std::to_wstring(value).c_str());
  };
  // Each layer links a check box to a member of the settings. getSettings goes through the same
  // table, so a layer added there is both shown and read back.
  for (const MapSettings::Layer& layer : MapSettings::allLayers)
    getCheckBox(layer.checkBox)->setChecked(settings.layers.*layer.isOn);
  getCheckBox("cnose")->setChecked(settings.drawNose);
  getBackgrounds()->setSelected(settings.rasterKind);
  setNumber("enose", settings.noseLength);
  setNumber("eairspaces", settings.airspacesBelowFeet);
  setNumber("etraffic", settings.trafficFilterFeet);
  // 1.2 is shown as 120%. Rounding keeps a product just below a whole number from losing one
  // percent.
  setTextSize(std::lround(100 * settings.textSize));
  // This comes last because it looks at the boxes set above.
  showDependentElements();
}

MapSettings OptionsWindow::getSettings() const {
  // Any setting that has no control here comes back with its default value, not with the one
  // passed to the constructor.
  MapSettings settings;
  for (const MapSettings::Layer& layer : MapSettings::allLayers)
    settings.layers.*layer.isOn = getCheckBox(layer.checkBox)->isChecked();
  settings.drawNose = getCheckBox("cnose")->isChecked();
  // The index in the list is used as the kind, which is why the order of the entries matters.
  settings.rasterKind = IArea::RasterKind(getBackgrounds()->getSelected());
  settings.noseLength = getNumber("enose");
  settings.airspacesBelowFeet = getNumber("eairspaces");
  settings.trafficFilterFeet = getNumber("etraffic");
  // The divisor is a float, so 120 gives 1.2 and not 1.
  settings.textSize = getNumber("tcurrenttextsize") / 100.0f;
  return settings;
}

std::optional<OptionsWindow::Answer> OptionsWindow::processEvent(const irr::SEvent& event) {
  const auto isClicked = [&](const char* name) { return isClickOn(form.getElement(name), event); };
  constexpr int textSizeStep = 10;
  if (isClicked("boptCancel") || isBackKey(event)) return CANCEL;
  if (isClicked("boptHelp")) return HELP;
  if (isClicked("boptOk")) return OK;
  if (isClicked("bapplyall")) return APPLY_TO_ALL;
  // The two size buttons change only the number in the window and give no answer, so the pilot can
  // go on choosing.
  if (isClicked("btextsizeminus")) setTextSize(getNumber("tcurrenttextsize") - textSizeStep);
  if (isClicked("btextsizeplus")) setTextSize(getNumber("tcurrenttextsize") + textSizeStep);
  if (event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == irr::gui::EGET_CHECKBOX_CHANGED)
    showDependentElements();
  return std::nullopt;
}

// Hides options that have no effect while the option above them is off. Hidden boxes keep their
// state, and getSettings still reads them.
void OptionsWindow::showDependentElements() {
  const auto isChecked = [&](const char* name) { return getCheckBox(name)->isChecked(); };
  form.getElement("clowObstacles")->setVisible(isChecked("cterrain"));
  form.getElement("enose")->setVisible(isChecked("cnose"));
  form.getElement("cairways")->setVisible(isChecked("clowIFR") || isChecked("chighIFR"));
  for (const char* name : {"cdescriptions", "cprivateAirports", "cheliports", "cclosed", "cglider",
                           "ctaxiways", "chighways", "crailways", "cwater", "ccoastline", "cborder"})
    form.getElement(name)->setVisible(isChecked("cchartElements"));
}

void OptionsWindow::setTextSize(int percent) {
  constexpr int smallest = 10;
  // The size can't fall below 10: at 15%, the minus button asks for 5 and gets 10.
  form.getElement("tcurrenttextsize")->setText((std::to_wstring(std::max(percent, smallest)) + L"%").c_str());
}

irr::gui::IGUICheckBox* OptionsWindow::getCheckBox(const char* name) const {
  // The cast isn't checked, so the layout must have a check box under this name.
  return static_cast<irr::gui::IGUICheckBox*>(form.getElement(name));
}

irr::gui::IGUIComboBox* OptionsWindow::getBackgrounds() const {
  return static_cast<irr::gui::IGUIComboBox*>(form.getElement("cbackground"));
}

int OptionsWindow::getNumber(const char* name) const {
  // The text size is shown with a percent sign, so the conversion has to read "120%" as 120.
  return convertWStringTo<int>(form.getElement(name)->getText());
}
