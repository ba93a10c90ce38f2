#include "menu/Menu.h"

#include <utility>

#include "gui/skin/Skin.h"
#include "gui/windows/CMBox.h"
#include "menu/AltimeterWindow.h"
#include "menu/EntriesWindow.h"
#include "menu/PlaybackWindow.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"

Menu::Menu(IPanelContext& context, bool hasColouredButtons) : context(context) {
  std::vector<MenuEntry> lower, upper;
  for (MenuEntry& entry : listMenuEntries(*this)) {
    if (entry.place == MenuEntry::WINDOW) continue;
    const bool isAbove = entry.place == MenuEntry::TOOLS && context.getScreen().portrait;
    (isAbove ? upper : lower).push_back(std::move(entry));
  }
  rows.emplace_back(context, getLowerLimit(), lower, hasColouredButtons);
  if (!upper.empty()) rows.emplace_back(context, 0, upper, hasColouredButtons);
}

Menu::~Menu() { Menu::hideMenuWindows(); }

int Menu::getUpperLimit() const {
  return context.getScreen().portrait ? context.getScreen().recommendedButtonHeight : 0;
}

int Menu::getLowerLimit() const {
  return context.getScreen().screenHeight - context.getScreen().recommendedButtonHeight;
}

void Menu::render(irr::core::recti) {
  if (!window) return;
  window->update();
  const irr::core::recti place = window->getPlace();
  context.getPanelManager().getMessages().updateNonMessageYArea(place.UpperLeftCorner.Y,
                                                                place.LowerRightCorner.Y);
}

void Menu::renderInMenuPreview() {
  if (window) window->renderPreview();
}

void Menu::setVisible(bool visible) {
  for (MenuRow& row : rows) row.setVisible(visible);
}

// ---- windows ----

void Menu::open(CreateMenuWindow create) {
  hideMenuWindows();
  context.getPanelManager().hideAllPanelGUI();
  window = create(*this);
  opened = create;
  for (MenuRow& row : rows) row.showOpened(opened);
}

void Menu::hideMenuWindows() {
  if (!window) return;
  window.reset();
  opened = nullptr;
  for (MenuRow& row : rows) row.showOpened(nullptr);
  context.getPanelManager().getMessages().clearNonMessageYArea();
}

void Menu::showAltimeterSettings() { open(createMenuWindow<AltimeterWindow>); }

void Menu::showPlaybackGUI() { open(createMenuWindow<PlaybackWindow>); }

// The window may show what there was before.
void Menu::OnSensorChanged() {
  if (window) open(opened);
}

// ---- input ----

bool Menu::processEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_GUI_EVENT) return true;
  if (handleAnswer(event.GUIEvent)) return false;
  for (const MenuRow& row : rows)
    if (const MenuEntry* entry = row.findClicked(event.GUIEvent)) {
      act(*entry);
      return false;
    }
  const std::shared_ptr<MenuWindow> inUse = window;
  return !inUse || inUse->processEvent(event.GUIEvent);
}

void Menu::act(const MenuEntry& entry) {
  if (!entry.window)
    entry.act();
  else if (entry.window == opened)
    hideMenuWindows();
  else
    open(entry.window);
}

void Menu::ask(const std::wstring& text, const wchar_t* yes, std::function<void()> goOn) {
  constexpr irr::f32 shareOfScreen = 0.75f;
  question.box = new CMBox(context.getIrrlichtDevice(), text, shareOfScreen, shareOfScreen, yes, L"Cancel",
                           context.getSkin().getButtonStyle("redNormal"), -1, true, irr::gui::EGUIA_CENTER,
                           irr::gui::EGUIA_CENTER);
  question.goOn = std::move(goOn);
}

bool Menu::handleAnswer(const irr::SEvent::SGUIEvent& event) {
  const bool isYes = event.EventType == irr::gui::EGET_MESSAGEBOX_YES;
  const bool isAnswer = isYes || event.EventType == irr::gui::EGET_MESSAGEBOX_NO;
  if (!isAnswer || event.Caller != question.box) return false;
  const Question answered = std::exchange(question, {});
  if (isYes) answered.goOn();
  return true;
}
