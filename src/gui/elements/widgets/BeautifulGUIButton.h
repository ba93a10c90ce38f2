#pragma once

#include "gui/elements/base/Tappable.h"
#include "gui/elements/containers/AggregateGUIElement.h"

// A button that consists of a row or column of elements. A tap sends the parent the GUI event
// EGET_BUTTON_CLICKED.
class BeautifulGUIButton : public Tappable<AggregateGUIElement> {
 public:
  // The id chooses the skin's button style.
  BeautifulGUIButton(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace, irr::f32 aspectRatio,
                     bool maintainAspectRatio, bool alongX, bool scrollable, const Elements& subElements,
                     const Elements& activatedSubElements, irr::s32 id, void* data = nullptr,
                     irr::gui::IGUIElement* parent = nullptr, const irr::core::recti& rectangle = {});

 protected:
  void onTap() override;
  void drawBackground() override;
};
