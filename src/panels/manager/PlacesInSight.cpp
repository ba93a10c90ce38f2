#include "panels/manager/PlacesInSight.h"

#include <algorithm>
#include <cstdlib>
#include <tuple>

using irr::core::recti;
using irr::core::vector2di;

int PlacesInSight::measureHidden(const recti& box, Worth worth) const {
  int area = 0;
  for (const recti& place : places[worth]) {
    recti hidden = place;
    hidden.clipAgainst(box);
    area += hidden.getArea();
  }
  return area;
}

// The best box touches the edge of the area or of a place that it leaves free, so only such boxes are tried.
PlacesInSight::Place PlacesInSight::findPlace(const irr::core::dimension2di& size, const recti& area) const {
  const vector2di lowest(std::max(area.LowerRightCorner.X - size.Width, area.UpperLeftCorner.X),
                         std::max(area.LowerRightCorner.Y - size.Height, area.UpperLeftCorner.Y));
  const vector2di wanted((area.UpperLeftCorner.X + lowest.X) / 2, lowest.Y);
  std::vector<int> columns{wanted.X}, rows{wanted.Y};
  for (const std::vector<recti>& list : places)
    for (const recti& place : list) {
      columns.insert(columns.end(), {place.UpperLeftCorner.X - size.Width, place.LowerRightCorner.X});
      rows.insert(rows.end(), {place.UpperLeftCorner.Y - size.Height, place.LowerRightCorner.Y});
    }

  const auto judge = [&](const recti& box) {
    const vector2di away = box.UpperLeftCorner - wanted;
    // Counts a list's buttons twice: a tap meant for one would only put the message away.
    const int hiddenWidth =
        (measureHidden(box, USEFUL) + 2 * measureHidden(box, IN_LIST)) / std::max(size.Height, 1);
    return std::tuple(measureHidden(box, VITAL), 2 * hiddenWidth + std::abs(away.X) + std::abs(away.Y));
  };
  recti best(wanted, size);
  auto cost = judge(best);
  for (const int x : columns)
    for (const int y : rows) {
      const recti box(
          {std::clamp(x, area.UpperLeftCorner.X, lowest.X), std::clamp(y, area.UpperLeftCorner.Y, lowest.Y)},
          size);
      if (const auto other = judge(box); other < cost) std::tie(best, cost) = std::tie(box, other);
    }
  return {best, std::get<0>(cost)};
}
