#include "app/RebuildScreen.h"

#include "gui/EngineHelpers.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"

RebuildScreen::RebuildScreen(IPanelContext& context, bool canCancel)
    : context(context), canCancel(canCancel), dialog(&context) {
  if (!canCancel) return;
  context.getPanelManager().hideAllPanelGUI();
  if (IMenuBar* menuBar = context.getPanelManager().getMenuBar()) {
    menuBar->hideMenuWindows();
    menuBar->setVisible(false);
  }
  dialog.setGUIVisible(true);
}

RebuildScreen::~RebuildScreen() {
  IMenuBar* menuBar = context.getPanelManager().getMenuBar();
  if (canCancel && menuBar) menuBar->setVisible(true);
}

void RebuildScreen::showState(const std::wstring& text) {
  ::showState(context.getIrrlichtDevice(), text.c_str());
}
