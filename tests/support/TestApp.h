/*
 * Gives GUI code an application made of a device, a test GUI and an event receiver. A dialog that
 * waits for its end calls for frame after frame, and each call runs the test's function, which can
 * tap, type or change the screen state that is returned. What the GUI asks of the application is
 * recorded in public members.
 */
#pragma once

#include <functional>
#include <string>

#include "gui/ICommonAppContext.h"
#include "support/Devices.h"
#include "support/Paths.h"
#include "support/PromptReceiver.h"
#include "support/TestGui.h"

// What GUI parts need of the application, usually on a device without a display. A test works a dialog in
// `onFrame`.
struct TestApp : ICommonAppContext {
  IMultiEventReceiver* getEventReceiver() override { return &events; }
  IModalHost* getModalHost() override { return host; }
  Drawer2D* getDrawer() override { return &gui.getDrawer(); }
  irr::IrrlichtDevice* getIrrlichtDevice() override { return device.get(); }
  FlexibleFont* getFlexibleFont() override { return &gui.getFont(); }
  Skin& getSkin() override { return gui.getSkin(); }
  int getRecommendedButtonWidth() override { return parameters.recommendedButtonWidth; }
  int getRecommendedButtonHeight() override { return parameters.recommendedButtonHeight; }
  std::string getPath(const std::string& path) override { return buildFolder() + path; }
  void setSoftInputVisibility(bool) override {}
  void showManual(const std::string& page) override { manualPage = page; }
  void gotoURL(const std::string&) override {}
  ScreenState yieldAndUpdate() override {
    // Runs before `screen` is read, so a change that the test makes there counts in this very
    // frame.
    if (onFrame) onFrame();
    return screen;
  }
  void endFrame() override {
    device->getVideoDriver()->endScene();
    // The receiver hears of the frame only after the driver has finished it.
    events.OnFrameShown();
  }
  // Locks are counted, so nested ones hold until the last is dropped.
  void grabResizeLock() override { ++resizeLocks; }
  void dropResizeLock() override { --resizeLocks; }
  bool isResizeLocked() const override { return resizeLocks != 0; }
  int addResizeCallback(std::function<void()>) override { return 0; }
  void removeResizeCallback(int) override {}
  const ScreenParameters& getScreen() const override { return parameters; }

  explicit TestApp(engine::Ref<irr::IrrlichtDevice> testDevice = createNullDevice())
      : device(std::move(testDevice)) {
    device->setEventReceiver(&events);
  }
  // The receiver is a member and ends with this object, but others may still hold the device.
  ~TestApp() override { device->setEventReceiver(nullptr); }

  // Must stay before the members below, which are built from it.
  engine::Ref<irr::IrrlichtDevice> device;
  TestGui gui{device.get()};
  PromptReceiver events{device.get(), 200};
  IModalHost* host = nullptr;
  ScreenState screen = SCREEN_UNCHANGED;
  int resizeLocks = 0;
  std::string manualPage;  // the manual's page that was opened last
  ScreenParameters parameters = calculateScreenDependentParams(device->getVideoDriver()->getScreenSize());
  std::function<void()> onFrame;
};
