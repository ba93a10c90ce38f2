/*
 * Runs the menu bar and at most one window opened from it. Mouse events serve only to close the
 * window at a tap beside it. GUI events go first to an answered question, then to the bar's
 * buttons, then to the open window, and processEvent returns false once an event is used up.
 * `window` and `opened` are set and cleared together, so the pressed button on the bar matches the
 * window on the screen.
 */
#include "menu/Menu.h"

#include <utility>

#include "gui/EarlyTaps.h"
#include "gui/input/FocusedEditBox.h"
#include "gui/skin/Skin.h"
#include "gui/windows/MessageBox.h"
#include "menu/AltimeterWindow.h"
#include "menu/MenuPhrases.h"
#include "menu/PlaybackWindow.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"

Menu::Menu(IPlanningContext& context, IMenuHost& host, bool hasColouredButtons)
    : context(context), host(host) {
  // FLIGHT and SETUP entries belong to windows, so the bar skips them. On a portrait screen TOOLS
  // go to a second row at the top and PAGES stay below; otherwise both share the lower row in the
  // list's order.
  std::vector<MenuEntry> lower, upper;
  for (MenuEntry& entry : listMenuEntries(*this)) {
    if (entry.place != MenuEntry::PAGES && entry.place != MenuEntry::TOOLS) continue;
    const bool isAbove = entry.place == MenuEntry::TOOLS && context.getScreen().portrait;
    (isAbove ? upper : lower).push_back(std::move(entry));
  }
  rows.emplace_back(context, getLowerLimit(), lower, hasColouredButtons);
  if (!upper.empty()) rows.emplace_back(context, 0, upper, hasColouredButtons);
}

// The rows still exist here, as members are destroyed only after this body, so their buttons can
// still be released.
Menu::~Menu() { Menu::closeMenuWindow(); }

int Menu::getUpperLimit() const {
  return context.getScreen().portrait ? context.getScreen().recommendedButtonHeight : 0;
}

int Menu::getLowerLimit() const {
  return context.getScreen().screenHeight - context.getScreen().recommendedButtonHeight;
}

void Menu::render(irr::core::recti) {
  if (!window) return;
  window->update();
  context.getPanelManager().getMessages().keepInSight(window->getPlace(), PlacesInSight::USEFUL);
}

void Menu::renderMenuPreviews() {
  if (window) window->renderPreview();
}

void Menu::setVisible(bool visible) {
  for (MenuRow& row : rows) row.setVisible(visible);
}

// ---- windows ----

void Menu::open(CreateMenuWindow create) {
  // Closing sets `opened` to null, so it is set again only after the new window exists. `create`
  // is a copy, which lets OnSensorChanged pass `opened` itself.
  closeMenuWindow();
  context.getPanelManager().hideAllPanelGUI();
  window = create(*this);
  opened = create;
  for (MenuRow& row : rows) row.showOpened(opened);
}

void Menu::closeMenuWindow() {
  if (!window) return;
  removeWindow();
  EarlyTaps::tell(context.getIrrlichtDevice()->getGUIEnvironment());
}

void Menu::removeWindow() {
  window.reset();
  opened = nullptr;
  for (MenuRow& row : rows) row.showOpened(nullptr);
}

void Menu::showAltimeterSettings() { open(createMenuWindow<AltimeterWindow>); }

void Menu::showPlaybackGUI() { open(createMenuWindow<PlaybackWindow>); }

// Opens the present window anew, since it may show sensors that no longer exist.
void Menu::OnSensorChanged() {
  if (window) open(opened);
}

void Menu::OnProcedureChanged() {
  if (window) window->OnProcedureChanged();
}

// ---- input ----

bool Menu::processEvent(const irr::SEvent& event) {
  if (event.EventType == irr::EET_MOUSE_INPUT_EVENT) return !closeAtTapBeside(event.MouseInput);
  if (event.EventType != irr::EET_GUI_EVENT) return true;
  if (handleAnswer(event.GUIEvent)) return false;
  for (const MenuRow& row : rows)
    if (const MenuEntry* entry = row.findClicked(event.GUIEvent)) {
      act(*entry);
      return false;
    }
  // The window's code may call open or closeMenuWindow, which reset `window`. This second
  // reference keeps the object alive until its processEvent has returned.
  const std::shared_ptr<MenuWindow> inUse = window;
  return !inUse || inUse->processEvent(event.GUIEvent);
}

// Closes the window at a press beside it. True until that finger is lifted, so that no panel gets the tap.
bool Menu::closeAtTapBeside(const irr::SEvent::SMouseInput& mouse) {
  // The release that ends a closing tap still counts as part of it, and the flag is cleared for
  // the next tap.
  if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP) return std::exchange(isClosingTap, false);
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) {
    isClosingTap = window && isBesideWindow({mouse.X, mouse.Y});
    if (isClosingTap) removeWindow();  // nothing new appears under the finger: it can go on at once
  }
  return isClosingTap;
}

// Whether the point is on the panels beside the window. Never true while a question or the on-screen keyboard
// is open.
bool Menu::isBesideWindow(const irr::core::vector2di& point) const {
  // `window` must not be null here; closeAtTapBeside tests it first.
  if (question || focusedEditBox(context.getIrrlichtDevice()->getGUIEnvironment())) return false;
  return point.Y >= getUpperLimit() && point.Y < getLowerLimit() && !window->getPlace().isPointInside(point);
}

// Each window class has its own createMenuWindow function, so comparing the pointers tells whether
// the clicked entry's window is the open one.
void Menu::act(const MenuEntry& entry) {
  if (!entry.window)
    entry.act();
  else if (entry.window == opened)
    closeMenuWindow();
  else
    open(entry.window);
}

void Menu::ask(const std::wstring& text, const std::wstring& yes, std::function<void()> goOn) {
  constexpr irr::f32 shareOfScreen = 0.75f;
  irr::IrrlichtDevice* device = context.getIrrlichtDevice();
  auto* box = new MessageBox(device, text, shareOfScreen, shareOfScreen, yes.c_str(),
                             menuPhrase(L"CANCEL").c_str(), context.getSkin().getButtonStyle("redNormal"));
  question.reset(new Question{{device->getGUIEnvironment(), box}, std::move(goOn)});
}

bool Menu::handleAnswer(const irr::SEvent::SGUIEvent& event) {
  const bool isYes = event.EventType == irr::gui::EGET_MESSAGEBOX_YES;
  const bool isAnswer = isYes || event.EventType == irr::gui::EGET_MESSAGEBOX_NO;
  // Other message boxes send the same events, so the caller has to be compared too.
  if (!isAnswer || !question || event.Caller != question->box.get()) return false;
  // Moved out before goOn runs, so that goOn may ask a new question without deleting the function
  // being executed. The box goes away at the return, for either answer.
  const std::unique_ptr<Question> answered = std::move(question);
  if (isYes) answered->goOn();
  return true;
}
