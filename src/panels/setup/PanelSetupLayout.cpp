/*
 * Computes the rectangles of the setup window from the screen's size, the button height and the
 * widest row of a list. Columns are given as shares of the screen's width in landscape; `getShare`
 * translates them for portrait, and `getLeft`, `getRight` and `getTop` turn them into pixels for
 * the methods that place elements.
 */
#include "panels/setup/PanelSetupLayout.h"

#include <algorithm>

#include "panels/IPanelContext.h"

using irr::core::recti;

PanelSetupLayout::PanelSetupLayout(IPanelContext& context, int widestRow)
    : screenWidth(context.getScreen().screenWidth),
      screenHeight(context.getScreen().screenHeight),
      isStacked(context.getScreen().portrait),
      stretch(getStretch(widestRow)),
      button(context.getRecommendedButtonHeight()),
      width(std::min(int(3 + stretch * panels.right * screenWidth), screenWidth)) {}

double PanelSetupLayout::getStretch(int widestRow) const {
  constexpr double gaps = 2 * gap;
  const double column = (isStacked ? panels.right : kinds.right) * screenWidth;
  // Never narrower than planned, and at most so wide that the window fills the screen. With a
  // column of 300 pixels and a row of 350, (350 + 10) / 300 gives 1.2.
  return std::clamp((widestRow + gaps) / column, 1.0, 1 / panels.right);
}

// Where a place in a column lies, as a share of the screen's width.
double PanelSetupLayout::getShare(double place, const Column& column) const {
  if (!isStacked) return stretch * place;
  // Stacked columns both start at the left and span the window, so 0.45, the middle of the panel
  // column, lies halfway across.
  const Column& whole = isOfKinds(column) ? kinds : panels;
  return (place - whole.left) / (whole.right - whole.left) * stretch * panels.right;
}

// Only the edges of the two main columns have gaps, not the parts that share a column.
int PanelSetupLayout::getLeft(Column column) const {
  const int left = int(getShare(column.left, column) * screenWidth);
  if (left == 0) return gap;
  return column.left == panels.left ? left + 3 : left;
}

int PanelSetupLayout::getRight(Column column) const {
  const int right = int(getShare(column.right, column) * screenWidth);
  return column.right == kinds.right || column.right == panels.right ? right - 2 : right;
}

// In portrait the kinds have the upper part, which ends below their lowest row.
int PanelSetupLayout::getTop(const Column& column, int row) const {
  constexpr int lowestRowOfKinds = 2;
  constexpr double upperPart = 0.45;
  if (isStacked && isOfKinds(column))
    return int(upperPart * screenHeight) - (row - lowestRowOfKinds + 1) * (button + gap);
  // Leaves room for the closing buttons: on a screen 1000 high with buttons of 60, row 1 reaches
  // from 810 to 870, and the closing buttons start at 930.
  return screenHeight - (row + 2) * button - (row + 1) * gap;
}

recti PanelSetupLayout::placeTitle(Column column) const {
  // The kinds have no row 1 in portrait; its place is where their part ends and the lower title
  // begins.
  const int top = isStacked && !isOfKinds(column) ? getTop(kinds, 1) + gap : 2 * gap;
  return {getLeft(column), top, getRight(column), top + button};
}

recti PanelSetupLayout::getPushAsideSign() const {
  const irr::core::vector2di corner = placeTitle(panels).LowerRightCorner;
  return {corner.X - button, corner.Y - button, corner.X, corner.Y};
}

recti PanelSetupLayout::placeList(Column column, int rowBelow) const {
  return {getLeft(column), placeTitle(column).LowerRightCorner.Y + gap, getRight(column),
          getTop(column, rowBelow) - gap};
}

recti PanelSetupLayout::placeButton(Column column, int row) const {
  const int top = getTop(column, row);
  return {getLeft(column), top, getRight(column), top + button};
}

recti PanelSetupLayout::placeClosingButton(int index) const {
  // Puts a button on every second seventh of the width and widens it on both sides: at a width of
  // 700, button 0 reaches from 75 to 225.
  const int margin = width / 28, bottom = screenHeight - 2 * gap;
  return {(2 * index + 1) * width / 7 - margin, bottom - button, (2 * index + 2) * width / 7 + margin,
          bottom};
}
