/*
 * Drives a PanelManager with a written configuration and fake panels that note each call made to
 * them. The notes form one string, such as "menu map:0,40,800,240 ", which takeCalls() returns and
 * empties; the tests compare it to see who was called, in which order and with which place. Input
 * goes through the real event queue: a finger puts events in, and the fixture hands them on to the
 * manager. Reloads that are asked for wait until carryOutRequests().
 */
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "gui/text/FlexibleFont.h"
#include "panels/PanelManager.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/PanelApp.h"

namespace {

// section(5, "Page = 2") gives "[P5]\nPage = 2\n", so sections can be joined without further line
// breaks.
std::string section(int number, const std::string& keys) {
  return "[P" + std::to_string(number) + "]\n" + keys + "\n";
}

// Three panels on page 0, of which "top" lies over the left half of "map"; pages 1 and 3 of another kind.
const std::string config =
    "PanelCount = 7\nfont = none\n" +
    section(0, "Name = map\nFactoryIndex = 0\nViewPortTX = 1\nViewPortTY = 0.5") +
    section(1, "Name = top\nFactoryIndex = 0\nViewPortTX = 0.5\nViewPortTY = 0.25") +
    section(2, "Name = side\nFactoryIndex = 0\nViewPortSY = 0.5\nViewPortTX = 1.001\nViewPortTY = 0.996568") +
    section(3, "Name = next\nFactoryIndex = 0\nPage = 1\nViewPortTX = 1\nViewPortTY = 1") +
    section(4, "Name = tall\nFactoryIndex = 0\nPage = 3\nPortrait = 1\nViewPortTX = 1\nViewPortTY = 1") +
    section(5, "FactoryIndex = 1\nPage = 2") + section(6, "FactoryIndex = 99");

class PanelManagerTest : public testing::Test {
 protected:
  // Loading leaves calls in the notes too, and they are dropped so that each test starts with
  // none.
  PanelManagerTest() {
    app.load(config);
    app.takeCalls();
  }

  // Taps there, and gives which panels got the tap.
  std::string tap(int x, int y) {
    finger.tap(x, y);
    return handleEvents();
  }
  // The notes are emptied first, so the result holds only what these events caused. A tap is two
  // events, a press and a release, so whoever gets it appears twice.
  std::string handleEvents() {
    app.takeCalls();
    while (app.events.isEventAvailable()) {
      const irr::SEvent event = app.events.popEvent();
      // Events that the engine's GUI makes itself don't count as input and are left out.
      if (event.EventType != irr::EET_GUI_EVENT) panels.processEvent(event);
    }
    return app.takeCalls();
  }
  std::string render() {
    app.takeCalls();
    panels.Render();
    return app.takeCalls();
  }

  // The app must stay the first member, because the other two are built from it.
  PanelApp app{createNullDevice(800, 480)};
  PanelManager& panels = app.panels;
  Finger finger{app.device.get()};
};

TEST_F(PanelManagerTest, PanelsHaveTheirPlacesBetweenTheMenusLimits) {
  // The menu leaves the rows 40 to 440, so shares of the height count from 40 over 400 rows: 0.25
  // ends at 140 and 0.996568 at 438.6, cut to 438. The width of 1.001 is held to the screen's 800.
  EXPECT_EQ(render(), "menu map:0,40,800,240 top:0,40,400,140 side:0,240,800,438 ");
}

TEST_F(PanelManagerTest, PagesFollowEachOtherRoundAlsoTheEmptyOnes) {
  std::string pages;
  // Going back from page 0 leads to page 3, the highest in the file, though its only panel is for
  // the other orientation. The fourth step returns to page 0.
  for (int i = 0; i < 4; ++i) {
    pages += std::to_string(panels.getCurrentPage());
    panels.previousPage();
  }
  EXPECT_EQ(pages, "0321");
  app.takeCalls();
  panels.previousPage();
  EXPECT_EQ(app.takeCalls(), "map:page top:page side:page next:page ");
  EXPECT_EQ(render(), "menu ");
  // Two pages back from page 3 is page 1. The preview is a tenth of the screen, so the rows 40 to
  // 440 become 4 to 44 below its top at 200.
  panels.renderPagePreview({100, 200, 180, 248}, -2);
  EXPECT_EQ(app.takeCalls(), "next:100,204,180,244 ");
  panels.nextPage();
  EXPECT_EQ(panels.getCurrentPage(), 0);
}

TEST_F(PanelManagerTest, BrokenNumbersLeaveThePanelsOnTheScreenAndThePagesInReach) {
  // The count promises far more sections than there are, and loading must still end. The start of
  // "wide" is held to 0 and its end to 1, so it fills the whole area.
  app.load(
      "PanelCount = 2147483647\nfont = none\n" +
      section(0, "Name = wide\nViewPortSX = -1e300\nViewPortSY = -7\nViewPortTX = 1e300\nViewPortTY = 500") +
      section(1, "Name = lost\nPage = 2147483647\nViewPortTX = 1\nViewPortTY = 1"));
  EXPECT_EQ(render(), "menu wide:0,40,800,440 ");
  // One step back from page 0 must reach the panel on the huge page number, without steps through
  // empty pages between.
  panels.previousPage();
  EXPECT_EQ(render(), "menu lost:0,40,800,440 ");
}

TEST_F(PanelManagerTest, AnotherOrientationHasItsOwnPanelsAndTheSamePage) {
  panels.previousPage();
  app.screen = calculateScreenDependentParams({480, 800});
  IniFile saved(app.getPath("data/config.ini"));
  // The page is 3 from before the change, where only the portrait panel lives. The menu's limits
  // stay 40 and 440, so it ends at 440 on the higher screen as well.
  panels.OnScreenChanged(&saved);
  EXPECT_EQ(panels.getCurrentPage(), 3);
  EXPECT_EQ(render(), "menu tall:0,40,480,440 ");
}

TEST_F(PanelManagerTest, WhoAsksForAReloadLivesUntilTheNextFrame) {
  panels.nextPage();
  app.eventUser = "next";
  // The panel asks for the reload while its own event is being handled. Were it deleted at once,
  // the call would return into a dead object, and the release of the same tap would have nobody to
  // go to.
  app.onUse = [&](IPanel*) {
    writeFile(app.getPath("data/config.ini"),
              "PanelCount = 1\n" + section(0, "Name = new\nPage = 1\nViewPortTX = 1\nViewPortTY = 1"));
    panels.requestReload();
  };
  EXPECT_EQ(tap(100, 100), "menu next menu next ");
  EXPECT_EQ(render(), "menu next:0,40,800,440 ");
  // Only here is the old panel destroyed, noted as "~next". Press and release both asked for a
  // reload, yet the second call below finds nothing left to do.
  panels.carryOutRequests();
  EXPECT_NE(app.takeCalls().find("~next"), std::string::npos);
  EXPECT_EQ(render(), "menu new:0,40,800,440 ");
  panels.carryOutRequests();
  EXPECT_EQ(app.takeCalls(), "");
}

TEST_F(PanelManagerTest, PanelsStoreTheirSettingsInTheirOwnSectionsAndCopyThemToOthers) {
  // Reads the file afresh each time, so it sees what was written and not what the manager holds in
  // memory.
  const auto stored = [&](int panel, const char* key) {
    const IniFile config(app.getPath("data/config.ini"));
    return config.get("P" + std::to_string(panel), key);
  };
  ASSERT_TRUE(panels.applyToConfiguration());
  EXPECT_EQ(stored(0, "StoredBy"), "map");
  EXPECT_EQ(stored(3, "StoredBy"), "next");
  EXPECT_EQ(stored(4, "StoredBy"), "") << "it isn't loaded in this orientation";

  // An empty value asks for sections without that key. Sections 0 to 2 match; 3 and 4 have a Page,
  // and 5 and 6 another FactoryIndex.
  ASSERT_TRUE(panels.applyToConfiguration(
      {{"FactoryIndex", "0"}, {"Portrait", ""}, {"Page", ""}},
      [](IniFile* config, const std::string& section) { config->set(section, "Name", "same"); }, true));
  EXPECT_EQ(stored(3, "Name") + stored(4, "Name"), "nexttall");
  panels.carryOutRequests();
  EXPECT_EQ(render(), "menu same:0,40,800,240 same:0,40,400,140 same:0,240,800,438 ");
}

TEST_F(PanelManagerTest, InputGoesFromTheTopDownUntilSomebodyUsesIt) {
  // The last panel in the file lies on top and is asked first after the menu. Place plays no part:
  // "side" begins at row 240 and still gets a tap at row 100.
  EXPECT_EQ(tap(100, 100), "menu side top map menu side top map ");
  app.eventUser = "top";
  EXPECT_EQ(tap(100, 100), "menu side top menu side top ");
  app.eventUser = "menu";
  EXPECT_EQ(tap(100, 100), "menu menu ");
}

TEST_F(PanelManagerTest, ALockKeepsFingersFromThePanelsAndADialogAllInput) {
  panels.setLock(true);
  EXPECT_EQ(tap(100, 100), "menu menu ");
  pressKey(app.device.get(), irr::KEY_F1);
  EXPECT_EQ(handleEvents(), "menu side top map menu side top map ");
  panels.setLock(false);

  // Dialogs may be nested, so input comes back only after as many endModal() as beginModal()
  // calls.
  panels.beginModal();
  panels.beginModal();
  panels.endModal();
  pressKey(app.device.get(), irr::KEY_F1);
  EXPECT_EQ(tap(100, 100), "");
  panels.endModal();
  EXPECT_NE(tap(100, 100), "");
}

TEST_F(PanelManagerTest, AGestureBelongsToWhoeverGotItsPress) {
  irr::gui::IGUIEnvironment* gui = app.device->getGUIEnvironment();
  irr::gui::IGUIElement* window = gui->addWindow({200, 100, 400, 300});
  const std::string onlyMenu = "menu ", all = "menu side top map ";
  EXPECT_EQ(tap(300, 200), onlyMenu + onlyMenu);
  finger.move(100, 100);
  // The press lies outside the window, so the move onto the window and the release there still go
  // to the panels.
  finger.press(100, 100);
  finger.move(300, 200);
  finger.lift();
  EXPECT_EQ(handleEvents(), all + all + all + all);

  finger.press(300, 200);
  EXPECT_EQ(handleEvents(), onlyMenu);
  window->remove();
  // The window is gone, but the press fell on it, so the rest of the gesture still reaches only
  // the menu. The next tap starts afresh.
  finger.move(301, 200);
  finger.lift();
  EXPECT_EQ(handleEvents(), onlyMenu + onlyMenu);
  EXPECT_EQ(tap(301, 200), all + all);
  panels.processEvent(mouseEvent(irr::EMIE_LMOUSE_LEFT_UP, 301, 200));  // its press was held back
  EXPECT_EQ(app.takeCalls(), onlyMenu);
}

TEST_F(PanelManagerTest, APanelFillsTheScreenUntilThePageTurns) {
  app.eventUser = "map";
  app.onUse = [&](IPanel* map) { panels.setFullScreenPanel(map); };
  tap(600, 100);
  // A panel on the full screen starts at row 0 instead of 40 and leaves room for a row of buttons
  // at the bottom.
  EXPECT_EQ(render(), "menu map:0,0,800," + std::to_string(480 - app.screen.recommendedButtonHeight) + " ");
  // Without this, the next tap would ask for the full screen again.
  app.onUse = [](IPanel*) {};
  EXPECT_EQ(tap(100, 100), "menu map menu map ") << "the later ones are out of sight";
  // Back and forth ends on the same page, so the turning itself must have ended the full screen.
  panels.nextPage();
  panels.previousPage();
  EXPECT_EQ(panels.getFullScreenPanel(), nullptr);
}

TEST_F(PanelManagerTest, AFontThatCannotBeLoadedLeavesTheOldOneOrTheStandardOne) {
  FlexibleFont* font = panels.getFlexibleFont();
  ASSERT_TRUE(font) << "the standard one stands in";
  const float scale = font->getDefaultScale().X;
  app.load("font = none\nfontOffset = 2");
  EXPECT_EQ(panels.getFlexibleFont(), font);
  EXPECT_EQ(app.device->getGUIEnvironment()->getSkin()->getFont(), font);
  // Each step of fontOffset multiplies the scale by 1.1, so 2 gives 1.21.
  EXPECT_NEAR(font->getDefaultScale().X, scale * 1.21, 1e-4);
}

TEST_F(PanelManagerTest, NewsReachAllPages) {
  // "next" hears of it on page 1 while page 0 is shown; the portrait panel isn't loaded and hears
  // nothing.
  panels.OnProcedureChanged();
  EXPECT_EQ(app.takeCalls(), "map:procedure top:procedure side:procedure next:procedure menu:procedure ");
}

}  // namespace
