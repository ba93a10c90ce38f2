/*
 * Draws a lamp's picture tinted with the given colour and, where its type names one, an overlay in
 * its own colours on top.
 */
#include "panels/readouts/LampSymbol.h"

#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"
#include "panels/readouts/WarningType.h"

LampSymbol::LampSymbol(ICommonAppContext& context, const WarningType& type)
    : drawer(context.getDrawer()),
      lamp(getPictureTexture(context, type.picture)),
      overlay(type.overlay.empty() ? nullptr : getPictureTexture(context, type.overlay)) {}

void LampSymbol::draw(const irr::core::recti& place, irr::video::SColor colour) const {
  constexpr irr::u32 white = 0xFFFFFFFF;
  drawer->setColor(colour);
  drawer->draw(lamp, place);
  // Without this the overlay would be tinted too.
  drawer->setColor(white);
  if (overlay) drawer->draw(overlay, place);
}
