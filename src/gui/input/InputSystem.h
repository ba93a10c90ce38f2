#pragma once

#include <memory>
#include <vector>

#include "gui/input/IInput.h"
#include "gui/input/KeyboardDefinition.h"
#include "gui/input/TouchKey.h"

class IniFile;

// Decides how text gets into the edit box that has the focus. Shows a way to type that suits the box (see
// EditType), with a key that changes to the next one, and keeps characters out that don't belong into a
// number.
//
// Built for one screen size. Stands in front of the engine's GUI while it lives.
class InputSystem : public irr::IEventReceiver {
 public:
  // Ways to type, in this order: a real keyboard, those on the screen, the further ones.
  InputSystem(ICommonAppContext* context, const std::vector<KeyboardDefinition>& keyboards,
              std::vector<std::unique_ptr<IInput>> furtherMethods);
  ~InputSystem() override;
  InputSystem(const InputSystem&) = delete;
  InputSystem& operator=(const InputSystem&) = delete;

  bool OnEvent(const irr::SEvent& event) override;
  // Once a frame, over everything else.
  void render();

  void setColor(irr::video::SColor newColour);
  // Of the key that changes to the next way to type.
  void setChangeButtonLocation(const irr::core::recti& place);
  void loadInputSettingsFromIni(const IniFile& config);

 private:
  // A touch that gives an edit box the focus also sets the cursor; we set it our way a moment later.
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
