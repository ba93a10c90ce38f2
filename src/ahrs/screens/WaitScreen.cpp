/*
 * Draws one text at a time on black and holds its caller until a time is up, a condition is met or
 * the program closes. The waiting functions are loops around showFrame, which does one pass of the
 * work that must go on meanwhile: system events, sensors, drawing. The constructor takes the
 * resize lock and the modal state for the screen's lifetime, and the destructor gives them back in
 * reverse order.
 */
#include "ahrs/screens/WaitScreen.h"

#include <cmath>

#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/IModalHost.h"
#include "gui/text/WordWrap.h"
#include "gui/windows/PlainWindow.h"

WaitScreen::WaitScreen(ICommonAppContext& context, Clock clock)
    : context(context),
      clock(std::move(clock)),
      shield(getGUI(context), addPlainWindow(getGUI(context), getScreenArea(context), true)) {
  context.grabResizeLock();
  if (IModalHost* host = context.getModalHost()) host->beginModal();
}

WaitScreen::~WaitScreen() {
  if (IModalHost* host = context.getModalHost()) host->endModal();
  context.dropResizeLock();
}

bool WaitScreen::showFrame(const std::wstring& text) {
  irr::IrrlichtDevice* device = context.getIrrlichtDevice();
  IModalHost* host = context.getModalHost();
  // run() handles the window's system events and is false once the device is closing, so the loops
  // end before anything is drawn.
  if (!device->run()) return false;
  while (context.getEventReceiver()->isEventAvailable()) context.getEventReceiver()->popEvent();
  if (host) host->updateSensors();
  context.yieldAndUpdate();

  const irr::video::SColor black(0xFF000000), white(0xFFFFFFFF);
  const irr::core::recti screen = getScreenArea(context);
  irr::gui::IGUIFont* font = getGUI(context)->getSkin()->getFont();
  device->getVideoDriver()->beginScene(true, true, black);
  font->draw(makeWordWrappedText(text, screen.getWidth(), font, true, true).c_str(), screen, white, true,
             true);
  if (host) host->renderOverlays();
  context.endFrame();
  return true;
}

bool WaitScreen::show(double seconds, const std::function<std::wstring(double)>& getText) {
  const double end = clock() + seconds;
  // What is left comes from the clock, not from a count of frames, so slow frames don't lengthen
  // the wait. With 0 seconds no frame is drawn and the result is true.
  for (double left = seconds; left > 0; left = end - clock())
    if (!showFrame(getText(left))) return false;
  return true;
}

bool WaitScreen::waitFor(double seconds, const std::function<bool()>& isDone) {
  const double end = clock() + seconds;
  // The condition is asked before the clock, so one that comes true during the last frame still
  // counts.
  while (!isDone())
    if (clock() >= end || !showFrame(L"Please wait...")) return false;
  return true;
}

bool WaitScreen::countDown(const std::wstring& text, int seconds) {
  return show(seconds, [&](double left) {
    // Rounded up, 2.1 s left reads as 3, and the last number shown is 1.
    return text + L" starting in " + std::to_wstring(int(std::ceil(left))) + L" seconds...";
  });
}

bool WaitScreen::showGyroCalibration(const std::wstring& deviceName, double seconds) {
  return show(seconds, [&](double left) {
    return L"Gyro rate calibration in progress...\nDo not touch, move or rotate the " + deviceName + L".\n" +
           std::to_wstring(std::lround(left)) + L" seconds remaining...";
  });
}
