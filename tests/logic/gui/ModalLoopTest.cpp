#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "app/EventReceiver.h"
#include "gui/ICommonAppContext.h"
#include "gui/IModalHost.h"
#include "gui/ModalLoop.h"
#include "support/Devices.h"

namespace {

// A flight display that writes down what it is asked for.
struct Host : IModalHost {
  void beginModal() override { ++locks; }
  void endModal() override { --locks; }
  void processModalEvent(const irr::SEvent&) override { calls += "event "; }
  void updateSensors() override { calls += "sensors "; }
  void renderPanels() override { calls += "panels "; }
  void renderOverlays() override { calls += "overlays "; }

  int locks = 0;
  std::string calls;
};

struct App : ICommonAppContext {
  IMultiEventReceiver* getEventReceiver() override { return &events; }
  IModalHost* getModalHost() override { return host; }
  Drawer2D* getDrawer() override { return nullptr; }
  irr::IrrlichtDevice* getIrrlichtDevice() override { return device.get(); }
  FlexibleFont* getFlexibleFont() override { return nullptr; }
  int getRecommendedButtonWidth() override { return 0; }
  int getRecommendedButtonHeight() override { return 0; }
  std::string getPath(const std::string& path) override { return path; }
  void setSoftInputVisibility(bool) override {}
  void gotoURL(const std::string&) override {}
  ScreenState yieldAndUpdate() override { return screen; }
  void endFrame() override { device->getVideoDriver()->endScene(); }
  void grabResizeLock() override { ++resizeLocks; }
  void dropResizeLock() override { --resizeLocks; }
  bool isResizeLocked() const override { return resizeLocks != 0; }
  int addResizeCallback(std::function<void()>) override { return 0; }
  void removeResizeCallback(int) override {}
  const ScreenParameters& getScreen() const override { return parameters; }

  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  EventReceiver events{device.get(), 200};
  IModalHost* host = nullptr;
  ScreenState screen = SCREEN_UNCHANGED;
  int resizeLocks = 0;
  ScreenParameters parameters;
};

// Does in each frame what the test wants.
struct Form : IModalForm {
  explicit Form(App& app, std::function<void(Form&)> inFrame)
      : window(app.device->getGUIEnvironment()->addWindow({0, 0, 100, 100})), inFrame(std::move(inFrame)) {}
  irr::gui::IGUIElement* getWindow() override { return window; }
  bool isVisible() const override { return window->isVisible(); }
  void processEvent(const irr::SEvent&) override {
    if (++events == closingEvent) window->setVisible(false);
  }
  void update() override { inFrame(*this); }

  irr::gui::IGUIElement* window;
  std::function<void(Form&)> inFrame;
  int events = 0, closingEvent = 0;
};

void press(App& app) {
  irr::SEvent event{};
  event.EventType = irr::EET_MOUSE_INPUT_EVENT;
  app.events.OnEvent(event);
}

TEST(ModalLoop, TellsWhatEndedIt) {
  App app;
  const auto run = [&](ModalLoop::ResizeLock lock, std::function<void(Form&)> inFrame) {
    Form form(app, std::move(inFrame));
    return ModalLoop(&app, lock).run(form);
  };
  const auto hold = ModalLoop::HOLD_RESIZE_LOCK, allow = ModalLoop::ALLOW_RESIZE;
  EXPECT_EQ(run(hold, [](Form& form) { form.window->setVisible(false); }), ModalLoop::CLOSED);
  EXPECT_EQ(run(hold, [](Form& form) { form.window->remove(); }), ModalLoop::WINDOW_GONE);

  int pendingFrames = 0;
  const auto resize = [&](Form&) {
    app.screen = ++pendingFrames < 3 ? SCREEN_CHANGE_PENDING : SCREEN_CHANGED;
  };
  EXPECT_EQ(run(hold, resize), ModalLoop::SCREEN_RESIZED);
  EXPECT_EQ(pendingFrames, 1);
  app.screen = SCREEN_UNCHANGED;
  EXPECT_EQ(run(allow, resize), ModalLoop::SCREEN_RESIZED);
  EXPECT_EQ(pendingFrames, 3);

  app.screen = SCREEN_UNCHANGED;
  EXPECT_EQ(run(hold, [&](Form&) { app.device->closeDevice(); }), ModalLoop::DEVICE_STOPPED);
}

TEST(ModalLoop, TheFlightDisplayGoesOnBehindNestedDialogsAndIsPutBack) {
  App app;
  Host host;
  app.host = &host;
  std::string innerCalls;
  Form outer(app, [&](Form& form) {
    EXPECT_EQ(host.locks, 1);
    Form inner(app, [&](Form& innerForm) {
      EXPECT_EQ(host.locks, 2);
      EXPECT_EQ(app.resizeLocks, 2);
      innerForm.closingEvent = 1;
      press(app);
      press(app);
    });
    host.calls.clear();
    EXPECT_EQ(ModalLoop(&app).run(inner), ModalLoop::CLOSED);
    innerCalls = host.calls;
    EXPECT_EQ(inner.events, 1);  // the second press came too late for the dialog
    form.window->setVisible(false);
  });
  EXPECT_EQ(ModalLoop(&app).run(outer), ModalLoop::CLOSED);
  EXPECT_EQ(innerCalls, "sensors panels overlays event event ");
  EXPECT_EQ(outer.events, 0);
  EXPECT_EQ(host.locks, 0);
  EXPECT_EQ(app.resizeLocks, 0);
}

}  // namespace
