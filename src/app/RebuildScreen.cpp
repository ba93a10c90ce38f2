/*
 * Shows the progress of a long operation and keeps the sensors running meanwhile. The constructor
 * clears the screen for the dialog, and the destructor brings the menu bar back, so the object's
 * lifetime should span the operation.
 */
#include "app/RebuildScreen.h"

#include "gui/EngineHelpers.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "sensors/SensorManager.h"

RebuildScreen::RebuildScreen(IPanelContext& context, bool canCancel)
    : context(context), canCancel(canCancel), dialog(&context) {
  // Without a way to cancel, panels and menu bar stay as they are.
  if (!canCancel) return;
  context.getPanelManager().hideAllPanelGUI();
  if (IMenuBar* menuBar = context.getPanelManager().getMenuBar()) {
    menuBar->closeMenuWindow();
    menuBar->setVisible(false);
  }
  dialog.setGUIVisible(true);
}

RebuildScreen::~RebuildScreen() {
  IMenuBar* menuBar = context.getPanelManager().getMenuBar();
  // The condition mirrors the constructor's: only a menu bar that was hidden there is shown again.
  if (canCancel && menuBar) menuBar->setVisible(true);
}

bool RebuildScreen::renderAll(const std::wstring& text, double fraction) {
  // The caller's operation holds up the frame loop, so the sensors are updated only as often as it
  // calls this.
  context.getSensorManager().Update();  // goes on recording and forwarding the sensors' data
  return dialog.renderAll(text, fraction);
}

void RebuildScreen::showState(const std::wstring& text) {
  ::showState(context.getIrrlichtDevice(), text.c_str());
}
