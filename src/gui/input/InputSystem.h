#pragma once

#include <memory>
#include <vector>

#include "gui/input/IInput.h"
#include "gui/input/KeyboardDefinition.h"
#include "gui/input/TouchKey.h"

class IniFile;

// Lets the pilot type into the edit box that has the focus. Shows a way to type that suits the box (see
// EditType), and a key that changes to the next way. Keeps characters out of numbers that don't belong there.
//
// Make a new one for each screen size. While it exists, it gets all events before the engine's GUI.
class InputSystem : public irr::IEventReceiver {
 public:
  // The ways to type have this order: a real keyboard, the keyboards on the screen, the further methods.
  InputSystem(ICommonAppContext* context, const std::vector<KeyboardDefinition>& keyboards,
              std::vector<std::unique_ptr<IInput>> furtherMethods);
  ~InputSystem() override;
  InputSystem(const InputSystem&) = delete;
  InputSystem& operator=(const InputSystem&) = delete;

  bool OnEvent(const irr::SEvent& event) override;
  // Call it once a frame, after everything else has been drawn.
  void render();

  void setColor(irr::video::SColor newColour);
  // The place of the key that changes to the next way to type.
  void setChangeButtonLocation(const irr::core::recti& place);
  void loadInputSettingsFromIni(const IniFile& config);

 private:
  // A touch that gives an edit box the focus also sets its cursor. A moment after the finger is lifted, or at
  // the first key if that is sooner, handleEditBoxMarking sets cursor and selection anew.
  enum Marking { IDLE, FOCUSED, RELEASED };

  bool processEvent(const irr::SEvent& event);
  bool processMouseEvent(const irr::SEvent::SMouseInput& mouse);
  bool isRefused(const irr::SEvent::SKeyInput& key) const;
  void processGUIEvent(const irr::SEvent::SGUIEvent& event);

  void show(int editType);
  void hide();
  void selectNextMethod();
  void handleEditBoxMarking();

  ICommonAppContext* context;
  irr::IrrlichtDevice* device;
  irr::gui::IGUIEnvironment* gui;
  irr::video::SColor colour;
  TouchKey changeKey;
  std::vector<std::unique_ptr<IInput>> methods;
  std::size_t current;
  bool isShown = false;
  bool isLeftHeld = false;
  Marking marking = IDLE;
  double releaseTime = 0;
};
