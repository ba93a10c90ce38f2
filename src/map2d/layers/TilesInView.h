#pragma once

#include <vector>

#include "chart/tiles/OSMTileIndex.h"

class MapView;

// The map tiles that lie under the view. Their level doesn't change when the map turns. `cacheCapacity` is
// the number of tiles in the cache, which the maps of a page share in proportion to their sizes. Near the
// poles, where tiles are small, coarser ones are chosen so that all fit into this share.
std::vector<OSMTileIndex> listTilesInView(const MapView& view, std::size_t cacheCapacity);
