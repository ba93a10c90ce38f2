#include "dialogs/ProgressDialog.h"

#include <cmath>

#include "core/Logger.h"
#include "core/time/HumanReadableTime.h"
#include "core/time/Timing.h"
#include "dialogs/WaitingWheel.h"
#include "gui/BringToFront.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"
#include "gui/skin/Skin.h"
#include "gui/text/WordWrap.h"

using irr::core::recti;
using irr::video::SColor;

// The button lies in a modal layer of its own, so that it can be pressed whatever dialog has started the
// task. While the button is hidden, the layer is too.
static irr::gui::IGUIButton* addCancelButton(irr::gui::IGUIEnvironment* gui, const Skin& skin) {
  return gui->addButton({}, gui->addModalScreen(nullptr), skin.getButtonStyle("redNormal"), L"Cancel");
}

ProgressDialog::ProgressDialog(ICommonAppContext* context)
    : context(context),
      device(context->getIrrlichtDevice()),
      cancelButton(device->getGUIEnvironment(),
                   addCancelButton(device->getGUIEnvironment(), context->getSkin())),
      lastFrame(getSecs()) {
  // Messages aren't drawn meanwhile. The last one's box would still take the taps that are meant for the
  // button.
  context->getEventReceiver()->setNoMouseEventBox(nullptr);
  setGUIVisible(false);
}

void ProgressDialog::setGUIVisible(bool visible) {
  cancelButton->setVisible(visible);
  bringToFrontRecursive(cancelButton.get());
}

bool ProgressDialog::renderAll(const std::wstring& text, double fraction) {
  constexpr double pause = 0.05;  // more frames would only slow the task down
  const double now = getSecs();
  estimateTime(fraction, now);
  if (now - lastFrame <= pause) return false;

  const bool cancelled = isCancelled();
  if (cancelled) {
    logStringConsole("Cancel pressed");
    showState(device, L"Please wait...");
  } else {
    drawFrame(text, fraction);
  }
  lastFrame = getSecs();
  return cancelled;
}

void ProgressDialog::putOutProgress(const std::wstring& text, double fraction) {
  const bool wasVisible = cancelButton->isVisible();
  cancelButton->setVisible(false);
  renderAll(text, fraction);
  cancelButton->setVisible(wasVisible);
}

void ProgressDialog::estimateTime(double fraction, double now) {
  constexpr double shortestSample = 0.5, leastStepBack = 0.01;
  const bool isNewWork = !timeLeft || fraction < lastFraction - leastStepBack;
  if (isNewWork) timeLeft.emplace(fraction, now, shortestSample);
  timeLeft->update(fraction, now);
  lastFraction = fraction;
}

bool ProgressDialog::isCancelled() {
  const bool isProgramClosing = !device->run();
  // While the program closes, the button gets no more clicks: so this counts as one.
  bool cancelled = isProgramClosing && cancelButton->isVisible();
  IMultiEventReceiver& events = *context->getEventReceiver();
  while (events.isEventAvailable()) cancelled |= isClickOn(cancelButton.get(), events.popEvent());
  return cancelled;
}

void ProgressDialog::drawFrame(const std::wstring& text, double fraction) {
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  irr::gui::IGUIEnvironment* gui = device->getGUIEnvironment();
  irr::gui::IGUIFont* font = gui->getSkin()->getFont();
  // The screen's size is asked anew: the application may not have noticed a change yet.
  const ScreenParameters screen = calculateScreenDependentParams(driver->getScreenSize());
  const int width = screen.screenWidth, height = screen.screenHeight;
  const int buttonWidth = screen.recommendedElementWidth, buttonHeight = screen.recommendedButtonHeight;

  std::wstring lines = makeWordWrappedText(text, irr::u32(width), font, true, true);
  if (timeLeft->hasRemainingTime())
    lines += L"\n\nRemaining time (rough estimate):\n" +
             getHumanReadableTime(std::uint64_t(std::llround(timeLeft->getRemainingTime())), true);
  cancelButton->setRelativePosition(recti(irr::core::position2di((width - buttonWidth) / 2, height * 3 / 4),
                                          irr::core::dimension2di(buttonWidth, buttonHeight)));

  driver->beginScene(true, true, SColor(0xFF000000));
  font->draw(lines.c_str(), recti(0, 0, width, height / 2), SColor(0xFFFFFFFF), true, true);
  gui->drawAll();
  drawLoadingBar(
      device, SColor(0xC8FFFFFF),
      recti(width / 4, height / 2 + buttonHeight, width * 3 / 4, height / 2 + buttonHeight * 3 / 2),
      irr::f32(fraction));
  drawWaitingWheel(*context, {width / 2, height / 2}, buttonHeight);
  context->endFrame();
}
