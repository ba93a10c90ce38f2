// Map tiles on the disk. Folders end in "/". Any thread.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "chart/tiles/OSMTileIndex.h"

struct HttpReply;

// "zoom/x/y", whatever follows, and whatever stands before the first digit. Nothing where that names no tile.
std::optional<OSMTileIndex> parseTileIndex(std::string_view text);

// Both in ascending order.
struct TileChanges {
  std::vector<OSMTileIndex> unlisted, missing;
};
// The stored tiles against the lists, the files "*.tl" in the image folder. Nothing when a folder or a list
// can't be read.
std::optional<TileChanges> compareTiles(const std::string& tileFolder, const std::string& imageFolder);

// A whole PNG file, and no error page.
bool isTile(const HttpReply& reply);
// The file appears whole or not at all.
bool storeTile(const std::string& tileFolder, const OSMTileIndex& tile, const std::string& image);
