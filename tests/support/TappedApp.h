#pragma once

#include <algorithm>
#include <deque>
#include <stdexcept>

#include "app/Context.h"
#include "app/FrameLoop.h"
#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "support/DroppedTap.h"
#include "support/Elements.h"
#include "support/Finger.h"
#include "support/Program.h"

// The whole application in the test's own process, with a pilot who works its dialogs step by step:
//
//   app.setUp({L"General", [&] { ...fill the form in... }, L"Ok"});
//
// Its frames don't pause. It throws when a text doesn't appear, or a dialog stays open after the last step.
class TappedApp : public Context {
 public:
  struct Step {
    Step(const wchar_t* text) : text(text) {}
    Step(std::invocable auto act) : act(act) {}
    std::wstring text;          // tapped as soon as it is on the screen
    std::function<void()> act;  // called instead of the tap
  };
  // A step that waits for the text, but doesn't tap it.
  static Step await(const wchar_t* text) {
    Step step([] {});
    step.text = text;
    return step;
  }

  TappedApp(irr::IrrlichtDevice* device, const ProgramHome& home)
      : Context(device, (home / "velmora").c_str()) {}

  irr::gui::IGUIElement* getRoot() { return getIrrlichtDevice()->getGUIEnvironment()->getRootGUIElement(); }
  irr::gui::IGUIElement* find(const std::wstring& text) { return findByText(getRoot(), text); }

  // Sets the steps for dialogs that the caller opens.
  void plan(std::initializer_list<Step> next) {
    steps.assign(next);
    lastStep = getSecs();
  }
  bool hasSteps() const { return !steps.empty(); }
  // Opens the gear's window, and runs frames until the steps are done and all dialogs are closed.
  void setUp(std::initializer_list<Step> next) {
    plan(next);
    steps.emplace_front([this] { tap(getIrrlichtDevice(), findGear()); });
    FrameLoop loop(*this);
    while (!steps.empty()) loop.runFrame();
    for (int i = 0; i < 3; ++i) loop.runFrame();
  }

  ScreenState yieldAndUpdate() override {
    constexpr double patience = 180;
    if (getSecs() - lastStep > patience)
      throw std::logic_error("waits for ever: " +
                             (steps.empty() ? "" : convertWStringToUtf8String(steps[0].text)));
    isResting = !isResting;
    if (steps.empty() || isResting || !(steps[0].text.empty() || find(steps[0].text))) {
      delay(1);
      return SCREEN_UNCHANGED;
    }
    const Step step = steps.front();
    steps.pop_front();
    step.act ? step.act() : tap(getIrrlichtDevice(), find(step.text));
    if (isTapDropped(getEvents()))
      steps.push_front(step);
    else
      lastStep = getSecs();
    return SCREEN_UNCHANGED;
  }

 private:
  irr::gui::IGUIElement* findGear() {
    const auto buttons = findAll<irr::gui::IGUIButton>(getRoot());
    return *std::ranges::find(buttons, std::string_view("gear"), &irr::gui::IGUIElement::getName);
  }

  std::deque<Step> steps;
  double lastStep = getSecs();
  bool isResting = false;  // true in every other frame, so that what a tap has opened is laid out
};
