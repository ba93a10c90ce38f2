#include "app/EventReceiver.h"

#include <algorithm>
#include <string_view>
#include <utility>

#include "gui/EventChecks.h"
#include "gui/FindGUIElement.h"
#include "gui/elements/scrolling/MouseWheel.h"

// Whether a modal window, such as a question, keeps the pilot from touching the element.
static bool isBehindModalWindow(irr::gui::IGUIElement* root, irr::gui::IGUIElement* element) {
  // Only modal layers claim a point beyond the screen's edge, and the uppermost of them is found first.
  const irr::gui::IGUIElement* modalLayer = root->getElementFromPoint({-1, -1});
  return modalLayer && !modalLayer->isMyChild(element);
}

static bool isInMessageBox(const irr::gui::IGUIElement* element) {
  while (element && element->getType() != irr::gui::EGUIET_MESSAGE_BOX) element = element->getParent();
  return element != nullptr;
}

EventReceiver::EventReceiver(irr::IrrlichtDevice* device, int capacity)
    : device(device), capacity(capacity), earlyTaps(device) {
  irr::core::array<irr::SJoystickInfo> found;
  if (device->activateJoysticks(found)) joysticks = JoystickStates(found);
}

bool EventReceiver::OnEvent(const irr::SEvent& event) {
  // Log texts aren't queued: they also come from other threads, and are deleted after this call.
  if (event.EventType == irr::EET_LOG_TEXT_EVENT) return false;
  if (event.EventType == irr::EET_JOYSTICK_INPUT_EVENT) {
    joysticks.update(event.JoystickEvent);
    return true;
  }
  // The engine has only this event for low memory. X11 itself never sends it.
  if (event.EventType == irr::EET_APPLICATION_EVENT) isMemoryShort = true;
  if (event.EventType == irr::EET_KEY_INPUT_EVENT && handleKey(event)) return true;
  if (earlyTaps.takeNews(event)) {
    std::erase_if(queue, isClick);  // in a slow frame both clicks of a double tap are there
    return true;
  }
  if (earlyTaps.isSecondTap(event)) {
    // Whoever waits for the finger to be lifted still learns of it.
    const bool isMouse = event.EventType == irr::EET_MOUSE_INPUT_EVENT;
    if (isMouse && event.MouseInput.Event == irr::EMIE_LMOUSE_LEFT_UP) enqueue(event);
    return true;
  }
  if (isTakenBySubReceiver(event)) return true;
  if (!isInNoMouseEventBox(event) && earlyTaps.isHasty(event)) return true;
  // The engine closes the message box at the back key. If the key were queued too, it would also close the
  // dialog below.
  if (isBackKey(event) && isInMessageBox(device->getGUIEnvironment()->getFocus())) return false;
  enqueue(event);
  return isInNoMouseEventBox(event) || scrollUnderPointer(device->getGUIEnvironment(), event);
}

bool EventReceiver::handleKey(const irr::SEvent& event) {
  const irr::SEvent::SKeyInput& key = event.KeyInput;
  if (repairTypedCharacter(event)) return true;
  if (key.Key < keysDown.size()) keysDown[key.Key] = key.PressedDown;
  if (key.PressedDown) return isUnsafePaste(key);
  if (key.Key == irr::KEY_INSERT) screenshotRequested = true;
  return key.Key == irr::KEY_BROWSER_BACK && goBack();
}

// Sends the event again with the right character where the engine gave a wrong one.
bool EventReceiver::repairTypedCharacter(const irr::SEvent& event) {
  const wchar_t typed = engine::typedCharacter(event.KeyInput.Char);
  if (typed == event.KeyInput.Char) return false;
  irr::SEvent repaired = event;
  repaired.KeyInput.Char = typed;
  device->postEventFromUser(repaired);
  return true;
}

// When the engine's edit box pastes a text that isn't ASCII, it writes beyond its memory.
bool EventReceiver::isUnsafePaste(const irr::SEvent::SKeyInput& key) const {
  if (!key.Control || key.Key != irr::KEY_KEY_V) return false;
  const char* clipboard = device->getOSOperator()->getTextFromClipboard();
  const std::string_view text = clipboard ? clipboard : "";
  return std::any_of(text.begin(), text.end(), [](char c) { return c & 0x80; });
}

bool EventReceiver::goBack() {
  irr::gui::IGUIEnvironment* gui = device->getGUIEnvironment();
  const irr::gui::IGUIElement* focused = gui->getFocus();
  if (focused && focused->getType() == irr::gui::EGUIET_EDIT_BOX) {
    gui->setFocus(nullptr);
    return true;
  }
  irr::gui::IGUIButton* button = std::exchange(backButton, nullptr);
  irr::gui::IGUIElement* root = gui->getRootGUIElement();
  if (button && findGUIElement(root, button) && engine::isTrulyVisible(button) &&
      !isBehindModalWindow(root, button)) {
    click(button);
    return true;
  }
  gui->setFocus(nullptr);
  return false;
}

void EventReceiver::click(irr::gui::IGUIButton* button) {
  irr::SEvent event;
  event.EventType = irr::EET_GUI_EVENT;
  event.GUIEvent.Caller = button;
  event.GUIEvent.Element = nullptr;
  event.GUIEvent.EventType = irr::gui::EGET_BUTTON_CLICKED;
  device->postEventFromUser(event);
}

void EventReceiver::addSubEventReceiver(irr::IEventReceiver* receiver) { subReceivers.push_back(receiver); }

void EventReceiver::removeSubEventReceiver(irr::IEventReceiver* receiver) {
  const auto found = std::find(subReceivers.begin(), subReceivers.end(), receiver);
  if (found != subReceivers.end()) subReceivers.erase(found);
}

bool EventReceiver::isTakenBySubReceiver(const irr::SEvent& event) {
  const std::vector<irr::IEventReceiver*> asked = subReceivers;  // a receiver may remove itself or others
  return std::any_of(asked.begin(), asked.end(), [&](irr::IEventReceiver* receiver) {
    const bool isStillThere =
        std::find(subReceivers.begin(), subReceivers.end(), receiver) != subReceivers.end();
    return isStillThere && receiver->OnEvent(event);
  });
}

void EventReceiver::enqueue(const irr::SEvent& event) {
  if (queue.size() >= capacity) queue.clear();
  queue.push_back(event);
}

irr::SEvent EventReceiver::popEvent() {
  const irr::SEvent event = queue.front();
  queue.pop_front();
  return event;
}

void EventReceiver::setNoMouseEventBox(const irr::core::recti* box) {
  noMouseEventBox = box ? std::optional(*box) : std::nullopt;
}

bool EventReceiver::isInNoMouseEventBox(const irr::SEvent& event) const {
  return noMouseEventBox && event.EventType == irr::EET_MOUSE_INPUT_EVENT &&
         noMouseEventBox->isPointInside({event.MouseInput.X, event.MouseInput.Y});
}

bool EventReceiver::takeScreenshotRequest() { return std::exchange(screenshotRequested, false); }
bool EventReceiver::takeMemoryWarning() { return std::exchange(isMemoryShort, false); }
