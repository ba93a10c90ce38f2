#include "sensors/setup/ProfileGrid.h"

#include <algorithm>
#include <cmath>

ProfileGrid::ProfileGrid(const irr::core::recti& area, double meanSide, int tileCount) {
  constexpr double tileShare = 0.25, gapShare = 0.02;
  const int columnsInArea = std::max(1, area.getWidth() / int(std::lround(tileShare * meanSide)));
  columns = std::clamp(tileCount, 1, columnsInArea);
  rows = (tileCount + columns - 1) / columns;
  gap = int(std::lround(gapShare * meanSide));
  tile = (area.getWidth() - gap) / columnsInArea - gap;

  const int width = gap + columns * (tile + gap), height = gap + rows * (tile + gap);
  isScrolled = height > area.getHeight();
  const irr::core::dimension2di size(width, std::min(height, area.getHeight()));
  place = irr::core::recti(area.UpperLeftCorner + irr::core::vector2di((area.getWidth() - size.Width) / 2,
                                                                       (area.getHeight() - size.Height) / 2),
                           size);
}
