// The map tiles that cover a rectangle, which reaches eastward from its north-west corner.
#pragma once

#include <functional>
#include <vector>

#include "chart/tiles/OSMTileIndex.h"

using TileAction = std::function<void(const OSMTileIndex&)>;

// Runs for each tile of one zoom level once, column after column. The longitudes must ascend, from -180 or
// more.
void runForTilesAtZoom(const TileAction& action, ChartPosition northWest, ChartPosition southEast, int zoom);
// Runs for the tiles of each zoom level from 0 to `highestZoom`. The longitudes may be given in any range.
void runForEachTile(const TileAction& action, ChartPosition northWest, ChartPosition southEast,
                    int highestZoom);
// Runs for the tile, its parent and so on. The tile of the whole world is left out, unless it is `tile`
// itself.
void runForThisAndParents(const TileAction& action, OSMTileIndex tile);

// Appends the tiles of the coarsest zoom level, up to `highestZoom`, whose images have at least `share` times
// `pixels` pixels in the rectangle.
void addBestResolutionTileIndices(std::vector<OSMTileIndex>& tiles, ChartPosition northWest,
                                  ChartPosition southEast, double share, double pixels, int highestZoom);
