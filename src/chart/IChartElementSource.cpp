/*
 * Finds cells and elements by place, on top of the virtual getArea() and getChartElement(). A
 * rectangle is split at longitude 0, and collect() then descends from the root cell for each part,
 * skipping branches that don't overlap. The searches around a position turn their circle into such
 * a rectangle, go through the entries of the leaves, and measure the true distance only for
 * elements whose static record passes.
 */
#include "chart/IChartElementSource.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <unordered_set>

#include "chart/elements/AirportElement.h"
#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "core/units/UnitConverter.h"

namespace {

struct Rectangle {
  ChartPosition northWest, southEast;

  double getSquareDegrees() const {
    return std::abs((southEast.longitude - northWest.longitude) * (northWest.latitude - southEast.latitude));
  }
};

// Gives the rectangle with longitudes that ascend, from 0 to 360. One that crosses longitude 0 comes in two
// parts: first the part that begins there, then the one that ends there.
std::vector<Rectangle> splitAtZero(ChartPosition northWest, ChartPosition southEast) {
  constexpr double lastLongitude = 359.999;
  const double a = wrapLatitude(northWest.latitude), b = wrapLatitude(southEast.latitude);
  const double north = std::max(a, b), south = std::min(a, b);
  // This must come before wrapping: -180 and 180 would both become 180 and leave a rectangle
  // without width.
  if (southEast.longitude - northWest.longitude >= 360) return {{{0, north}, {360, south}}};
  const double west = Angle0to360Inclusive(northWest.longitude),
               east = Angle0to360Inclusive(southEast.longitude);
  if (!(west > east)) return {{{west, north}, {east, south}}};
  // 350 to 10 becomes 0 to 10 and 350 to 359.999. The minimum keeps west from exceeding east in
  // the second part, which Overlap() would take for another crossing of longitude 0 and match
  // nearly everything.
  return {{{0, north}, {east, south}}, {{std::min(west, lastLongitude), north}, {lastLongitude, south}}};
}

// A rectangle that holds the whole circle, also near a pole.
Rectangle getRectangleAround(ChartPosition centre, double radiusMetres) {
  const double metresPerDegree = calcDistance({0, 0}, {0, 1});
  const double radius = radiusMetres / metresPerDegree;
  const double north = centre.latitude + radius, south = centre.latitude - radius;
  // A circle that reaches a pole touches all longitudes. Leaving here also keeps the sine below
  // under 1, so that asin() is defined.
  if (north >= 90 || south <= -90) return {{0, std::min(north, 90.0)}, {360, std::max(south, -90.0)}};
  // The circle is widest a little poleward of its centre, so dividing the radius by the cosine
  // would be slightly too narrow. At latitude 60, a radius of 1 degree gives a half width of
  // 2.0003 degrees.
  const double sine = std::sin(radius / degreesPerRadian) / std::cos(centre.latitude / degreesPerRadian);
  const double halfWidth = std::asin(sine) * degreesPerRadian;
  return {{centre.longitude - halfWidth, north}, {centre.longitude + halfWidth, south}};
}

// Appends the cells that overlap the rectangle, from `cell` down: leaves, and inner cells of at most
// `largest` square degrees.
void collect(IChartElementSource& source, int cell, const Rectangle& rectangle, double largest,
             std::vector<int>& cells) {
  const IArea* area = source.getArea(cell);
  if (!area || !area->Overlap(rectangle.northWest, rectangle.southEast)) return;
  // With `largest` 0 no inner cell is small enough, so the descent ends at leaves only.
  if (area->isLeaf() || Rectangle{area->getNWCorner(), area->getSECorner()}.getSquareDegrees() <= largest)
    cells.push_back(cell);
  else
    for (const int child : area->getChildren()) collect(source, child, rectangle, largest, cells);
}

bool isFinite(ChartPosition position) { return std::isfinite(position.longitude + position.latitude); }

bool isPrivateHeliport(const StaticRecord& record) {
  return record.getType() == IChartElement::AIRPORT && record.hasFlag(AirportElement::HELIPORT) &&
         record.hasFlag(AirportElement::PRIVATE);
}

}  // namespace

std::vector<int> IChartElementSource::findChartElementsInVicinity(ChartPosition position, double radiusNM,
                                                                  bool airportsOnly) {
  const double radius = radiusNM * units::metresPerNauticalMile;
  const Rectangle around = getRectangleAround(position, radius);
  std::vector<int> found;
  std::unordered_set<int> seen;
  for (const int leaf : getOverlappingLeaves(around.northWest, around.southEast))
    for (const AreaEntry& entry : getArea(leaf)->getEntries()) {
      // The record is judged before the element is loaded, which spares the cache.
      if (airportsOnly && entry.record.getType() != IChartElement::AIRPORT) continue;
      // A long element is listed in several leaves; `seen` lets it be loaded and measured only
      // once.
      if (isPrivateHeliport(entry.record) || !seen.insert(entry.index).second) continue;
      const IChartElement* element = getChartElement(entry.index);
      if (!element) continue;
      // The loaded element has the last word on its type, in case the record says otherwise.
      if (airportsOnly && element->getType() != IChartElement::AIRPORT) continue;
      if (calcDistance(position, element->getPosition()) <= radius) found.push_back(entry.index);
    }
  return found;
}

std::optional<int> IChartElementSource::findNearest(ChartPosition position, double radiusNM, int type) {
  // Plans follow the pilot's own elements, so they needn't be looked for. Older plans have places that are
  // rounded by up to 56 m.
  constexpr double ownRadius = 100;
  const double radius = radiusNM * units::metresPerNauticalMile;
  // The area must hold the larger of the two reaches. With 0.01 NM, or 18.52 m, one of the pilot's
  // elements 80 m away must still be found, though a vendor's at that distance is refused below.
  const Rectangle around = getRectangleAround(position, std::max(radius, ownRadius));
  double least = std::numeric_limits<double>::infinity();
  std::optional<int> nearest;
  for (const int leaf : getOverlappingLeaves(around.northWest, around.southEast))
    for (const AreaEntry& entry : getArea(leaf)->getEntries()) {
      const IChartElement* element = entry.record.getType() == type ? getChartElement(entry.index) : nullptr;
      if (!element || element->getType() != type) continue;
      const double distance = calcDistance(position, element->getPosition());
      const bool isInReach = distance <= (entry.index < 0 ? ownRadius : radius);
      // An element met again in another leaf is no nearer than before, so no set of seen indices
      // is needed. Of two at the same distance, the first one met stays.
      if (isInReach && distance < least) least = distance, nearest = entry.index;
    }
  return nearest;
}

std::vector<int> IChartElementSource::getBestFittingAreaList(ChartPosition northWest, ChartPosition southEast,
                                                             double factor) {
  std::vector<int> cells;
  if (!isFinite(northWest) || !isFinite(southEast)) return cells;
  std::vector<Rectangle> parts = splitAtZero(northWest, southEast);
  // Puts the part west of longitude 0 first, so that the cells come from west to east.
  std::ranges::reverse(parts);
  for (const Rectangle& part : parts) {
    // A rectangle from 350 to 0 leaves a part from 0 to 0. Its size of 0 would add leaves all
    // along that meridian, however coarse the other cells are. A rectangle without width that
    // wasn't split is kept.
    const bool isMereEdge = parts.size() > 1 && part.northWest.longitude == part.southEast.longitude;
    // The limit is taken from each part, not from the whole: a part of 10 by 10 degrees with
    // factor 0.5 accepts inner cells of up to 50 square degrees.
    if (!isMereEdge) collect(*this, IArea::rootIndex, part, part.getSquareDegrees() * factor, cells);
  }
  return cells;
}

std::vector<int> IChartElementSource::getOverlappingLeaves(ChartPosition northWest, ChartPosition southEast) {
  std::vector<int> leaves;
  if (!isFinite(northWest) || !isFinite(southEast)) return leaves;
  for (const Rectangle& part : splitAtZero(northWest, southEast))
    collect(*this, IArea::rootIndex, part, 0, leaves);
  return leaves;
}

std::vector<int> IChartElementSource::getLeavesOf(std::span<const int> cells) {
  std::vector<int> leaves;
  getLeavesOf(leaves, cells);
  return leaves;
}

void IChartElementSource::getLeavesOf(std::vector<int>& appendTo, std::span<const int> cells) {
  for (const int cell : cells) {
    const IArea* area = getArea(cell);
    if (!area) continue;
    if (area->isLeaf()) appendTo.push_back(cell);
    // A leaf has no children, so the recursion ends there. Nothing removes duplicates: a cell
    // given together with one of its ancestors yields its leaves twice.
    getLeavesOf(appendTo, area->getChildren());
  }
}
