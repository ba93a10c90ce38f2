#pragma once

#include <functional>
#include <string>
#include <utility>

#include "gui/text/FlexibleFontManager.h"
#include "panels/PanelManager.h"
#include "support/PanelFixture.h"
#include "support/PromptReceiver.h"

// The application with a real panel manager. Its menu bar and its panels record their calls. The only kind of
// panel has the number 0.
class PanelApp : public TestPanelContext {
 public:
  explicit PanelApp(engine::Ref<irr::IrrlichtDevice> display);
  ~PanelApp() override;

  // Stores the configuration and loads it.
  void load(const std::string& config);
  // The calls recorded since the last takeCalls.
  std::string takeCalls() { return std::exchange(calls, ""); }

  IMultiEventReceiver* getEventReceiver() override { return &events; }
  const ScreenParameters& getScreen() const override { return screen; }
  int getRecommendedButtonWidth() override { return screen.recommendedButtonWidth; }
  int getRecommendedButtonHeight() override { return screen.recommendedButtonHeight; }
  std::string getPath(const std::string& path) override;
  PanelManager& getPanelManager() override { return panels; }
  std::unique_ptr<IMenuBar> createMenuBar(bool colouredButtons) override;

  static constexpr int upperLimit = 40, lowerLimit = 440;  // the menu bar's

  ScreenParameters screen;
  PromptReceiver events;
  engine::Ref<FlexibleFontManager> fonts;
  std::string calls;
  // The name of the panel or menu bar that uses its events, and what it does with them.
  std::string eventUser;
  std::function<void(IPanel*)> onUse = [](IPanel*) {};
  PanelManager panels;
};
