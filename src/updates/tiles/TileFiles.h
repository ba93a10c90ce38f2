// Map tiles on the disk. Folders end in "/". Any thread.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "chart/tiles/OSMTileIndex.h"

struct HttpReply;

// Reads "zoom/x/y". What stands before the first digit and after the last one doesn't matter. Nothing where
// the numbers name no tile.
std::optional<OSMTileIndex> parseTileIndex(std::string_view text);

// Both in ascending order.
struct TileChanges {
  std::vector<OSMTileIndex> unlisted, missing;
};
// Compares the stored tiles with the tile lists, the files "*.tl" in the image folder. Nothing when a folder
// or a list can't be read.
std::optional<TileChanges> compareTiles(const std::string& tileFolder, const std::string& imageFolder);

// Whether the reply is a whole PNG file, and no error page.
bool isTile(const HttpReply& reply);
// Writes the tile's file, which appears whole or not at all. False when it can't be written.
bool storeTile(const std::string& tileFolder, const OSMTileIndex& tile, const std::string& image);
