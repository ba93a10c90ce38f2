/*
 * Passes the steps of a frame on to the managers that the context holds, so that the frame loop
 * and an open dialog can share them through IModalHost. The only state here is the reference to
 * the context. Panels are drawn before the engine's GUI and overlays after it, which is why
 * rendering has two methods.
 */
#include "app/FlightDisplay.h"

#include "app/AppChart.h"
#include "app/Context.h"
#include "gui/input/InputSystem.h"
#include "panels/PanelManager.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"
#include "weather/FISDataManager.h"

void FlightDisplay::beginModal() { context.getPanelManager().beginModal(); }
void FlightDisplay::endModal() { context.getPanelManager().endModal(); }
void FlightDisplay::processModalEvent(const irr::SEvent& event) {
  context.getPanelManager().processEvent(event);
}

void FlightDisplay::updateSensors() {
  // Waits before reading the sensors, not after it: otherwise the values would be shown a frame later.
  context.getPacer().sleepUntilDue();
  // All four updates run in one frame, before the panels are drawn.
  context.getSensorManager().Update();
  context.getProcedureManager().Update();
  context.getAppChart().update();
  context.getWeather().update();
}

void FlightDisplay::renderPanels() { context.getPanelManager().Render(); }
void FlightDisplay::renderOverlays() {
  context.getPanelManager().RenderAfterGUI();
  context.getInputSystem().render();
}
