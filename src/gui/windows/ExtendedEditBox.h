#pragma once

#include "gui/windows/ExtendedGUIElement.h"

// An edit box that begins with the default text from its layout.
class ExtendedEditBox : public ExtendedGUIElement {
 public:
  using ExtendedGUIElement::ExtendedGUIElement;
  void setDefaults() override;
};
