/*
 * Builds a GUI event and hands it straight to the parent's OnEvent, before the call returns.
 */
#include "gui/TellParent.h"

void tellParent(irr::gui::IGUIElement* caller, irr::gui::EGUI_EVENT_TYPE type,
                irr::gui::IGUIElement* element) {
  irr::SEvent event{};
  event.EventType = irr::EET_GUI_EVENT;
  event.GUIEvent = {caller, element, type};
  if (irr::gui::IGUIElement* parent = caller->getParent()) parent->OnEvent(event);
}
