#pragma once

#include "engine/Engine.h"

class IPanelContext;

// The places in the panel setup's window. It takes the left part of the screen; its two columns hold a list
// each, and rows of buttons below. In portrait the columns would be too narrow for the panels' names: there
// they lie one above the other, each as wide as the window.
class PanelSetupLayout {
 public:
  // The window grows until a list shows a row of `widestRow` pixels whole.
  PanelSetupLayout(IPanelContext& context, int widestRow);

  // A part of the screen's width, as it is in landscape for short names.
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
  static bool isOfKinds(const Column& column) { return column.left < panels.left; }
  double getStretch(int widestRow) const;
  double getShare(double place, const Column& column) const;
  int getLeft(Column column) const;
  int getRight(Column column) const;
  int getTop(const Column& column, int row) const;

  static constexpr int gap = 5;
  int screenWidth, screenHeight;
  bool isStacked;
  double stretch;  // how much wider the columns are than their shares of the screen tell
  int button, width;
};
