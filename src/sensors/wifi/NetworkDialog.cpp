#include "sensors/wifi/NetworkDialog.h"

#include "core/Logger.h"
#include "core/files/Files.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/input/EditType.h"
#include "gui/windows/MessageBox.h"
#include "gui/windows/PlainWindow.h"

using irr::core::recti;
using irr::gui::IGUIElement;

namespace {

constexpr int rowCount = 8, gap = 5;
constexpr std::size_t shortestKey = 8;  // that WPA takes
const char* const settingsPath = "data/hotspot.ini";

recti placeWindow(ICommonAppContext& context) {
  const recti screen = getScreenArea(context);
  const irr::core::vector2di half(2 * context.getRecommendedButtonWidth(),
                                  rowCount * (context.getRecommendedButtonHeight() + gap) / 2);
  return limitRect({screen.getCenter() - half, screen.getCenter() + half}, screen);
}

}  // namespace

NetworkDialog::NetworkDialog(ICommonAppContext& context, WifiControl& wifi)
    : context(context),
      wifi(wifi),
      gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      window(gui, addPlainWindow(gui, placeWindow(context), true)) {
  addQuestion();
  addForm();
  showForm(false);
}

WifiControl::Choice NetworkDialog::run() {
  return ModalLoop(&context).run(*this) == ModalLoop::CLOSED ? choice : WifiControl::CANCELLED;
}

// ---- elements ----

recti NetworkDialog::getPlace(int row, int rows, double left, double right) const {
  const int width = window->getRelativePosition().getWidth() - 2 * gap;
  const int rowHeight = (window->getRelativePosition().getHeight() - 2 * gap) / rowCount;
  return {int(left * width) + 2 * gap, row * rowHeight + gap, int(right * width), (row + rows) * rowHeight};
}

IGUIElement* NetworkDialog::addPage(const wchar_t* text, int textRows) {
  IGUIElement* page = gui->addTab({{0, 0}, window->getRelativePosition().getSize()}, window.get());
  gui->addStaticText(text, getPlace(0, textRows), false, true, page)
      ->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
  return page;
}

void NetworkDialog::addQuestion() {
  question = addPage(
      L"For successful receiving/sending of UDP packets it is required to establish a network connection. "
      L"Usually one device is used to create a Wi-Fi hotspot and all other devices connect to this hotspot.\n"
      L"Note: Not all Android devices support creation of hotspots.",
      5);
  openButton = gui->addButton(getPlace(5), question, -1, L"Create a hotspot");
  openButton->setEnabled(wifi.isHotspotSupported());
  joinButton = gui->addButton(getPlace(6), question, -1, L"Connect to an existing hotspot");
  cancelButton = gui->addButton(getPlace(7), question, -1, L"Cancel");
}

void NetworkDialog::addForm() {
  form = addPage(
      L"A network connection must be established for successful UDP Forwarding. Do you wish to create a "
      L"Wi-Fi hotspot?",
      3);
  const IniFile settings(context.getPath(settingsPath));
  nameBox = addField(L"Hotspot name (SSID):", settings.get("", "SSID"), 3);
  keyBox = addField(L"Key (8 characters or more):", settings.get("", "Key"), 4);
  keyBox->setPasswordBox(true);
  backButton = gui->addButton(getPlace(7, 1, 0, 0.5), form, -1, L"Cancel");
  createButton = gui->addButton(getPlace(7, 1, 0.5, 1), form, -1, L"Create");
}

irr::gui::IGUIEditBox* NetworkDialog::addField(const wchar_t* label, const std::string& value, int row) {
  gui->addStaticText(label, getPlace(row, 1, 0, 0.5), false, true, form)
      ->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
  return gui->addEditBox(convertUtf8ToWString(value).c_str(), getPlace(row, 1, 0.5, 1), true, form,
                         STRING_EDIT);
}

void NetworkDialog::showForm(bool isShown) {
  question->setVisible(!isShown);
  form->setVisible(isShown);
  gui->setFocus(window.get());
}

// ---- what the pilot does ----

void NetworkDialog::processEvent(const irr::SEvent& event) {
  const bool goesBack = isBackKey(event) || isClickOn(backButton, event) || isClickOn(cancelButton, event);
  if (goesBack) return form->isVisible() ? showForm(false) : close(WifiControl::CANCELLED);
  if (isClickOn(openButton, event)) showForm(true);
  if (isClickOn(joinButton, event)) close(WifiControl::JOINS_NETWORK);
  if (isClickOn(createButton, event)) createHotspot();
}

void NetworkDialog::createHotspot() {
  if (std::wstring_view(keyBox->getText()).size() < shortestKey) {
    new MessageBox(context.getIrrlichtDevice(), L"Error: Key length too short. (Minimum: 8 characters)");
    return;
  }
  const std::string name = convertWStringToUtf8String(nameBox->getText());
  const std::string key = convertWStringToUtf8String(keyBox->getText());
  const std::string path = context.getPath(settingsPath);
  IniFile settings(path);
  settings.set("", "SSID", name);
  settings.set("", "Key", key);
  if (!keepPrivate(path) || !settings.save(path)) {
    new MessageBox(context.getIrrlichtDevice(), L"The hotspot's name and key can't be saved.");
    return;
  }
  wifi.setWPAHotspot(name, key);
  writeLog("Creating Hotspot...\n");
  close(WifiControl::HOTSPOT_REQUESTED);
}

void NetworkDialog::close(WifiControl::Choice answer) {
  choice = answer;
  window->setVisible(false);
}
