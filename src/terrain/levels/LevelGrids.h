// How an inner node's grid comes about. The grids of other nodes are asked for one at a time.
#pragma once

#include <functional>
#include <memory>

#include "terrain/tree/MMData.h"
#include "terrain/tree/MMTerrainNode.h"

// Null for a node without a grid.
using GridSource = std::function<std::unique_ptr<MMData>(const MMTerrainNode&)>;

// Each sample is the mean of a block of a child's samples, voids aside. It is 0 where there are none, and in
// the last row and column. Null when no child has a grid.
std::unique_ptr<MMData> averageChildren(const MMTerrainNode& node, const GridSource& source);

// The last row and column become the first ones of the neighbours to the south and east.
void synchronizeWithNeighbors(const MMTerrainNode& node, MMData& grid, const GridSource& source);

// Where the world ends, at 360 degrees east, it goes on as at 0.
bool containsLongitude360(const MMTerrainNode& node);
void synchronize0Longitude(const MMTerrainNode& node, MMData& grid, const GridSource& source);
