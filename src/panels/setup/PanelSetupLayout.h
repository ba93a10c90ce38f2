#pragma once

#include "engine/Engine.h"

class IPanelContext;

// The places in the panel setup's window. It takes the left part of the screen; its two columns hold a list
// each, and rows of buttons below.
class PanelSetupLayout {
 public:
  explicit PanelSetupLayout(IPanelContext& context);

  // A part of the screen's width.
  struct Column {
    double left, right;
  };
  static constexpr Column kinds{0, 0.3}, panels{0.3, 0.6};

  irr::core::recti getWindow() const { return {0, 0, width, screenHeight - 1}; }
  irr::core::recti placeTitle(Column column) const;
  // The sign at the right end of the panel column's title.
  irr::core::recti getPushAsideSign() const;
  // The list between the title and the row of buttons `rowBelow`.
  irr::core::recti placeList(Column column, int rowBelow) const;
  // Rows count upwards from 1. Parts of a column share its row without gaps.
  irr::core::recti placeButton(Column column, int row) const;
  // The lowest row has three: 0 to 2.
  irr::core::recti placeClosingButton(int index) const;

 private:
  int getLeft(Column column) const;
  int getRight(Column column) const;
  int getTop(int row) const { return screenHeight - (row + 2) * button - (row + 1) * gap; }

  static constexpr int gap = 5;
  int screenWidth, screenHeight, button, width;
};
