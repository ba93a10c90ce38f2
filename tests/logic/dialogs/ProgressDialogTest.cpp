/*
 * Checks when a progress dialog reports that its work was cancelled, and when it estimates the
 * time left. The tests play the part of the work: they call renderAll() with a growing fraction
 * and take a result of true as the order to stop. The dialog looks at events just when a frame is
 * due, so render() waits before it reports.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "core/time/Timing.h"
#include "dialogs/ProgressDialog.h"
#include "support/Finger.h"
#include "support/RecordingFont.h"
#include "support/TestApp.h"

namespace {

using irr::gui::IGUIElement;

class ProgressDialogTest : public testing::Test {
 protected:
  // Reports progress so much later that a new frame is drawn.
  bool render(double fraction) {
    delay(60);
    // What the font has recorded afterwards belongs to this report alone.
    font->lines.clear();
    return dialog.renderAll(L"Copying", fraction);
  }
  bool showsTimeLeft() const {
    return std::ranges::any_of(font->lines, [](const RecordingFont::Line& line) {
      return line.text.find(L"Remaining time") != std::wstring::npos;
    });
  }
  void tapCancel() { tap(app.device.get(), 400, 365); }

  TestApp app;
  engine::Ref<RecordingFont> font = engine::adopt(new RecordingFont);
  ProgressDialog dialog{&app};

  void SetUp() override { app.gui.getSkin().setFont(font.get()); }
  // Adds a modal window, as if the work had been started from a dialog.
  void addModalWindow() {
    // It covers the whole screen and has the focus, so taps reach the "Cancel" button only if the
    // dialog comes before it.
    irr::gui::IGUIEnvironment& gui = app.gui.getEnvironment();
    gui.setFocus(gui.addWindow({0, 0, 800, 480}, true));
  }
};

TEST_F(ProgressDialogTest, OnlyWorkThatCanBeCancelledIs) {
  EXPECT_FALSE(render(0));
  tapCancel();
  EXPECT_FALSE(render(0));
  IGUIElement* root = app.gui.getEnvironment().getRootGUIElement();
  EXPECT_EQ(root->getElementFromPoint({400, 365}), root) << "an unseen dialog is in the way";

  addModalWindow();
  dialog.setGUIVisible(true);
  EXPECT_FALSE(render(0));
  tapCancel();
  // No time has passed since the last frame, so the tap is still waiting. The next report finds
  // it, and the one after that no longer does: a cancellation is told once.
  EXPECT_FALSE(dialog.renderAll(L"", 0)) << "too early for a look at the events";
  EXPECT_TRUE(render(0));
  EXPECT_FALSE(render(0));

  app.device->closeDevice();
  EXPECT_TRUE(render(0)) << "nobody could cancel any more";
  // Hidden again, the dialog cancels nothing, even though the device is closed.
  dialog.setGUIVisible(false);
  EXPECT_FALSE(render(0));
}

TEST_F(ProgressDialogTest, AMessageThatStoodThereTakesNoTaps) {
  // The box covers the "Cancel" button at (400, 365), so the tap would be swallowed if the new
  // dialog left it in force.
  const irr::core::recti message(200, 300, 600, 450);
  app.getEventReceiver()->setNoMouseEventBox(&message);
  ProgressDialog later(&app);
  later.setGUIVisible(true);
  const auto renderLater = [&] {
    delay(60);
    return later.renderAll(L"Copying", 0);
  };
  EXPECT_FALSE(renderLater());
  tapCancel();
  EXPECT_TRUE(renderLater());
}

TEST_F(ProgressDialogTest, TheTimeLeftIsThatOfThePresentWork) {
  render(0);
  EXPECT_FALSE(showsTimeLeft());
  delay(500);
  render(0.5);
  EXPECT_TRUE(showsTimeLeft());
  // The fraction falls from 0.5 to 0.01, which means that other work has begun. The time measured
  // so far says nothing about it, so the estimate has to go.
  render(0.01);
  EXPECT_FALSE(showsTimeLeft());
}

}  // namespace
