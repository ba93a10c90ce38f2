/*
 * Works the list dialog as a finger and a keyboard would and checks which entry it answers with.
 * Most tests go through choose(), which blocks in the dialog while the app calls back once in each
 * frame for the next step. The last test creates the dialog without waiting and reads the app's
 * event queue itself.
 */
#include <gtest/gtest.h>

#include "dialogs/ChooseFromListDialog.h"
#include "support/Finger.h"
#include "support/TestApp.h"

namespace {

using irr::gui::IGUIElement;

class ChooseFromListDialogTest : public testing::Test {
 protected:
  // Opens another dialog below, which doesn't give up the focus easily.
  ChooseFromListDialogTest() {
    irr::gui::IGUIEnvironment& gui = app.gui.getEnvironment();
    gui.setFocus(gui.addWindow({100, 0, 200, 50}, true));
  }

  // The entries look alike, so an answer can come from an entry's place and not from its text.
  static std::vector<ListEntry> entries(int count) {
    return std::vector<ListEntry>(std::size_t(count), ListEntry{L"The same text"});
  }
  // Works the dialog: one step in each frame.
  int choose(int count, std::vector<std::function<void()>> steps) {
    // When the steps run out the device is closed, so a dialog that nobody has answered ends with
    // -1 instead of waiting forever.
    std::size_t step = 0;
    app.onFrame = [&] {
      if (step < steps.size())
        steps[step++]();
      else
        app.device->closeDevice();
    };
    return startChooseFromListDialog(&app, L"Which one?", entries(count));
  }
  void press(irr::EKEY_CODE key, int times) {
    for (int i = 0; i < times; ++i) pressKey(app.device.get(), key);
  }

  TestApp app;
  Finger finger{app.device.get()};
};

TEST_F(ChooseFromListDialogTest, ALongListIsPushedAndTapped) {
  // The list begins below the title, and its rows are 31 + 6 pixels apart.
  const int first = choose(30, {[] {}, [&] { finger.tap(400, 80); }});
  // The entry under the finger isn't assumed, it is measured once and must be a real one, since
  // the second run counts from it.
  ASSERT_GE(first, 0);
  const auto push = [&] {
    finger.press(400, 300);
    // This is exactly three rows or 111 pixels upwards, so the same spot then shows the entry
    // three places on. The empty step after the push lets the list be drawn there.
    finger.move(400, 300 - 3 * 37);
    finger.lift();
  };
  EXPECT_EQ(choose(30, {[] {}, push, [] {}, [&] { finger.tap(400, 80); }}), first + 3);
}

TEST_F(ChooseFromListDialogTest, TheKeysReachEveryEntry) {
  EXPECT_EQ(choose(30, {[&] {
                     // 40 steps are more than the 30 entries: the selection stops at the last, 29,
                     // instead of starting again at the top, and one step up gives 28.
                     press(irr::KEY_DOWN, 40);
                     press(irr::KEY_UP, 1);
                     press(irr::KEY_RETURN, 1);
                   }}),
            28);
}

TEST_F(ChooseFromListDialogTest, OnlyAChoiceIsAnAnswer) {
  EXPECT_EQ(choose(2, {[&] { press(irr::KEY_RETURN, 1); }, [&] { finger.tap(5, 5); }}), -1);
  // Each lock against resizing that the dialog took must be given back, even if it ends without a
  // choice.
  EXPECT_EQ(app.resizeLocks, 0);
}

TEST_F(ChooseFromListDialogTest, FollowsTheScreen) {
  const auto turn = [&] {
    app.device->getVideoDriver()->OnResize({480, 800});
    app.screen = SCREEN_CHANGE_PENDING;
  };
  // The empty step gives the dialog a frame to lay itself out anew. The tap is near the middle of
  // the turned screen, which is 480 by 800.
  EXPECT_EQ(choose(1, {turn, [] {}, [&] { finger.tap(240, 415); }}), 0);
}

TEST_F(ChooseFromListDialogTest, ATapBesideItCancels) {
  IGUIElement* root = app.gui.getEnvironment().getRootGUIElement();
  // Remembered before the dialog opens, to be compared with what lies there after it was
  // cancelled.
  const IGUIElement* below = root->getElementFromPoint({5, 200});
  const auto dialog = createChooseFromListDialog(&app, L"Which one?", entries(30), OutsideTap::CANCELS);
  app.gui.getEnvironment().drawAll();
  // Empties the queue, so each call tells of the events since the last one.
  const auto isCancelled = [&] {
    bool cancelled = false;
    while (app.events.isEventAvailable()) {
      const irr::SEvent event = app.events.popEvent();
      cancelled |= event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.Caller == dialog.window &&
                   event.GUIEvent.EventType == irr::gui::EGET_MESSAGEBOX_NO;
    }
    return cancelled;
  };
  finger.press(400, 200);
  finger.move(5, 200);
  finger.lift();
  EXPECT_FALSE(isCancelled()) << "the list was only pushed";
  // Both ends of a tap must lie outside: neither a push that leaves the list nor one that ends on
  // it cancels.
  finger.press(5, 200);
  finger.move(400, 200);
  finger.lift();
  EXPECT_FALSE(isCancelled()) << "the finger thought better of it";
  finger.tap(5, 200);
  EXPECT_TRUE(isCancelled());
  EXPECT_EQ(root->getElementFromPoint({5, 200}), below) << "something still covers the screen";
}

}  // namespace
