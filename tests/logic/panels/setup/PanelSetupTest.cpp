/*
 * Runs the dialog for arranging panel pages on an 800 by 480 null device and checks what it leaves
 * in data/config.ini. Each test hands a list of steps to work(), which blocks in arrangePages()
 * while the dialog calls yieldAndUpdate() once a frame, and that runs the next step. Steps look up
 * their buttons and lists only when they run, since the elements don't exist when the list is
 * built. The results are read from the file on disk, not from the application's memory.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "core/ini/IniFile.h"
#include "panels/setup/PanelSetup.h"
#include "panels/setup/StoredPanels.h"
#include "support/Devices.h"
#include "support/Elements.h"
#include "support/Finger.h"
#include "support/PanelApp.h"

namespace {

// A kind of panel whose settings the pilot accepts or not.
class AskingKind : public IPanelFactory {
 public:
  // Keeps a reference, so that a test can change the pilot's answer after the kind has been handed
  // over.
  explicit AskingKind(const bool& isAccepted) : isAccepted(isAccepted) {}
  void loadSetupFromIni(IniFile*, const std::string&) override {}
  bool setup(IniFile* config, const std::string& section) override {
    // The answer is written even if it is then refused, so a refused panel shows whether the
    // dialog discards what setup() has already set.
    config->set(section, "Answer", "42");
    return isAccepted;
  }
  std::unique_ptr<IPanel> Create() override { return nullptr; }
  std::string getName() const override { return "Asking"; }
  void renderPreview(irr::core::recti) override {}

 private:
  const bool& isAccepted;
};

// One panel of an unknown kind. The kinds are "Test" (0) and "Asking" (1).
const std::string config =
    "PanelCount = 1\nfont = none\n[P0]\nFactoryIndex = 9\nFactoryName = Other\nOwn = 7\nViewPortSX = 0.9\n"
    "ViewPortSY = 0.333333\nViewPortTX = 1\nViewPortTY = 0.996568\n";

// The application with the dialog open, worked by a finger: in each frame it does one step.
class SetupApp : public PanelApp {
 public:
  using Steps = std::vector<std::function<void()>>;

  SetupApp() : PanelApp(createNullDevice(800, 480)) {
    // Added before the configuration is loaded, and after the kind that the base class brings,
    // which gives it index 1.
    panels.addPanelFactory(std::make_unique<AskingKind>(isAccepted));
    load(config);
  }

  bool work(Steps wanted) {
    steps = std::move(wanted);
    // Starting again at 0 lets one application open the dialog several times.
    nextStep = 0;
    return arrangePages(*this);
  }
  ScreenState yieldAndUpdate() override {
    // The index moves on before the step is called, so a step that leads back into this method
    // continues with the next one instead of repeating itself. Once the steps are used up, closing
    // the device ends a dialog that would otherwise wait for input for ever.
    if (nextStep < steps.size())
      steps[nextStep++]();
    else
      device->closeDevice();
    return SCREEN_UNCHANGED;
  }

  std::function<void()> tap(const std::wstring& caption) {
    return [this, caption] {
      const auto buttons = findAll<irr::gui::IGUIButton>(device->getGUIEnvironment()->getRootGUIElement());
      const auto found = std::ranges::find_if(
          buttons, [&](const irr::gui::IGUIButton* button) { return caption == button->getText(); });
      // A failed assertion leaves only this lambda, so the remaining steps still run.
      ASSERT_NE(found, buttons.end());
      ::tap(device.get(), *found);
    };
  }
  std::function<void()> chooseKind(int row) {
    return [this, row] {
      const auto lists = findAll<irr::gui::IGUIListBox>(device->getGUIEnvironment()->getRootGUIElement());
      const irr::core::vector2di corner = lists.at(0)->getAbsolutePosition().UpperLeftCorner;
      // Aims at the middle of the row: for row 1 that is 3 / 2 = 1.5 button heights below the
      // list's upper edge. The list must not be scrolled.
      finger.tap(corner.X + 20, corner.Y + screen.recommendedButtonHeight * (2 * row + 1) / 2);
    };
  }
  std::function<void()> drag(const irr::core::vector2di& from, const irr::core::vector2di& to) {
    return [this, from, to] {
      finger.press(from.X, from.Y);
      finger.move(to.X, to.Y);
      finger.lift();
    };
  }

  // Reads the file anew at each call. Each value is followed by a space, so a missing key shows as
  // a lone space.
  std::string stored(const char* keys, int panel) const {
    const IniFile file(home / "data/config.ini");
    std::istringstream words(keys);
    std::string values;
    for (std::string key; words >> key;) values += file.get(StoredPanels::getSection(panel), key) + " ";
    return values;
  }

  Finger finger{device.get()};
  bool isAccepted = true;

 private:
  Steps steps;
  std::size_t nextStep = 0;
};

constexpr const char* place = "ViewPortSX ViewPortSY ViewPortTX ViewPortTY";

TEST(PanelSetup, APanelIsAddedMovedAndStored) {
  SetupApp app;
  // The window covers the page at first, so it is dragged 400 pixels to the right before the panel
  // below it can be touched.
  const auto pushWindowAside = app.drag({300, 20}, {700, 20});
  ASSERT_TRUE(app.work({app.chooseKind(1), app.tap(L"Add"), pushWindowAside, app.drag({150, 140}, {190, 180}),
                        app.tap(L"Ok")}));
  EXPECT_EQ(app.stored("FactoryIndex FactoryName Page Portrait Answer", 1), "1 Asking 0 0 42 ");
  // The new panel fills the upper left quarter, 0 to 0.5 both ways. The drag by 40 pixels adds 40
  // / 800 = 0.05 across and 40 / 400 = 0.1 down, as the page is 400 pixels high.
  EXPECT_EQ(app.stored(place, 1), "0.05 0.1 0.55 0.6 ");
  EXPECT_EQ(app.stored("FactoryIndex FactoryName Own", 0), "9 Other 7 ") << "an unknown kind stays as it is";
  EXPECT_EQ(app.stored(place, 0), "0.9 0.333333 1 0.996568 ");
}

TEST(PanelSetup, ADoubleTapAddsOnePanel) {
  SetupApp app;
  app.events.isPrompt = false;
  // Both taps are sent within one step, so no frame comes between them. The second list then has
  // the stored panel and a single new one.
  app.work({app.chooseKind(1),
            [&] {
              for (int i = 0; i < 2; ++i) app.tap(L"Add")();
            },
            [&] {
              const auto* root = app.device->getGUIEnvironment()->getRootGUIElement();
              EXPECT_EQ(findAll<irr::gui::IGUIListBox>(root).at(1)->getItemCount(), 2u);
            }});
}

TEST(PanelSetup, ATapOnTheCentreMakesAPanelSquareAndTwoFillThePage) {
  const auto doubleTap = [](SetupApp& app) {
    // The double click comes between press and lift, as it does for the second tap of a real
    // double tap.
    app.finger.press(200, 140);
    irr::SEvent event{};
    event.EventType = irr::EET_MOUSE_INPUT_EVENT;
    event.MouseInput = {200, 140, 0, 0, 0, irr::EMBSM_LEFT, irr::EMIE_LMOUSE_DOUBLE_CLICK};
    app.device->postEventFromUser(event);
    app.finger.lift();
  };
  for (const bool isDouble : {false, true}) {
    SetupApp app;
    // The new panel is 400 by 200 pixels with its centre at 200, 140. Made square, it is 200 wide,
    // from x = 100 to 300, which is 0.125 to 0.375 of 800.
    ASSERT_TRUE(app.work({app.chooseKind(0), app.tap(L"Add"), app.drag({300, 20}, {700, 20}),
                          [&] { app.finger.tap(200, 140); },
                          [&] {
                            if (isDouble) doubleTap(app);
                          },
                          app.tap(L"Ok")}));
    EXPECT_EQ(app.stored(place, 1), isDouble ? "0 0 1 1 " : "0.125 0 0.375 0.5 ");
  }
}

TEST(PanelSetup, WhatIsntAcceptedLeavesTheStoredPagesAlone) {
  SetupApp app;
  const std::string before = readFile(app.home / "data/config.ini");
  EXPECT_FALSE(app.work({app.chooseKind(1), app.tap(L"Add"), app.tap(L"Cancel")}));
  EXPECT_FALSE(app.work({[&] { pressKey(app.device.get(), irr::KEY_BROWSER_BACK); }}));
  EXPECT_EQ(readFile(app.home / "data/config.ini"), before);

  // Ok still succeeds when the kind refuses its settings, but no panel may be left behind, neither
  // as a section nor in the count.
  app.isAccepted = false;
  EXPECT_TRUE(app.work({app.chooseKind(1), app.tap(L"Add"), app.tap(L"Ok")}));
  EXPECT_EQ(app.stored("FactoryIndex", 1), " ");
  EXPECT_EQ(IniFile(app.home / "data/config.ini").get("", "PanelCount"), "1");
}

TEST(PanelSetup, StaysOpenWhenThePagesCantBeSaved) {
  SetupApp app;
  // Without its folder the file can't be written. Both lists must still be there after Ok, and
  // only Cancel ends the dialog.
  EXPECT_FALSE(app.work({[&] { std::filesystem::remove_all(app.home / "data"); }, app.tap(L"Ok"),
                         [&] {
                           const auto* root = app.device->getGUIEnvironment()->getRootGUIElement();
                           EXPECT_EQ(findAll<irr::gui::IGUIListBox>(root).size(), 2);
                         },
                         app.tap(L"Cancel")}));
}

}  // namespace
