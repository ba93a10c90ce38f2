#pragma once

#include "gui/elements/containers/AggregateSkinExtension.h"

// Draws only a thin outline round a container's elements.
class OutlineSkinExtension : public AggregateSkinExtension {
 public:
  explicit OutlineSkinExtension(IExtendableSkin* skin);

  void drawSunkenPane(irr::gui::IGUIElement* element, const irr::core::recti& rect,
                      const irr::core::recti* clip) override;
};
