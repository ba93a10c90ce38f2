#include "panels/setup/PanelSetupLayout.h"

#include "panels/IPanelContext.h"

using irr::core::recti;

PanelSetupLayout::PanelSetupLayout(IPanelContext& context)
    : screenWidth(context.getScreen().screenWidth),
      screenHeight(context.getScreen().screenHeight),
      button(context.getRecommendedButtonHeight()),
      width(int(3 + panels.right * screenWidth)) {}

// Only the edges of the two main columns have gaps, not the parts that share a column.
int PanelSetupLayout::getLeft(Column column) const {
  const int left = int(column.left * screenWidth);
  if (column.left == kinds.left) return gap;
  return column.left == panels.left ? left + 3 : left;
}

int PanelSetupLayout::getRight(Column column) const {
  const int right = int(column.right * screenWidth);
  return column.right == kinds.right || column.right == panels.right ? right - 2 : right;
}

recti PanelSetupLayout::placeTitle(Column column) const {
  return {getLeft(column), 2 * gap, getRight(column), button + 2 * gap};
}

recti PanelSetupLayout::getPushAsideSign() const {
  const irr::core::vector2di corner = placeTitle(panels).LowerRightCorner;
  return {corner.X - button, corner.Y - button, corner.X, corner.Y};
}

recti PanelSetupLayout::placeList(Column column, int rowBelow) const {
  return {getLeft(column), button + 3 * gap, getRight(column), getTop(rowBelow) - gap};
}

recti PanelSetupLayout::placeButton(Column column, int row) const {
  return {getLeft(column), getTop(row), getRight(column), getTop(row) + button};
}

recti PanelSetupLayout::placeClosingButton(int index) const {
  const int margin = width / 28, bottom = screenHeight - 2 * gap;
  return {(2 * index + 1) * width / 7 - margin, bottom - button, (2 * index + 2) * width / 7 + margin,
          bottom};
}
