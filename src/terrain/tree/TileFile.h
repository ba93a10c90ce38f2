// A node's grid on the disk: "<id>.terr" in the terrain's folder, a compressed file of 16-bit samples.
// The folder ends in "/". Callable from any thread.
#pragma once

#include <memory>
#include <set>
#include <string>

#include "terrain/tree/HeightGrid.h"
#include "terrain/tree/TerrainNode.h"

std::string getTilePath(const std::string& folder, const TerrainNode& node);
// Null without a file, and for a damaged one, which is logged. The voids of a tile are filled.
std::unique_ptr<HeightGrid> loadGrid(const std::string& folder, const TerrainNode& node);
// Replaces the file in one step: a reader, or the start after a power cut, finds the old grid or the new one.
// False when the old one stays, which is logged.
bool saveGrid(const std::string& folder, const TerrainNode& node, const HeightGrid& grid);
// The nodes that have a file.
std::set<TerrainNode> listTiles(const std::string& folder);
