/*
 * Runs the program as usual but, at the end of each frame, looks for a visible element whose text
 * equals `answer` and taps it, so that dialogs close without a pilot.
 */
#pragma once

#include "app/Context.h"
#include "support/Finger.h"
#include "support/Program.h"

// The program, whose pilot answers each dialog with that button.
class AnsweredProgram : public Context {
 public:
  AnsweredProgram(irr::IrrlichtDevice* device, const ProgramHome& home)
      : Context(device, (home / "velmora").c_str()) {}
  void endFrame() override {
    Context::endFrame();
    irr::gui::IGUIElement* screen = getIrrlichtDevice()->getGUIEnvironment()->getRootGUIElement();
    if (const irr::gui::IGUIElement* button = findByText(screen, answer)) tap(getIrrlichtDevice(), button);
  }
  std::wstring answer = L"Ok";
};
