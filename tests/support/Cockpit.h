#pragma once

#include <deque>
#include <functional>
#include <string>

#include "app/Context.h"
#include "support/Program.h"
#include "support/SimulatedAircraft.h"

class TestSensor;

// The whole application with its standard pages in the practice region, and a pilot who follows a script. Its
// frames don't wait. The sensors tell where `aircraft` is, which only moves when the test moves it.
//
//   Cockpit::Home home;
//   Cockpit cockpit(device.get(), home);
//   cockpit.play({L"direct", [&] { cockpit.type(L"XCV"); }, L"Holding", L"Next", L"Add Directly"});
class Cockpit : public Context {
 public:
  struct Home : ProgramHome {
    Home();
  };
  // A tap on that text, on that row of a list or on the menu's button of that name; or whatever else.
  struct Step {
    Step(const wchar_t* text) : text(text) {}
    Step(std::invocable auto act) : act(act) {}
    std::wstring text;
    std::function<void()> act;
  };

  Cockpit(irr::IrrlichtDevice* device, const Home& home);

  // Runs frames until all is done. Throws when a text isn't on the screen, or a dialog is left open.
  void play(std::initializer_list<Step> script);
  // The same for a dialog that `open` runs.
  void play(const std::function<void()>& open, std::initializer_list<Step> script);

  // In place of the text of the edit box that has the focus.
  void type(const std::wstring& text);
  // The first one of the uppermost dialog that reads so.
  void retype(const std::wstring& oldText, const std::wstring& text);
  // The script waits until the application has followed. Only on a device without a window.
  void turnScreen();
  irr::gui::IGUIElement* getRoot();
  // Whether a visible element or a row has these words, wherever its lines are broken.
  bool shows(const std::wstring& words);
  int findElement(const std::string& identifier);

  SimulatedAircraft aircraft{{0, 0}};
  TestSensor& sensor;
  bool hasFix = true;
  std::string manualPage;  // that was opened last

 private:
  ScreenState yieldAndUpdate() override;
  void showManual(const std::string& page) override { manualPage = page; }
  void tapText(const std::wstring& text);

  std::deque<Step> steps;
  int idleFrames = 0;
  bool isResting = false;  // every other frame, so that what a tap has opened is laid out
  bool isTurning = false;
};
