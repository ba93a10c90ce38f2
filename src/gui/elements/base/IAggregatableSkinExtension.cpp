/*
 * Fills an element's rectangle with one of two skin colours, for the switched-on or the pressed
 * state. Each state has its own flag, and without it the call draws nothing, so callers needn't
 * ask first.
 */
#include "gui/elements/base/IAggregatableSkinExtension.h"

// findSkinExtension asks the skin for this name together with the element's id, so getName has to
// return the same string.
const std::string IAggregatableSkinExtension::extensionName = "AggregatableSkin";

IAggregatableSkinExtension::IAggregatableSkinExtension(IExtendableSkin* skin, bool highlight,
                                                       bool pressedHighlight)
    : skin(skin), highlight(highlight), pressedHighlight(pressedHighlight) {}

void IAggregatableSkinExtension::drawHighlight(irr::gui::IGUIElement* element, const irr::core::recti& rect,
                                               const irr::core::recti* clip) {
  if (highlight) skin->draw2DRectangle(element, skin->getColor(irr::gui::EGDC_HIGH_LIGHT), rect, clip);
}

void IAggregatableSkinExtension::drawPressedHighlight(irr::gui::IGUIElement* element,
                                                      const irr::core::recti& rect,
                                                      const irr::core::recti* clip) {
  if (pressedHighlight)
    skin->draw2DRectangle(element, skin->getColor(irr::gui::EGDC_ICON_HIGH_LIGHT), rect, clip);
}
