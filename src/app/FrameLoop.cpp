/*
 * Runs the program frame by frame. Each pass first carries out the requests that were stored
 * during the previous one, then updates the sensors, hands out the waiting events and draws.
 * Sensors and drawing go through the same IModalHost that dialogs use. The loop ends when the
 * device stops running or the context asks for the exit.
 */
#include "app/FrameLoop.h"

#include "app/Context.h"
#include "app/EventReceiver.h"
#include "app/FlightPlanning.h"
#include "gui/IModalHost.h"
#include "gui/skin/Skin.h"
#include "menu/PreferenceDialog.h"
#include "panels/PanelManager.h"
#include "sensors/SensorManager.h"
#include "updates/UpdateManager.h"

namespace {
const irr::video::SColor black(0xFF000000), white(0xFFFFFFFF);
}

FrameLoop::FrameLoop(Context& context)
    : context(context),
      device(context.getIrrlichtDevice()),
      driver(device->getVideoDriver()),
      panels(context.getPanelManager()),
      sensors(context.getSensorManager()),
      display(*context.getModalHost()),
      background(context.getSkin().getColor("bg")) {}

void FrameLoop::run() {
  startPreferenceDialog(context);
  sensors.requestSensorSetup();
  context.getUpdateManager().checkInstalled();
  context.getUpdateManager().continueUpgrades(true);
  while (device->run() && !context.shallExit()) runFrame();
}

// Requests come first because no code of a panel or of the menu is running here, so they may
// replace objects that such code would still be using.
void FrameLoop::runFrame() {
  context.carryOutRequests();
  panels.carryOutRequests();
  sensors.carryOutRequests();
  context.getFlightPlanning().carryOutRequests();
  context.getUpdateManager().Update();
  display.updateSensors();
  handleEvents();
  context.yieldAndUpdate();
  drawFrame();
  updateFrameRate();
}

// Empties the queue in one frame, including events that are added while others are handled.
void FrameLoop::handleEvents() {
  EventReceiver& events = context.getEvents();
  while (events.isEventAvailable()) {
    const irr::SEvent event = events.popEvent();
    // Both receivers get each event, whether or not the panels had a use for it.
    panels.processEvent(event);
    context.getFlightPlanning().aircraftSetup.processEvent(event);
  }
}

// Later drawing covers earlier drawing: the previews must follow drawAll to lie above the GUI, and
// the overlays and the frame rate lie above both.
void FrameLoop::drawFrame() {
  driver->beginScene(true, true, background);
  display.renderPanels();
  device->getGUIEnvironment()->drawAll();
  panels.renderMenuPreviews();
  display.renderOverlays();
  if (panels.isFrameRateShown()) drawFrameRate();
  context.endFrame();
}

void FrameLoop::drawFrameRate() {
  irr::gui::IGUIFont* font = device->getGUIEnvironment()->getSkin()->getFont();
  const irr::core::stringw text = irr::core::stringw(framesPerSecond) + L" FPS";
  const irr::core::dimension2du size = font->getDimension(text.c_str());
  const irr::core::recti place(0, 0, int(size.Width), int(size.Height));
  driver->draw2DRectangle(black, place);
  font->draw(text, place, white, true, true);
}

// Sets the caption only when the number has changed. The initial -1 makes the first call set it
// too.
void FrameLoop::updateFrameRate() {
  if (framesPerSecond == driver->getFPS()) return;
  framesPerSecond = driver->getFPS();
  irr::core::stringw caption = L"Velmora [";
  caption += driver->getName();
  caption += L"] FPS:";
  caption += framesPerSecond;
  device->setWindowCaption(caption.c_str());
}
