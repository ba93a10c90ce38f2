#pragma once

#include "gui/skin/IExtendableSkin.h"

// Draws the highlight behind an aggregatable element. All extensions derived from this class are registered
// in the skin under one name, and an element's id tells which of them draws it.
class IAggregatableSkinExtension : public ISkinExtension {
 public:
  IAggregatableSkinExtension(IExtendableSkin* skin, bool highlight, bool pressedHighlight);

  const std::string& getName() const override { return extensionName; }
  virtual void drawHighlight(irr::gui::IGUIElement* element, const irr::core::recti& rect,
                             const irr::core::recti* clip);
  virtual void drawPressedHighlight(irr::gui::IGUIElement* element, const irr::core::recti& rect,
                                    const irr::core::recti* clip);

  static const std::string extensionName;

 protected:
  IExtendableSkin* skin;

 private:
  bool highlight, pressedHighlight;
};
