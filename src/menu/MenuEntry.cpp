#include "menu/MenuEntry.h"

#include <algorithm>

#include "core/IMessages.h"
#include "menu/AltimeterWindow.h"
#include "menu/EntriesWindow.h"
#include "menu/ForwardingWindow.h"
#include "menu/Menu.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "panels/setup/PanelSetup.h"
#include "sensors/SensorManager.h"

// A sensor may have something else to do than to be calibrated, and says what.
static std::wstring getCalibrationLabel(const SensorManager& sensors) {
  for (int i = 0; i < sensors.getSensorInterfaceCount(); ++i)
    if (const wchar_t* label = sensors.getSensorInterface(i)->getCalibLabelOverride()) return label;
  return L"Calibrate";
}

static void calibrate(IPanelContext& context) {
  constexpr int milliseconds = 5000;
  SensorManager& sensors = context.getSensorManager();
  if (!sensors.OnCalibrationButtonPressed())
    context.getMessages().setMessage(&sensors, L"No sensor can be calibrated.", IMessages::MC_GREY,
                                     milliseconds);
}

std::vector<MenuEntry> listMenuEntries(Menu& menu) {
  IPanelContext& context = menu.getContext();
  PanelManager& panels = context.getPanelManager();
  const auto exit = [&context] { context.setShallExit(true); };
  return {
      {MenuEntry::PAGES, "std", L"<", [&panels] { panels.previousPage(); }},
      {MenuEntry::TOOLS, "std", L"Menu", {}, createMenuWindow<EntriesWindow>},
      {MenuEntry::TOOLS, "altimeter", L"", {}, createMenuWindow<AltimeterWindow>},
      {MenuEntry::WINDOW, "std", getCalibrationLabel(context.getSensorManager()),
       [&context] { calibrate(context); }},
      {MenuEntry::WINDOW, "std", L"Panel Setup", [&context] { selectPanelSettings(context); }},
      {MenuEntry::WINDOW, "std", L"Sensors", [&context] { context.getSensorManager().requestSensorSetup(); }},
      {MenuEntry::WINDOW, "std", L"Record and forward", {}, createMenuWindow<ForwardingWindow>},
      {MenuEntry::WINDOW, "std", L"Exit",
       [&menu, exit] { menu.ask(L"Do you want to exit Velmora?", L"Exit", exit); }},
      {MenuEntry::TOOLS, "help", L"", [&context] { context.showManual("index.hti"); }},
      {MenuEntry::PAGES, "std", L">", [&panels] { panels.nextPage(); }},
  };
}

const MenuEntry* findClicked(const std::vector<MenuButton>& buttons, const irr::SEvent::SGUIEvent& event) {
  if (event.EventType != irr::gui::EGET_BUTTON_CLICKED) return nullptr;
  const auto clicked = std::ranges::find(buttons, event.Caller, &MenuButton::button);
  return clicked == buttons.end() ? nullptr : &clicked->entry;
}
