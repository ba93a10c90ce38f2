#pragma once

#include <vector>

#include "chart/tiles/OSMTileIndex.h"

class MapView;

// The map tiles that lie under the view. Their level doesn't change in a turn. The maps of a page share a
// cache of that capacity by their sizes: near the poles, where tiles are small, coarser ones are taken to
// stay in it.
std::vector<OSMTileIndex> listTilesInView(const MapView& view, std::size_t cacheCapacity);
