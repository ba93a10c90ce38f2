#pragma once

#include "gui/elements/base/Tappable.h"
#include "gui/elements/widgets/BeautifulGUIText.h"

// A text with a square before it that a tap ticks or clears. It then tells its parent: EGET_CHECKBOX_CHANGED.
class BeautifulCheckBox : public Tappable<BeautifulGUIText> {
 public:
  using Tappable::Tappable;

  bool isChecked() const { return checked; }
  // Tells nobody.
  void setChecked(bool value) { checked = value; }

 protected:
  void onTap() override;
  void drawBackground() override;

 private:
  void drawSquare(const irr::core::recti& square);

  bool checked = false;
};
