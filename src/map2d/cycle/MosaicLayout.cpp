/*
 * Chooses the size and number of a map's tiles and converts between them and the view. The
 * constructor fixes the grid, and `centreOn` then sets `whole`, from which all tile projections
 * and places are derived, so it must come before them.
 */
#include "map2d/cycle/MosaicLayout.h"

#include <algorithm>
#include <bit>
#include <cmath>

using irr::core::dimension2di;
using irr::core::rectf;
using irr::core::vector2df;

static unsigned getNearestPowerOfTwo(unsigned number) {
  const unsigned below = std::bit_floor(number);
  // 700 lies 188 above 512 and 324 below 1024, so it gives 512. A number halfway, such as 768,
  // gives the higher power.
  return number - below < 2 * below - number ? below : 2 * below;
}

static int chooseTileSize(const dimension2di& screen, const irr::core::dimension2du& largestTexture) {
  // The second value makes a tile longer than the screen's diagonal. A screen of 760 x 760 gets
  // 1024 from the first and 2048 from the second. The driver's limit may still reduce it.
  const unsigned wanted = std::max(getNearestPowerOfTwo(2 * std::max(screen.Width, screen.Height)),
                                   2 * std::bit_floor(unsigned(std::hypot(screen.Width, screen.Height))));
  return std::min(wanted, std::bit_floor(std::min(largestTexture.Width, largestTexture.Height)));
}

MosaicLayout::MosaicLayout(const dimension2di& screen, const dimension2di& panel,
                           const irr::core::dimension2du& largestTexture)
    : tileSize(chooseTileSize(screen, largestTexture)) {
  // In track up the map turns round a point at three quarters of the panel's height, so the upper corners
  // reach farthest.
  const double swept = std::max(std::hypot(panel.Width, panel.Height) + 0.25 * panel.Height,
                                std::hypot(panel.Width, 1.5 * panel.Height));
  // A panel of 1024 x 768 sweeps about 1541 pixels: one tile of 2048 is enough, but tiles of 1024
  // make two columns and two rows.
  const auto countTiles = [&](int side) {
    return std::max({1, int(std::lround(2.0 * side / tileSize)), int(std::ceil(swept / tileSize))});
  };
  columns = countTiles(panel.Width);
  rows = countTiles(panel.Height);
}

void MosaicLayout::centreOn(const MapProjection& view) {
  whole = view;
  whole.size = {columns * tileSize, rows * tileSize};
  // If the tiles reach over more than all latitudes, the limit is 0 and they are centred on the
  // equator.
  const double limit =
      std::max(0.0, MapProjection::highestLatitude - whole.size.Height * whole.latitudePerPixel / 2);
  whole.centre.latitude = std::clamp(whole.centre.latitude, -limit, limit);
}

MapProjection MosaicLayout::getTile(int tile) const {
  MapProjection projection = whole;
  projection.size = {tileSize, tileSize};
  projection.centre = whole.toPosition(vector2df(tile % columns + 0.5f, tile / columns + 0.5f) * tileSize);
  return projection;
}

rectf MosaicLayout::getWholePlace(const MapProjection& view) const {
  // Tiles 2048 pixels wide appear 4096 wide in a view with half the degrees per pixel.
  const vector2df half(whole.size.Width * whole.longitudePerPixel / view.longitudePerPixel / 2,
                       whole.size.Height * whole.latitudePerPixel / view.latitudePerPixel / 2);
  const vector2df centre = view.toPixel(whole.centre);
  return {centre - half, centre + half};
}

rectf MosaicLayout::getPlace(int tile, const MapProjection& view) const {
  const rectf all = getWholePlace(view);
  const vector2df size(all.getWidth() / columns, all.getHeight() / rows);
  const vector2df corner = all.UpperLeftCorner + size * vector2df(tile % columns, tile / columns);
  return {corner, corner + size};
}

bool MosaicLayout::covers(const MapView& view) const {
  return view.isCoveredBy(getWholePlace(view.getProjection()));
}
