/*
 * Passes events and frames to one typing method at a time. Each frame, render compares the focused
 * edit box with isShown and calls show or hide, so that OnSelect and OnDeselect stay paired. An
 * event goes to the shown method first; what that lets through reaches the change key or the
 * filter for number boxes. Beside this, marking goes from FOCUSED through RELEASED to
 * handleEditBoxMarking, which either render or a pressed key sets off.
 */
#include "gui/input/InputSystem.h"

#include <algorithm>
#include <iterator>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "gui/EarlyTaps.h"
#include "gui/ICommonAppContext.h"
#include "gui/input/EditType.h"
#include "gui/input/FocusedEditBox.h"
#include "gui/input/KeepNumber.h"
#include "gui/input/KeyEvents.h"
#include "gui/input/KeyInput.h"
#include "gui/input/KeysOnScreen.h"
#include "gui/input/TouchKeyboard.h"

// The Tab code is not sent from here: processMouseEvent only reads whether this key is pressed.
static TouchKey makeChangeKey(ICommonAppContext* context, const irr::core::recti& place) {
  return {context, {0, 0, irr::KEY_TAB, 1, "media/change.png"}, place};
}

// KeyInput takes index 0, so current starts at 1, the first keyboard on the screen, or at 0 when
// there are no keyboards.
InputSystem::InputSystem(ICommonAppContext* context, const std::vector<KeyboardDefinition>& keyboards,
                         std::vector<std::unique_ptr<IInput>> furtherMethods)
    : context(context),
      device(context->getIrrlichtDevice()),
      gui(device->getGUIEnvironment()),
      changeKey(makeChangeKey(context, getChangeKeyCorner(context))),
      current(keyboards.empty() ? 0 : 1) {
  methods.push_back(std::make_unique<KeyInput>(context));
  for (const KeyboardDefinition& keyboard : keyboards)
    methods.push_back(std::make_unique<TouchKeyboard>(context, keyboard));
  std::move(furtherMethods.begin(), furtherMethods.end(), std::back_inserter(methods));
  // This hands the colour to the methods, so the list must be complete by now.
  setColor(irr::video::SColor(0xFFFFFFFF));
  context->getEventReceiver()->addSubEventReceiver(this);
}

InputSystem::~InputSystem() {
  // The shown method must still get its OnDeselect; KeyInput, for one, switches the soft keyboard
  // off there.
  if (isShown) hide();
  context->getEventReceiver()->removeSubEventReceiver(this);
}

void InputSystem::setColor(irr::video::SColor newColour) {
  colour = newColour;
  for (const auto& method : methods) method->setColor(colour);
}

void InputSystem::setChangeButtonLocation(const irr::core::recti& place) {
  // The new key starts released, so a press that began on the old one is forgotten.
  changeKey = makeChangeKey(context, place);
}

void InputSystem::loadInputSettingsFromIni(const IniFile& config) {
  const auto channel = [&](const std::string& name, const std::string& standard) {
    // Keeps the lowest eight bits: 300 becomes 44, and -1 becomes 255.
    return irr::u32(convertStringTo<int>(config.get("", "inputColor." + name, standard))) & 0xFF;
  };
  setColor({channel("A", "255"), channel("R", "200"), channel("G", "200"), channel("B", "200")});
}

void InputSystem::render() {
  const irr::gui::IGUIEditBox* box = focusedEditBox(gui);
  // The font test also guards the dereference below, since without a font the keys are hidden
  // first.
  const bool isEditing = box && box->getID() != NO_EDIT && context->getFlexibleFont();
  // Not before the finger is lifted from the box: no key may appear under it.
  if (isEditing && !isShown && !isLeftHeld) show(box->getID());
  if (!isEditing && isShown) hide();
  if (isShown) {
    changeKey.render(*context->getFlexibleFont(), colour);
    methods[current]->render();
  }
  constexpr double secondsAfterRelease = 0.25;
  if (marking == RELEASED && getSecs() - releaseTime > secondsAfterRelease) handleEditBoxMarking();
}

// Keeps the current method if it suits, even when an earlier one suits too. KeyInput doesn't
// report that it suits any box, so it gives way to the first suitable method whenever the keys are
// shown anew. When none suits, the current one stays.
void InputSystem::show(int editType) {
  const auto suits = [=](const auto& method) { return method->isPreferredInput(editType); };
  if (!suits(methods[current])) {
    const auto suitable = std::find_if(methods.begin(), methods.end(), suits);
    if (suitable != methods.end()) current = suitable - methods.begin();
  }
  isShown = true;
  EarlyTaps::tell(gui, EarlyTaps::PART);
  methods[current]->OnSelect();
}

void InputSystem::hide() {
  // Cleared first, since IInput promises that OnDeselect comes after the hiding.
  isShown = false;
  methods[current]->OnDeselect();
}

void InputSystem::selectNextMethod() {
  methods[current]->OnDeselect();
  // Wraps around at the end: with three methods, 2 is followed by 0.
  current = (current + 1) % methods.size();
  methods[current]->OnSelect();
}

// The engine expects true for an event that has been used up, the opposite of what processEvent
// returns.
bool InputSystem::OnEvent(const irr::SEvent& event) { return !processEvent(event); }

// False when the event must not be passed on.
bool InputSystem::processEvent(const irr::SEvent& event) {
  if (isShown && !methods[current]->processEvent(event)) return false;
  switch (event.EventType) {
    case irr::EET_MOUSE_INPUT_EVENT:
      return processMouseEvent(event.MouseInput);
    case irr::EET_KEY_INPUT_EVENT:
      // The text must be marked before the engine gets this key, so that a first digit replaces
      // the selected number.
      if (marking == RELEASED && event.KeyInput.PressedDown) handleEditBoxMarking();
      return !isRefused(event.KeyInput);
    case irr::EET_GUI_EVENT:
      processGUIEvent(event.GUIEvent);
      return true;
    default:
      return true;
  }
}

bool InputSystem::processMouseEvent(const irr::SEvent::SMouseInput& mouse) {
  const bool isRelease = mouse.Event == irr::EMIE_LMOUSE_LEFT_UP;
  // A release counts as not held, whatever button states come with it.
  isLeftHeld = mouse.isLeftPressed() && !isRelease;
  if (isShown) {
    // The change happens on release. A held finger that slides off the key counts as one too,
    // because processMouseEvent reports both alike.
    if (changeKey.processMouseEvent(mouse) && !changeKey.getEvent().PressedDown) selectNextMethod();
    if (changeKey.contains(mouse)) return false;
  }
  // Other releases start no timer: an edit box must have got the focus before.
  if (isRelease && marking == FOCUSED) {
    marking = RELEASED;
    releaseTime = getSecs();
  }
  return true;
}

// Boxes for whole numbers accept a point too: the decimals are cut off when the number is read.
static bool isForNumbers(const irr::gui::IGUIEditBox* box) {
  return box && (box->getID() == INT_EDIT || box->getID() == DOUBLE_EDIT);
}

// Whether the key would type a character into a number that can't be part of one.
bool InputSystem::isRefused(const irr::SEvent::SKeyInput& key) const {
  // Shortcuts with Control and codes below the space, such as Backspace with 8, type nothing and
  // so pass.
  const bool isTyped = key.PressedDown && !key.Control && key.Char >= L' ' && key.Char != 0x7F;
  // The character is judged alone, so a minus passes at any place. If it is misplaced,
  // removeInvalidCharacters takes it out after the change.
  return isTyped && isForNumbers(focusedEditBox(gui)) && keepNumber({key.Char}).empty();
}

static void removeInvalidCharacters(irr::gui::IGUIEditBox* box) {
  const std::wstring text = box->getText(), valid = keepNumber(text);
  if (valid != text) box->setText(valid.c_str());
}

void InputSystem::processGUIEvent(const irr::SEvent::SGUIEvent& event) {
  if (!event.Caller || event.Caller->getType() != irr::gui::EGUIET_EDIT_BOX) return;
  const auto box = static_cast<irr::gui::IGUIEditBox*>(event.Caller);
  const int type = box->getID();
  if (event.EventType == irr::gui::EGET_EDITBOX_CHANGED && isForNumbers(box))
    removeInvalidCharacters(box);
  else if (event.EventType == irr::gui::EGET_EDITBOX_ENTER && type != MULTILINE_STRING_EDIT &&
           type != TERMINAL_EDIT) {
    // The next render finds no focused box and hides the keys. Boxes of several lines and
    // terminals keep the focus on Enter.
    gui->setFocus(nullptr);
    EarlyTaps::tell(gui, EarlyTaps::PART);  // the form's "Ok" may lie below the Enter key
  } else if (event.EventType == irr::gui::EGET_ELEMENT_FOCUSED)
    marking = FOCUSED;
}

// Numbers and destinations are mostly typed anew, so the whole text is selected. In other texts the cursor is
// set to the end.
void InputSystem::handleEditBoxMarking() {
  marking = IDLE;  // set first, since the keys typed here come back to processEvent
  const irr::gui::IGUIEditBox* box = focusedEditBox(gui);
  // Without a box the type is NO_EDIT, for which no key is typed.
  const int type = box ? box->getID() : NO_EDIT;
  const bool isTypedAnew = isForNumbers(box) || type == DESTINATION_EDIT;
  if (isTypedAnew || type == STRING_EDIT) typeKey(device, irr::KEY_END);
  constexpr bool control = true;
  if (isTypedAnew) typeKey(device, irr::KEY_KEY_A, L'a', control);
}
