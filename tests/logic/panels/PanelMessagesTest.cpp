/*
 * Checks where the message box of the panels stands, how long it lasts and which events it takes.
 * The box isn't asked for its place: the tests render it and then probe single points with mouse
 * events, which OnEvent() answers with true where the box lies. Places to keep in sight, dialogs,
 * the keys on the screen and a focused field push the box about. Probes also land in the event
 * queue, so the tests empty it before they look at what a finger does.
 */
#include <gtest/gtest.h>

#include "core/time/Timing.h"
#include "dialogs/ChoiceList.h"
#include "gui/input/EditType.h"
#include "gui/input/KeysOnScreen.h"
#include "panels/PanelMessages.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/PanelApp.h"

namespace {

class PanelMessagesTest : public testing::Test {
 protected:
  static constexpr int lowestRow = 400;
  const irr::core::recti area{0, 0, 800, lowestRow};

  // The first and the last row that the box covers in the middle of the screen; none without a box.
  std::pair<int, int> findBox() {
    // Only rendering gives the box its place, so it must come before the probes.
    messages.render(area);
    int first = 0, last = 0;
    for (int y = 0; y < 480; ++y) {
      if (!isTaken(y)) continue;
      // A first row of 0 stands for none found yet.
      if (!first) first = y;
      last = y;
    }
    return {first, last};
  }
  bool isShown() { return findBox().second > 0; }
  // Whether the engine's GUI is kept from that row.
  bool isTaken(int y, int x = 400) { return app.events.OnEvent(mouseEvent(irr::EMIE_MOUSE_MOVED, x, y)); }
  // Gives for each event of the finger whether it is passed on to the panels.
  std::string handleEvents() {
    std::string passed;
    while (app.events.isEventAvailable())
      passed += messages.processEvent(app.events.popEvent()) ? "on " : "taken ";
    return passed;
  }

  // The app comes first, since the messages and the finger are taken from it.
  PanelApp app{createNullDevice(800, 480)};
  PanelMessages& messages = app.panels.getMessages();
  Finger finger{app.device.get()};
  // Only their addresses matter: they tell the owners of messages apart, so that one can replace
  // or remove its own.
  int owner = 0, other = 0;
};

TEST_F(PanelMessagesTest, TheBoxStandsLowInItsAreaAndAboveWhatStaysInSight) {
  EXPECT_FALSE(isShown());
  messages.setMessage(&owner, "low fuel", IMessages::MC_RED, -1);
  const auto [top, bottom] = findBox();
  EXPECT_EQ(bottom, lowestRow);
  // The box must end at row 350, above this place, instead of 400. Its height stays, so its top
  // rises by the same 50 rows.
  messages.keepInSight({0, 350, 800, 390}, PlacesInSight::USEFUL);
  EXPECT_EQ(findBox(), std::pair(top - 50, 350));
  messages.forgetPlaces();
  EXPECT_EQ(findBox(), std::pair(top, bottom));

  messages.setMessage(&other, "low oil", IMessages::MC_GREEN, -1);
  EXPECT_LT(findBox().first, top);
  messages.removeMessage(&other);
  EXPECT_EQ(findBox(), std::pair(top, bottom));
}

TEST_F(PanelMessagesTest, LongLinesAreBrokenBetweenFiguresThatThePilotFliesBy) {
  const irr::core::recti speed(0, 0, 150, 480), altitude(650, 0, 800, 480);
  messages.keepInSight(speed, PlacesInSight::VITAL);
  messages.keepInSight(altitude, PlacesInSight::VITAL);
  // The vital columns leave 150 to 650 free, 500 pixels wide. The useful place takes the lower
  // part of that, yet the line must be broken rather than reach into a vital column.
  messages.keepInSight({150, 200, 650, 480}, PlacesInSight::USEFUL);
  messages.setMessage(&owner,
                      "The flight isn't recorded: this folder has a long name that goes on and on, and can't "
                      "be written.",
                      IMessages::MC_RED, -1);
  EXPECT_TRUE(isShown());
  for (int y = 0; y < 480; ++y) EXPECT_FALSE(isTaken(y, 145) || isTaken(y, 655)) << y;
}

TEST_F(PanelMessagesTest, AMessageEndsAfterItsTimeAndItsBoxWithinAnotherSecond) {
  messages.setMessage(&owner, "low fuel", IMessages::MC_RED, 300);
  EXPECT_TRUE(isShown());
  delay(200);
  // The repeated message counts its 300 ms anew from here, so it ends about 0.1 s after begin. The
  // box outlasts it but must be gone within a second more, by about 1.1 s.
  messages.setMessage(&owner, "low fuel", IMessages::MC_RED, 300);
  delay(200);
  const double begin = getSecs();
  while (isShown() && getSecs() - begin < 5) delay(10);
  EXPECT_GT(getSecs() - begin, 0.2);
  EXPECT_LT(getSecs() - begin, 1.2);
}

TEST_F(PanelMessagesTest, ATapRemovesAllMessagesAndNoDragDoes) {
  messages.setMessage(&owner, "low fuel", IMessages::MC_RED, -1);
  messages.setMessage(&other, "low oil", IMessages::MC_RED, -1);
  // Ten rows above the lower edge, so surely within the box.
  const int inside = findBox().second - 10;
  handleEvents();
  finger.tap(400, 100);
  // A gesture that starts outside is left to the panels to its end, even where it is lifted over
  // the box.
  finger.press(400, 100);
  finger.move(400, inside);
  finger.lift();
  EXPECT_EQ(handleEvents(), "on on on on on ");
  // A gesture that starts on the box is taken to its end, also outside, but as a drag it removes
  // nothing.
  finger.press(400, inside);
  finger.move(400, 100);
  finger.lift();
  EXPECT_EQ(handleEvents(), "taken taken taken ");
  EXPECT_TRUE(isShown());
  // isShown() has put its probes in the queue again.
  handleEvents();
  finger.tap(400, inside);
  // The box is gone with the tap, so the same point belongs to the panels again.
  finger.move(400, inside);
  EXPECT_EQ(handleEvents(), "taken taken on ");
  EXPECT_FALSE(isShown());
}

TEST_F(PanelMessagesTest, ARepeatedWarningGivesWayToATapUnlessItGetsMoreUrgent) {
  messages.setMessage(&other, "saved", IMessages::MC_GREEN, -1);
  delay(300);
  messages.setMessage(&owner, "traffic", IMessages::MC_YELLOW, 5000);
  const int inside = findBox().second - 10;
  handleEvents();
  finger.tap(400, inside);
  // The tap still waits in the queue, so the message is renewed before the tap removes it.
  messages.setMessage(&owner, "traffic", IMessages::MC_YELLOW, 5000);
  handleEvents();
  // Another text at the same urgency doesn't bring the warning back, so the news of the other
  // owner stays alone. Red after yellow does bring it back.
  messages.setMessage(&owner, "traffic again", IMessages::MC_YELLOW, 5000);
  messages.setMessage(&other, "news", IMessages::MC_GREEN, -1);
  EXPECT_EQ(messages.getText(), L"news");
  messages.removeMessage(&other);
  messages.setMessage(&owner, "traffic close", IMessages::MC_RED, 5000);
  EXPECT_EQ(messages.getText(), L"traffic close");
  // After this wait a yellow warning is shown again as well.
  delay(3100);
  messages.setMessage(&owner, "traffic", IMessages::MC_YELLOW, 5000);
  EXPECT_EQ(messages.getText(), L"traffic");
}

TEST_F(PanelMessagesTest, NeitherATallWindowNorTheKeysHideTheBox) {
  messages.setMessage(&owner, "traffic", IMessages::MC_RED, -1);
  // Only three rows are free above this window and none below it in the area, so the box has to
  // cover a part of it.
  messages.keepInSight({0, 3, 800, 440}, PlacesInSight::USEFUL);
  EXPECT_TRUE(isShown());

  app.panels.beginModal();
  app.panels.RenderAfterGUI();
  EXPECT_FALSE(isTaken(5)) << "the window lies behind a dialog";

  irr::gui::IGUIEnvironment* gui = app.device->getGUIEnvironment();
  gui->setFocus(gui->addEditBox(L"", {0, 0, 100, 30}, true, nullptr, STRING_EDIT));
  app.panels.RenderAfterGUI();
  // The keys come up for the focused field, and the box must stand right above them.
  EXPECT_TRUE(isTaken(int(freeShareAboveKeys * 480) - 5));

  // A field that leaves the most room beside it in the corner.
  gui->getFocus()->setRelativePosition(irr::core::recti(10, 15, 800, 480));
  app.panels.RenderAfterGUI();
  EXPECT_FALSE(isTaken(5, 5)) << "the key that changes the way to type stands there";
}

TEST_F(PanelMessagesTest, ADialogsButtonsStayInSight) {
  messages.setMessage(&owner, "The configuration can't be saved.", IMessages::MC_RED, -1);
  app.panels.beginModal();
  app.panels.RenderAfterGUI();
  // Row 435 lies within the button's rows 420 to 450, and column 450 within its columns 400 to
  // 600. Without the button the box covers this point.
  constexpr int besideTheMiddle = 450, low = 435;
  EXPECT_TRUE(isTaken(low, besideTheMiddle));

  irr::gui::IGUIEnvironment* gui = app.device->getGUIEnvironment();
  irr::gui::IGUIElement* window = gui->addWindow({100, 100, 700, 460}, true);
  irr::gui::IGUIButton* button =
      gui->addButton({300, 320, 500, 350}, window);  // 400, 420, 600, 450 on screen
  struct Case {
    const wchar_t* caption;
    bool isPart;
  };
  // A button without a caption shows a picture, and one that changes a number is a part of the number's box.
  for (const auto& [caption, isPart] : {Case{L"Ok", false}, Case{L"", false}, Case{L">", true}}) {
    button->setText(caption);
    button->setSubElement(isPart);
    app.panels.RenderAfterGUI();
    for (int x = 400; x < 600; x += 10) EXPECT_FALSE(isTaken(low, x)) << caption << x;
    EXPECT_TRUE(isTaken(415, besideTheMiddle)) << "it stands close above the button";
  }
}

TEST_F(PanelMessagesTest, TheFieldThatIsTypedIntoStaysInSightInADialogAndOverThePanels) {
  messages.setMessage(&owner, "fuel", IMessages::MC_RED, -1);
  irr::gui::IGUIEnvironment* gui = app.device->getGUIEnvironment();
  irr::gui::IGUIElement* field = gui->addEditBox(L"", {300, 150, 500, 180}, true, nullptr, STRING_EDIT);
  const auto isCovered = [&] {
    app.panels.Render();
    app.panels.RenderAfterGUI();
    return isTaken(175);
  };
  for (const char* place : {"over the panels", "in a dialog"}) {
    gui->setFocus(field);
    EXPECT_FALSE(isCovered()) << place;
    EXPECT_TRUE(isTaken(145) || isTaken(185)) << place << ": it stands close to the field";
    // The second round then has the same field in a dialog.
    app.panels.beginModal();
  }
}

TEST_F(PanelMessagesTest, TheInstrumentsOverADialogHideNoneOfTheBox) {
  messages.setMessage(&owner, "fuel", IMessages::MC_RED, -1);
  app.panels.beginModal();
  const irr::core::recti lowerHalf(0, 240, 800, 480);
  // The compass takes the rows from 240 down, so the box must end above them.
  app.panels.getOverlays().setCompassOverlay(true, &lowerHalf);
  app.panels.RenderAfterGUI();
  EXPECT_TRUE(isTaken(235));
  EXPECT_FALSE(isTaken(245));
}

TEST_F(PanelMessagesTest, AListsButtonsStayInSightUnlessThatHidesTheOk) {
  messages.setMessage(&owner, "fuel", IMessages::MC_RED, -1);
  app.panels.beginModal();
  irr::gui::IGUIEnvironment* gui = app.device->getGUIEnvironment();
  irr::gui::IGUIElement* window = gui->addWindow({0, 0, 800, 480}, true);
  // The buttons stand at the rows 250 to 350 and 450 to 550, but only what lies above 450 is in view.
  const auto list =
      engine::adopt(new ChoiceList(gui, window, {0, 150, 800, 450}, {.height = 100, .gap = 100}));
  for (int i = 0; i < 2; ++i) list->addButton(L"Custom", {}, -1);
  const auto isLowInTheMiddle = [&] {
    list->updateAbsolutePosition();
    app.panels.RenderAfterGUI();
    return isTaken(435);
  };
  EXPECT_TRUE(isLowInTheMiddle());

  // The buttons now stand at 200 to 300 and 400 to 500, so the lower one comes into view from 400
  // to 450 and claims row 435. The box gives way only after the list has rested a while.
  list->setScrollPosition(0.25f, true);  // by 50 pixels
  EXPECT_TRUE(isLowInTheMiddle()) << "it doesn't jump about while the list is scrolled";
  delay(600);
  EXPECT_FALSE(isLowInTheMiddle());
  EXPECT_TRUE(isTaken(395)) << "it stands close above the button";

  // Above the list's button the box would now cover the Ok, which counts for more, so it goes back
  // down over the list.
  gui->addButton({0, 0, 800, 400}, window, -1, L"Ok");
  EXPECT_TRUE(isLowInTheMiddle());
}

TEST_F(PanelMessagesTest, UnseenMessagesBlockNothing) {
  messages.setMessage(&owner, "low fuel", IMessages::MC_RED, -1);
  EXPECT_TRUE(isShown());
  // Hiding keeps the message, which returns once the box is shown again.
  messages.setShown(false);
  EXPECT_FALSE(isShown());
  messages.setShown(true);
  EXPECT_TRUE(isShown());
}

TEST_F(PanelMessagesTest, WhatComesWhileNoneAreAcceptedIsDropped) {
  messages.setAcceptMessagesEnabled(false);
  messages.setMessage(&owner, "low fuel", IMessages::MC_RED, -1);
  // Accepting messages again doesn't bring back what came before.
  messages.setAcceptMessagesEnabled(true);
  EXPECT_FALSE(isShown());
}

}  // namespace
