// The map tiles that cover a rectangle, which reaches eastward from its north-west corner.
#pragma once

#include <functional>
#include <vector>

#include "chart/tiles/OSMTileIndex.h"

using TileAction = std::function<void(const OSMTileIndex&)>;

// Column after column, each tile once. The longitudes must ascend, from -180 or more.
void runForEachTileClean(const TileAction& action, ChartPosition northWest, ChartPosition southEast,
                         int zoom);
// For each level from 0 on; the longitudes may be given in any range.
void runForEachTile(const TileAction& action, ChartPosition northWest, ChartPosition southEast,
                    int highestZoom);
// Upwards, but not for the whole world unless that is the tile itself.
void runForThisAndParents(const TileAction& action, OSMTileIndex tile);

// Appends those of the coarsest level that has that share of so many pixels in the rectangle.
void addBestResolutionTileIndices(std::vector<OSMTileIndex>& tiles, ChartPosition northWest,
                                  ChartPosition southEast, double share, double pixels, int highestZoom);
