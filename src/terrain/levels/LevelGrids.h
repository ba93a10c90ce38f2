// Computes the grid of an inner node from the grids of other nodes, which are loaded one at a time.
#pragma once

#include <functional>
#include <memory>

#include "terrain/tree/HeightGrid.h"
#include "terrain/tree/TerrainNode.h"

// Loads the grid of a node. Null when it has none.
using GridSource = std::function<std::unique_ptr<HeightGrid>(const TerrainNode&)>;

// Each sample is the mean of a block of a child's samples. It is a void where there are none, and in the last
// row and column. Null when no child has a grid.
std::unique_ptr<HeightGrid> averageChildren(const TerrainNode& node, const GridSource& source);

// Fills the last row with the first one of the southern neighbour, and the last column with the first one of
// the eastern neighbour.
void synchronizeWithNeighbours(const TerrainNode& node, HeightGrid& grid, const GridSource& source);

// Gives the grid the samples of longitude 0 where it reaches 360 degrees east.
bool containsLongitude360(const TerrainNode& node);
void synchronizeAtLongitude0(const TerrainNode& node, HeightGrid& grid, const GridSource& source);
