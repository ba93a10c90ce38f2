/*
 * Runs a dialog's own frame loop inside the caller's. Each round handles the queued events,
 * updates the flight and the form, and draws a frame, until one of the checks in between ends it.
 * The Background lives as long as `run`, so each return gives back the input and the resize lock.
 */
#include "gui/ModalLoop.h"

#include "engine/Ref.h"
#include "gui/EarlyTaps.h"
#include "gui/FindGUIElement.h"
#include "gui/ICommonAppContext.h"
#include "gui/IModalHost.h"
#include "gui/skin/Skin.h"

namespace {

// Keeps the application behind a dialog from being rebuilt and from taking its input.
class Background {
 public:
  Background(ICommonAppContext& context, bool holdSize) : context(context), holdSize(holdSize) {
    if (holdSize) context.grabResizeLock();
    if (context.getModalHost()) context.getModalHost()->beginModal();
  }
  ~Background() {
    if (context.getModalHost()) context.getModalHost()->endModal();
    if (holdSize) context.dropResizeLock();
    // The page behind the dialog is there again, so taps meant for the dialog mustn't hit it.
    EarlyTaps::tell(context.getIrrlichtDevice()->getGUIEnvironment());
  }
  Background(const Background&) = delete;
  Background& operator=(const Background&) = delete;

 private:
  ICommonAppContext& context;
  bool holdSize;
};

}  // namespace

ModalLoop::ModalLoop(ICommonAppContext* context, ResizeLock resizeLock)
    : context(context), device(context->getIrrlichtDevice()), resizeLock(resizeLock) {}

ModalLoop::End ModalLoop::run(IModalForm& form) {
  const Background background(*context, resizeLock == HOLD_RESIZE_LOCK);
  // The reference keeps the window in memory when it is removed, as the loop and the form still use it.
  const auto window = engine::Ref<irr::gui::IGUIElement>::share(form.getWindow());

  while (device->run()) {
    handleEvents(form, *window);
    // These checks follow the events at once, so a form that an event has closed is neither
    // updated nor drawn again.
    if (!isOnScreen(*window)) return WINDOW_GONE;
    if (!form.isVisible()) return CLOSED;
    if (updateFlight()) return SCREEN_RESIZED;
    form.update();
    drawFrame(form);
  }
  return DEVICE_STOPPED;
}

void ModalLoop::handleEvents(IModalForm& form, const irr::gui::IGUIElement& window) {
  IMultiEventReceiver& events = *context->getEventReceiver();
  while (events.isEventAvailable()) {
    const irr::SEvent event = events.popEvent();
    if (IModalHost* host = context->getModalHost()) host->processModalEvent(event);
    // Asked anew for each event, as the one before may have closed the dialog. The rest of the
    // queue is still emptied, and the host sees it.
    if (isOnScreen(window) && form.isVisible()) form.processEvent(event);
  }
}

// True when the screen has another size than the dialog was built for.
bool ModalLoop::updateFlight() {
  if (IModalHost* host = context->getModalHost()) host->updateSensors();
  const ScreenState screen = context->yieldAndUpdate();
  // Under the lock a new size is never applied, only pending, so that must end the loop. Without
  // it, the loop waits until the rebuilding is done.
  return resizeLock == HOLD_RESIZE_LOCK ? screen != SCREEN_UNCHANGED : screen == SCREEN_CHANGED;
}

void ModalLoop::drawFrame(IModalForm& form) {
  IModalHost* host = context->getModalHost();
  device->getVideoDriver()->beginScene(true, true, context->getSkin().getColor("bg"));
  // From here on the order is from back to front: panels, GUI, the form's own drawing, overlays.
  if (host && !form.coversPanels()) host->renderPanels();
  device->getGUIEnvironment()->drawAll();
  form.render();
  if (host) host->renderOverlays();
  context->endFrame();
}

bool ModalLoop::isOnScreen(const irr::gui::IGUIElement& window) const {
  return isInTree(&window, device->getGUIEnvironment());
}
