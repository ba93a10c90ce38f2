#pragma once

#include <optional>

#include "gui/elements/base/IAggregatableSkinExtension.h"

// Draws the pane behind a container's elements: a flat background, and over it a picture's frame or, without
// a picture, the skin's own sunken pane.
class AggregateSkinExtension : public IAggregatableSkinExtension {
 public:
  // The picture still belongs to the caller. Each of its corners is 0.293 of its side.
  AggregateSkinExtension(IExtendableSkin* skin, bool highlight, bool drawPane, irr::video::ITexture* texture,
                         std::optional<irr::video::SColor> background, bool pressedHighlight);

  virtual void drawSunkenPane(irr::gui::IGUIElement* element, const irr::core::recti& rect,
                              const irr::core::recti* clip);

 private:
  bool drawPane;
  irr::video::ITexture* texture;
  std::optional<irr::video::SColor> background;
};
