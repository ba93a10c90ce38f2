/*
 * Adds windows stripped down to their bare area, and pushes a window that has left the screen back
 * onto it.
 */
#include "gui/windows/PlainWindow.h"

#include "gui/EarlyTaps.h"
#include "gui/EngineHelpers.h"

irr::gui::IGUIWindow* addPlainWindow(irr::gui::IGUIEnvironment* environment, const irr::core::recti& place,
                                     bool modal, irr::gui::IGUIElement* parent, irr::s32 id) {
  irr::gui::IGUIWindow* window = environment->addWindow(place, modal, L"", parent, id);
  window->getCloseButton()->setVisible(false);
  window->setDrawTitlebar(false);
  window->setDraggable(false);  // otherwise a finger beside a button would drag it
  EarlyTaps::tell(environment);
  return window;
}

void keepOnScreen(irr::gui::IGUIEnvironment* environment, irr::gui::IGUIWindow* window) {
  const irr::core::recti place = window->getRelativePosition();
  const irr::core::recti onScreen = limitRect(place, environment->getRootGUIElement()->getRelativePosition());
  // MessageBox calls this at each drawing, so the window and its children are only placed anew
  // when something has to move.
  if (onScreen != place) window->setRelativePosition(onScreen);
}
