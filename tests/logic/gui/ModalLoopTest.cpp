/*
 * Runs modal loops on forms that act from within their own frames, and checks why each loop ended
 * and what the flight display behind it was told to do. The form's function closes its window,
 * removes it, changes the screen's state or stops the device, and may start another loop inside
 * the first. The host writes its calls into a string, which shows their order as well. Locks are
 * counted on both the host and the app and must be back at zero in the end.
 */
#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "gui/IModalHost.h"
#include "gui/ModalLoop.h"
#include "support/TestApp.h"

namespace {

// A flight display that records its calls.
struct Host : IModalHost {
  void beginModal() override { ++locks; }
  void endModal() override { --locks; }
  void processModalEvent(const irr::SEvent&) override { calls += "event "; }
  void updateSensors() override { calls += "sensors "; }
  void renderPanels() override { calls += "panels "; }
  void renderOverlays() override { calls += "overlays "; }

  // Goes up and down with nested loops, so an end without a beginning, or the reverse, leaves a
  // number other than 0.
  int locks = 0;
  std::string calls;
};

// A form that calls the test's function in each frame.
struct Form : IModalForm {
  explicit Form(TestApp& app, std::function<void(Form&)> inFrame)
      : window(app.device->getGUIEnvironment()->addWindow({0, 0, 100, 100})), inFrame(std::move(inFrame)) {}
  irr::gui::IGUIElement* getWindow() override { return window; }
  bool isVisible() const override { return window->isVisible(); }
  bool coversPanels() const override { return isLarge; }
  void processEvent(const irr::SEvent&) override {
    // Events are counted from 1, so a closingEvent of 0 never closes the window.
    if (++events == closingEvent) window->setVisible(false);
  }
  void update() override { inFrame(*this); }

  irr::gui::IGUIElement* window;
  std::function<void(Form&)> inFrame;
  int events = 0, closingEvent = 0;
  bool isLarge = false;
};

// Hands the event to the app's receiver, as the device would, instead of calling the form. The
// loop passes it on later.
void press(TestApp& app) {
  irr::SEvent event{};
  event.EventType = irr::EET_MOUSE_INPUT_EVENT;
  app.events.OnEvent(event);
}

TEST(ModalLoop, TellsWhatEndedIt) {
  TestApp app;
  const auto run = [&](ModalLoop::ResizeLock lock, std::function<void(Form&)> inFrame) {
    Form form(app, std::move(inFrame));
    return ModalLoop(&app, lock).run(form);
  };
  const auto hold = ModalLoop::HOLD_RESIZE_LOCK, allow = ModalLoop::ALLOW_RESIZE;
  EXPECT_EQ(run(hold, [](Form& form) { form.window->setVisible(false); }), ModalLoop::CLOSED);
  // After remove() the form's pointer may lead nowhere, so the loop must tell this end from a
  // window that is merely hidden.
  EXPECT_EQ(run(hold, [](Form& form) { form.window->remove(); }), ModalLoop::WINDOW_GONE);

  // With the lock held, the loop ends at the first sign of a change, after one frame. If resizing
  // is allowed, it goes on while the change is pending and ends when it is done: the count rises
  // from 1 to 2, still pending, and then to 3.
  int pendingFrames = 0;
  const auto resize = [&](Form&) {
    app.screen = ++pendingFrames < 3 ? SCREEN_CHANGE_PENDING : SCREEN_CHANGED;
  };
  EXPECT_EQ(run(hold, resize), ModalLoop::SCREEN_RESIZED);
  EXPECT_EQ(pendingFrames, 1);
  // The state stays in the app from one run to the next and would end the following loop too
  // early.
  app.screen = SCREEN_UNCHANGED;
  EXPECT_EQ(run(allow, resize), ModalLoop::SCREEN_RESIZED);
  EXPECT_EQ(pendingFrames, 3);

  app.screen = SCREEN_UNCHANGED;
  // Comes last because the device doesn't run again after it is closed.
  EXPECT_EQ(run(hold, [&](Form&) { app.device->closeDevice(); }), ModalLoop::DEVICE_STOPPED);
}

TEST(ModalLoop, TheFlightDisplayGoesOnBehindNestedDialogsAndIsPutBack) {
  TestApp app;
  Host host;
  app.host = &host;
  std::string innerCalls;
  Form outer(app, [&](Form& form) {
    EXPECT_EQ(host.locks, 1);
    Form inner(app, [&](Form& innerForm) {
      EXPECT_EQ(host.locks, 2);
      EXPECT_EQ(app.resizeLocks, 2);
      // The first press closes the inner form, while the second is already waiting behind it.
      innerForm.closingEvent = 1;
      press(app);
      press(app);
    });
    // Drops what the outer loop has caused so far, so that only the inner loop's calls are
    // compared.
    host.calls.clear();
    EXPECT_EQ(ModalLoop(&app).run(inner), ModalLoop::CLOSED);
    // Copied at once, because the outer loop adds its own calls after this function returns.
    innerCalls = host.calls;
    EXPECT_EQ(inner.events, 1);  // the second press came too late for the dialog
    form.window->setVisible(false);
  });
  EXPECT_EQ(ModalLoop(&app).run(outer), ModalLoop::CLOSED);
  // A single frame: sensors, panels and overlays first, then the waiting events. The host gets
  // both presses, also the one that the closed form no longer receives.
  EXPECT_EQ(innerCalls, "sensors panels overlays event event ");
  // The outer form must not get the presses that were meant for the dialog above it.
  EXPECT_EQ(outer.events, 0);
  EXPECT_EQ(host.locks, 0);
  EXPECT_EQ(app.resizeLocks, 0);
}

TEST(ModalLoop, PanelsThatNobodySeesArentDrawn) {
  TestApp app;
  Host host;
  app.host = &host;
  Form form(app, [](Form& itself) { itself.window->setVisible(false); });
  // The form claims to cover the panels, so drawing them is left out. The sensors and the overlays
  // still go on.
  form.isLarge = true;
  EXPECT_EQ(ModalLoop(&app).run(form), ModalLoop::CLOSED);
  EXPECT_EQ(host.calls, "sensors overlays ");
}

}  // namespace
