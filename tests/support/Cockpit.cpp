/*
 * Works the application by a script. `play` fills `steps` and runs frames; each frame calls
 * `yieldAndUpdate`, which feeds the sensor and, in every other call, takes one step from the
 * front. A step may open a dialog with a loop of its own, which then carries on with the same
 * script. Steps that came too early go back to the front.
 */
#include "support/Cockpit.h"

#include <algorithm>
#include <stdexcept>

#include "app/FrameLoop.h"
#include "app/StandardConfig.h"
#include "chart/IChart.h"
#include "core/text/Strings.h"
#include "gui/input/KeyEvents.h"
#include "planning/search/SearchBoxHandler.h"
#include "support/DroppedTap.h"
#include "support/Finger.h"
#include "support/OneSensor.h"
#include "support/Paths.h"
#include "support/TestChart.h"

using namespace irr::gui;

Cockpit::Home::Home() {
  createStandardConfig(buildFolder() + "media/defaults/").save(*this / "data/config.ini");
  // The folder must exist by now: `copy` puts the file into a folder, but would otherwise create a
  // file named "data".
  std::filesystem::copy(buildFolder() + "media/defaults/aircrafts.ini", *this / "data");
  installPracticeChart(*this / ".Velmora/ChartData");
}

Cockpit::Cockpit(irr::IrrlichtDevice* device, const Home& home)
    : Context(device, (home / "velmora").c_str()), sensor(loadTestSensor(getSensorManager())) {
  aircraft.report(sensor);
}

IGUIElement* Cockpit::getRoot() { return getIrrlichtDevice()->getGUIEnvironment()->getRootGUIElement(); }

// Lists the visible elements. Elements below a window that fills the screen don't count.
static void listVisible(IGUIElement* element, const irr::core::recti& screen,
                        std::vector<IGUIElement*>& visible) {
  if (!element->isVisible()) return;
  // A window over the whole screen hides what was listed so far, so the list starts again with it
  // and its children.
  if (element->getType() == EGUIET_WINDOW && element->getAbsolutePosition() == screen) visible.clear();
  visible.push_back(element);
  for (IGUIElement* child : element->getChildren()) listVisible(child, screen, visible);
}

static std::vector<IGUIElement*> listVisible(IGUIElement* root) {
  std::vector<IGUIElement*> visible;
  listVisible(root, root->getAbsolutePosition(), visible);
  return visible;
}

// The element's text. A combo box without a choice has none.
static std::wstring getText(const IGUIElement* element) {
  return element->getText() ? element->getText() : L"";
}

static std::vector<std::wstring> getRows(const IGUIElement* element) {
  std::vector<std::wstring> rows;
  const auto* list =
      element->getType() == EGUIET_LIST_BOX ? static_cast<const IGUIListBox*>(element) : nullptr;
  for (irr::u32 row = 0; list && row < list->getItemCount(); ++row) rows.push_back(list->getListItem(row));
  return rows;
}

// The separator keeps words from matching across two elements: "No" and "fix" become "No|fix|".
// Line breaks count as spaces.
bool Cockpit::shows(const std::wstring& words) {
  std::wstring text;
  for (const IGUIElement* element : listVisible(getRoot())) {
    text += getText(element) + L'|';
    for (const std::wstring& row : getRows(element)) text += row + L'|';
  }
  std::ranges::replace(text, L'\n', L' ');
  return text.find(words) != std::wstring::npos;
}

void Cockpit::tapText(const std::wstring& text) {
  std::vector<IGUIElement*> visible = listVisible(getRoot());
  // Parents and earlier siblings are listed first, so the reversed list prefers what lies on top.
  std::ranges::reverse(visible);
  for (const IGUIElement* element : visible) {
    if (text == getText(element) || text == convertUtf8ToWString(element->getName()))
      return tap(getIrrlichtDevice(), element);
    const std::vector<std::wstring> rows = getRows(element);
    const irr::core::recti place = element->getAbsolutePosition();
    // Taps the middle of the row, taking rows to be as high as a button and the list not to be
    // scrolled: the third row is 2.5 heights below the top.
    if (const auto row = std::ranges::find(rows, text); row != rows.end())
      return tap(getIrrlichtDevice(), place.getCenter().X,
                 place.UpperLeftCorner.Y + int((row - rows.begin() + 0.5) * getRecommendedButtonHeight()));
  }
  throw std::logic_error("not on the screen: " + convertWStringToUtf8String(text));
}

// An element must have the focus. Its text is selected first, so that the first character replaces
// it.
void Cockpit::type(const std::wstring& text) {
  irr::IrrlichtDevice* device = getIrrlichtDevice();
  focusAndSelectAll(device, device->getGUIEnvironment()->getFocus());
  // The key code is the same for all characters but the line break; the character itself carries
  // the text.
  for (const wchar_t character : text)
    typeKey(device, character == L'\n' ? irr::KEY_RETURN : irr::KEY_KEY_X, character);
  // Hides the on-screen keyboard.
  device->getGUIEnvironment()->setFocus(device->getGUIEnvironment()->getFocus()->getParent());
}

void Cockpit::retype(const std::wstring& oldText, const std::wstring& text) {
  for (IGUIElement* element : listVisible(getRoot()))
    if (element->getType() == EGUIET_EDIT_BOX && oldText == element->getText()) {
      getIrrlichtDevice()->getGUIEnvironment()->setFocus(element);
      type(text);
      // If the box still has its old text, the typing was lost and is repeated as the next step.
      // Equal texts are excepted, since they would repeat for ever.
      const bool isFormTooNew = oldText != text && oldText == element->getText();
      if (isFormTooNew) steps.emplace_front([=, this] { retype(oldText, text); });
      return;
    }
  throw std::logic_error("no edit box reads " + convertWStringToUtf8String(oldText));
}

void Cockpit::turnScreen() {
  irr::video::IVideoDriver* driver = getIrrlichtDevice()->getVideoDriver();
  driver->OnResize({driver->getScreenSize().Height, driver->getScreenSize().Width});
  isTurning = true;
}

int Cockpit::findElement(const std::string& identifier) {
  // Throws when nothing matches the identifier.
  return getChart()->getMatchingChartElements(identifier, 1).at(0);
}

void Cockpit::play(std::initializer_list<Step> script) {
  play([] {}, script);
}

void Cockpit::play(const std::function<void()>& open, std::initializer_list<Step> script) {
  constexpr int framesToSettle = 3;
  steps.assign(script);
  idleFrames = 0;
  open();
  // The frames end after three idle ones. `open` comes before this loop, so a dialog that it waits
  // for must be worked by the script from within.
  FrameLoop loop(*this);
  while (idleFrames < framesToSettle) loop.runFrame();
}

ScreenState Cockpit::yieldAndUpdate() {
  constexpr int patience = 10;
  aircraft.report(sensor);
  if (!hasFix) sensor.records.clear();
  // No step is taken until the application reports the changed screen.
  if (isTurning) {
    const ScreenState state = Context::yieldAndUpdate();
    isTurning = state != SCREEN_CHANGED;
    return state;
  }
  // `play` stops after 3 idle frames, so more than 10 can pass only while a dialog's own loop is
  // still running.
  if (steps.empty() && ++idleFrames > patience) throw std::logic_error("a dialog waits for ever");
  if (steps.empty() || (isResting = !isResting)) return SCREEN_UNCHANGED;
  // A copy, because `pop_front` destroys the original, and the step may be needed again below.
  const Step step = steps.front();
  steps.pop_front();
  step.act ? step.act() : tapText(step.text);
  // The events must be looked at here, before the loop takes them. A dropped tap is repeated after
  // another resting frame.
  if (isTapDropped(getEvents())) steps.push_front(step);
  return SCREEN_UNCHANGED;
}
