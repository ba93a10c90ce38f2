#include "panels/readouts/SymbolPanel.h"

#include "core/math/Rectangles.h"
#include "gui/windows/MessageBox.h"
#include "panels/IPanelContext.h"

SymbolPanel::SymbolPanel(IPanelContext* context, irr::f32 shape, irr::f32 boxShare)
    : context(*context), shape(shape), boxShare(boxShare) {}

void SymbolPanel::render(irr::core::recti viewport) {
  place = fitRatio(viewport, shape);
  drawSymbol(place);
}

bool SymbolPanel::processEvent(const irr::SEvent& event) {
  const bool isPress = event.EventType == irr::EET_MOUSE_INPUT_EVENT &&
                       event.MouseInput.Event == irr::EMIE_LMOUSE_PRESSED_DOWN;
  if (!isPress || !place.isPointInside({event.MouseInput.X, event.MouseInput.Y})) return true;
  const std::wstring details = describe();
  if (details.empty()) return true;
  // The GUI owns the box, and removes it when the pilot closes it.
  new MessageBox(context.getIrrlichtDevice(), details, boxShare, boxShare, L"Ok", nullptr, -1, -1, true,
                 irr::gui::EGUIA_UPPERLEFT, irr::gui::EGUIA_UPPERLEFT);
  return false;
}
