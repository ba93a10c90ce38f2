/*
 * Builds the list of everything the menu offers and finds the entry for a clicked button. An entry
 * has either a function to run or a window to open, and its place decides whether the bar or one
 * of the windows shows it. The list reflects the state at the time of the call, such as a sensor's
 * calibration label or whether there are radios.
 */
#include "menu/MenuEntry.h"

#include <algorithm>

#include "core/IMessages.h"
#include "menu/AltimeterWindow.h"
#include "menu/ChartElementsWindow.h"
#include "menu/FlightPlanWindow.h"
#include "menu/FlightWindow.h"
#include "menu/ForwardingWindow.h"
#include "menu/GeneralSettings.h"
#include "menu/IMenuHost.h"
#include "menu/Menu.h"
#include "menu/MenuPhrases.h"
#include "menu/PreferenceDialog.h"
#include "menu/RadioDialog.h"
#include "menu/SetupWindow.h"
#include "panels/PanelManager.h"
#include "panels/setup/PanelSetup.h"
#include "planning/IPlanningContext.h"
#include "sensors/SensorManager.h"
#include "updates/UpdateManager.h"

using enum MenuEntry::Place;

// The caption for the calibration. A sensor can replace it, if it offers something else there.
static std::wstring getCalibrationLabel(const SensorManager& sensors) {
  // The first sensor in the manager's order that has a label decides. The label is a phrase key,
  // not finished text.
  for (int i = 0; i < sensors.getSensorInterfaceCount(); ++i)
    if (const wchar_t* label = sensors.getSensorInterface(i)->getCalibrationLabel()) return menuPhrase(label);
  return menuPhrase(L"CALIBRATE");
}

static void calibrate(IPanelContext& context) {
  constexpr int milliseconds = 5000;
  SensorManager& sensors = context.getSensorManager();
  // When the call returns false, the pilot gets a grey message for five seconds, so the press
  // doesn't seem to be ignored.
  if (!sensors.OnCalibrationButtonPressed())
    context.getMessages().setMessage(&sensors, menuPhrase(L"NO_CALIBRATION"), IMessages::MC_GREY,
                                     milliseconds);
}

static void askForNewLeg(Menu& menu) {
  menu.getContext().requestNewProcedure(std::nullopt);
  menu.closeMenuWindow();
}

static void showAircraftSetup(Menu& menu) {
  menu.getHost().showAircraftSetup();
  menu.closeMenuWindow();
}

static void askToExit(Menu& menu) {
  // The answer comes after this function has returned. The lambda may still refer to the Menu,
  // because the Menu owns the question and removes it when deleted.
  menu.ask(menuPhrase(L"EXIT_QUESTION"), menuPhrase(L"EXIT"), [&] { menu.getContext().setShallExit(true); });
}

std::vector<MenuEntry> listMenuEntries(Menu& menu) {
  // The entries keep references to these objects, which outlive them.
  IPlanningContext& context = menu.getContext();
  PanelManager& panels = context.getPanelManager();
  SensorManager& sensors = context.getSensorManager();
  // "<" stands before the tools and ">" after them, so in landscape they enclose the tools in one
  // row; in portrait they are left alone in the lower row. RADIOS has to spell out the null
  // window, since isShown comes after it.
  std::vector<MenuEntry> entries{
      {PAGES, "std", L"<", [&] { panels.previousPage(); }},
      {TOOLS, "std", menuPhrase(L"MENU"), {}, createMenuWindow<FlightWindow>},
      {TOOLS, "direct", L"", [&] { askForNewLeg(menu); }},
      {TOOLS, "proc", L"", {}, createMenuWindow<FlightPlanWindow>},
      {TOOLS, "altimeter", L"", {}, createMenuWindow<AltimeterWindow>},
      {TOOLS, "gear", L"", {}, createMenuWindow<SetupWindow>},
      {TOOLS, "help", L"", [&] { context.showManual("index.hti"); }},
      {PAGES, "std", L">", [&] { panels.nextPage(); }},

      {FLIGHT, "std", menuPhrase(L"RADIOS"), [&] { tuneRadios(context); }, nullptr, hasRadios(context)},
      {FLIGHT, "std", getCalibrationLabel(sensors), [&] { calibrate(context); }},
      {FLIGHT, "std", menuPhrase(L"EXIT"), [&] { askToExit(menu); }},

      {SETUP, "std", menuPhrase(L"PANEL_SETUP"), [&] { arrangePages(context); }},
      {SETUP, "std", menuPhrase(L"SENSORS"), [&] { sensors.requestSensorSetup(); }},
      {SETUP, "std", menuPhrase(L"FORWARDING"), {}, createMenuWindow<ForwardingWindow>},
      {SETUP, "std", menuPhrase(L"GENERAL"), [&] { editGeneralSettings(menu); }},
      {SETUP, "std", menuPhrase(L"CHART_ELEMENTS"), {}, createMenuWindow<ChartElementsWindow>},
      {SETUP, "std", menuPhrase(L"AIRCRAFT"), [&] { showAircraftSetup(menu); }},
      {SETUP, "std", menuPhrase(L"DATA"), [&] { menu.getHost().getUpdateManager().requestDataWindow(); }},
      {SETUP, "std", menuPhrase(L"PREFERENCES"), [&] { changePreferences(context); }},
      {SETUP, "std", menuPhrase(L"LANGUAGE"), [&] { chooseLanguage(menu); }},
      {SETUP, "std", menuPhrase(L"STANDARD"), [&] { askForStandardConfig(menu); }},
  };
  // Users of the list needn't look at isShown: without radios, the RADIOS entry is already gone.
  std::erase_if(entries, [](const MenuEntry& entry) { return !entry.isShown; });
  return entries;
}

const MenuEntry* findClicked(const std::vector<MenuButton>& buttons, const irr::SEvent::SGUIEvent& event) {
  if (event.EventType != irr::gui::EGET_BUTTON_CLICKED) return nullptr;
  // The result points into `buttons` and is valid only as long as that vector is unchanged. A
  // click on a button outside it gives null.
  const auto clicked = std::ranges::find(buttons, event.Caller, &MenuButton::button);
  return clicked == buttons.end() ? nullptr : &clicked->entry;
}
