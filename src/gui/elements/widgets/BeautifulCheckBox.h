#pragma once

#include "gui/elements/base/Tappable.h"
#include "gui/elements/widgets/BeautifulGUIText.h"

// A check box: a text with a square before it. A tap ticks or clears it, and sends the parent the GUI event
// EGET_CHECKBOX_CHANGED.
class BeautifulCheckBox : public Tappable<BeautifulGUIText> {
 public:
  using Tappable::Tappable;

  bool isChecked() const { return checked; }
  // Sends no event.
  void setChecked(bool value) { checked = value; }

 protected:
  void onTap() override;
  void drawBackground() override;

 private:
  void drawSquare(const irr::core::recti& square);

  bool checked = false;
};
