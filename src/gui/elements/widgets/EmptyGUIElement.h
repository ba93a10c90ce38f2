#pragma once

#include "gui/elements/base/IAggregatableGUIElement.h"

// Keeps a place free in a row or column.
class EmptyGUIElement : public IAggregatableGUIElement {
 public:
  using IAggregatableGUIElement::IAggregatableGUIElement;
};
