#pragma once

#include "map2d/view/MapView.h"

// The arrangement of the square tiles that hold a map's drawn chart. Together they reach beyond the panel, so
// that the map can move and turn for a while before the chart must be drawn anew. The tiles are numbered row
// by row from the north-west.
class MosaicLayout {
 public:
  // Tiles have one size for all maps on a screen, so that pages can share them.
  MosaicLayout(const irr::core::dimension2di& screen, const irr::core::dimension2di& panel,
               const irr::core::dimension2du& largestTexture);

  int getTileSize() const { return tileSize; }
  int getTileCount() const { return rows * columns; }

  // Lays the tiles round the view's centre, at its scale, but not beyond the highest latitudes.
  void centreOn(const MapProjection& view);
  const MapProjection& getWhole() const { return whole; }
  MapProjection getTile(int tile) const;

  // The tile's place in pixels of the view's projection. The view may have moved and zoomed since centreOn.
  irr::core::rectf getPlace(int tile, const MapProjection& view) const;
  bool covers(const MapView& view) const;

 private:
  irr::core::rectf getWholePlace(const MapProjection& view) const;

  int tileSize, rows, columns;
  MapProjection whole;
};
