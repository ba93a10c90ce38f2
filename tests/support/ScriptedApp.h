#pragma once

#include <deque>

#include "core/time/Timing.h"
#include "support/Finger.h"
#include "support/PanelApp.h"

// The application without a display, in which a script answers the dialogs: one step in each of their frames.
class ScriptedApp : public PanelApp {
 public:
  explicit ScriptedApp(engine::Ref<irr::IrrlichtDevice> display = createNullDevice())
      : PanelApp(std::move(display)) {
    std::filesystem::create_directory(home / "data");
  }

  ScreenState yieldAndUpdate() override {
    if (onFrame) onFrame();
    constexpr double patience = 180;
    if (getSecs() - start > patience) throw std::logic_error("a dialog stays open");
    if (script.empty()) return SCREEN_UNCHANGED;
    device->getGUIEnvironment()->drawAll();  // lays out what has just been opened
    const std::function<void()> step = std::move(script.front());
    script.pop_front();
    step();
    return std::exchange(screenState, SCREEN_UNCHANGED);
  }
  void endFrame() override { device->getVideoDriver()->endScene(); }
  void showManual(const std::string& page) override { manualPage = page; }

  irr::gui::IGUIElement* getRoot() { return device->getGUIEnvironment()->getRootGUIElement(); }
  irr::gui::IGUIElement* find(const std::wstring& text) { return findByText(getRoot(), text); }
  // Adds a tap on the element with that text. If there is none, the test fails, and closing the device ends
  // the dialog.
  void thenTap(const std::wstring& text) {
    script.push_back([this, text] {
      if (const irr::gui::IGUIElement* element = find(text)) return tap(device.get(), element);
      ADD_FAILURE() << "nothing to tap: " << std::string(text.begin(), text.end());
      device->closeDevice();
    });
  }
  // Whether any element's text has these words, wherever its lines are broken.
  bool shows(const std::wstring& words) { return shows(getRoot(), words); }

  std::deque<std::function<void()>> script;
  std::function<void()> onFrame;
  ScreenState screenState = SCREEN_UNCHANGED;  // what yieldAndUpdate gives after the next step
  std::string manualPage;                      // the manual's page that was opened last

 private:
  const double start = getSecs();

  static bool shows(const irr::gui::IGUIElement* element, const std::wstring& words) {
    if (!element->isVisible()) return false;
    std::wstring text = element->getText();
    std::ranges::replace(text, L'\n', L' ');
    bool isThere = text.find(words) != std::wstring::npos;
    for (const irr::gui::IGUIElement* child : element->getChildren())
      isThere = isThere || shows(child, words);
    return isThere;
  }
};
