#pragma once

#include "gui/windows/ExtendedGUIElement.h"

// An edit box that starts with the text of its layout.
class ExtendedEditBox : public ExtendedGUIElement {
 public:
  using ExtendedGUIElement::ExtendedGUIElement;
  void setDefaults() override;
};
