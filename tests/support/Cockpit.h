#pragma once

#include <deque>
#include <functional>
#include <string>

#include "app/Context.h"
#include "support/Program.h"
#include "support/SimulatedAircraft.h"

class TestSensor;

// The whole application with its standard pages in the practice region, worked by a script. Its frames don't
// wait. The sensor reports the state of `aircraft`, which moves only when the test moves it.
//
//   Cockpit::Home home;
//   Cockpit cockpit(device.get(), home);
//   cockpit.play({L"direct", [&] { cockpit.type(L"XCV"); }, L"Holding", L"Next", L"Add Directly"});
class Cockpit : public Context {
 public:
  struct Home : ProgramHome {
    Home();
  };
  // A step of the script. A text is tapped, wherever it stands: on an element, in a row of a list, or as the
  // name of a menu button. A function is called.
  struct Step {
    Step(const wchar_t* text) : text(text) {}
    Step(std::invocable auto act) : act(act) {}
    std::wstring text;
    std::function<void()> act;
  };

  Cockpit(irr::IrrlichtDevice* device, const Home& home);

  // Runs frames until the script is done. Throws when a text isn't on the screen, or a dialog is left open.
  void play(std::initializer_list<Step> script);
  // The same for a dialog that `open` opens and waits for.
  void play(const std::function<void()>& open, std::initializer_list<Step> script);

  // Replaces the text of the edit box that has the focus.
  void type(const std::wstring& text);
  // Replaces the text of the first edit box with `oldText` in the uppermost dialog.
  void retype(const std::wstring& oldText, const std::wstring& text);
  // Turns the screen by 90 degrees. The script goes on when the application has followed. Only for a device
  // without a window.
  void turnScreen();
  irr::gui::IGUIElement* getRoot();
  // Whether a visible element or a row has these words, wherever its lines are broken.
  bool shows(const std::wstring& words);
  int findElement(const std::string& identifier);

  SimulatedAircraft aircraft{{0, 0}};
  TestSensor& sensor;
  bool hasFix = true;
  std::string manualPage;  // the manual's page that was opened last

 private:
  ScreenState yieldAndUpdate() override;
  void showManual(const std::string& page) override { manualPage = page; }
  void tapText(const std::wstring& text);

  std::deque<Step> steps;
  int idleFrames = 0;
  bool isResting = false;  // true in every other frame, so that what a tap has opened is laid out
  bool isTurning = false;
};
