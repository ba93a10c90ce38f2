/*
 * Draws the symbol in the middle of the panel and opens a box with its details when it is pressed.
 * render stores the symbol's place, which processEvent tests presses against, and keeps the text
 * of an open box up to date.
 */
#include "panels/readouts/SymbolPanel.h"

#include "core/math/Rectangles.h"
#include "gui/windows/MessageBox.h"
#include "panels/IPanelContext.h"

SymbolPanel::SymbolPanel(IPanelContext* context, irr::f32 shape, irr::f32 boxShare)
    : context(*context), shape(shape), boxShare(boxShare) {}

// Stands here because the header only declares MessageBox, while releasing `details` needs the
// whole class.
SymbolPanel::~SymbolPanel() = default;

void SymbolPanel::render(irr::core::recti viewport) {
  place = fitRatio(viewport, shape);
  drawSymbol(place);
  // A box that no longer waits is dropped first, so its text isn't set any more.
  if (details && !details->isWaiting()) details = {};
  if (details) details->setMessage(describe());
}

bool SymbolPanel::processEvent(const irr::SEvent& event) {
  const bool isPress = event.EventType == irr::EET_MOUSE_INPUT_EVENT &&
                       event.MouseInput.Event == irr::EMIE_LMOUSE_PRESSED_DOWN;
  if (!isPress || !place.isPointInside({event.MouseInput.X, event.MouseInput.Y})) return true;
  const std::wstring text = describe();
  if (text.empty()) return true;
  details = engine::Ref<MessageBox>::share(
      new MessageBox(context.getIrrlichtDevice(), text, boxShare, boxShare, L"Ok", nullptr, -1, -1, true,
                     irr::gui::EGUIA_UPPERLEFT, irr::gui::EGUIA_UPPERLEFT));
  return false;
}
