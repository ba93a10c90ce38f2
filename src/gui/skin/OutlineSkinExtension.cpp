/*
 * Draws a sunken pane as nothing but an outline round its visible part.
 */
#include "gui/skin/OutlineSkinExtension.h"

OutlineSkinExtension::OutlineSkinExtension(IExtendableSkin* skin)
    : AggregateSkinExtension(skin, false, true, nullptr, std::nullopt, false) {}

void OutlineSkinExtension::drawSunkenPane(irr::gui::IGUIElement*, const irr::core::recti& rect,
                                          const irr::core::recti* clip) {
  irr::core::recti visible = rect;
  // A pane cut by its clip gets its outline along the cut as well, not an open side.
  if (clip) visible.clipAgainst(*clip);
  const bool isSeen = visible.getWidth() > 0 && visible.getHeight() > 0;
  if (isSeen) skin->getDevice()->getVideoDriver()->draw2DRectangleOutline(visible, 0xFF40465B);
}
