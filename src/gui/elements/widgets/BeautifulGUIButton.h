#pragma once

#include "gui/elements/base/Tappable.h"
#include "gui/elements/containers/AggregateGUIElement.h"

// A row or column of elements that are one button together. A tap tells the parent: EGET_BUTTON_CLICKED.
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
