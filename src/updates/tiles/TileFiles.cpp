/*
 * Turns lists and folders into sorted sets of tile indices and takes their differences, which tell
 * the updater what to delete and what to fetch. Both sides go through `parseTileIndex`, so a line
 * in a list and a file's path are compared as numbers. Any read error gives up the whole
 * comparison, as half a list would condemn tiles that are still wanted.
 */
#include "updates/tiles/TileFiles.h"

#include <algorithm>
#include <charconv>
#include <filesystem>
#include <fstream>

#include "chart/tiles/TileCoordinates.h"
#include "core/files/Files.h"
#include "core/files/ReplaceFile.h"
#include "net/http/HttpClient.h"

namespace fs = std::filesystem;

namespace {

using Tiles = std::vector<OSMTileIndex>;

bool readList(const fs::path& path, Tiles& tiles) {
  std::ifstream list(path);
  for (std::string line; std::getline(list, line);)
    if (const auto tile = parseTileIndex(line)) tiles.push_back(*tile);
  // The loop also ends when the file can't be opened or read. The end of the file isn't reached
  // then, and the list counts as unread.
  return list.eof() && !list.bad();
}

bool readLists(const std::string& imageFolder, Tiles& tiles) {
  std::error_code failure;
  for (fs::directory_iterator entry(imageFolder, failure), end; entry != end; entry.increment(failure))
    if (entry->path().native().ends_with(".tl") && !readList(entry->path(), tiles)) return false;
  return !failure;
}

bool findStored(const std::string& tileFolder, Tiles& tiles) {
  std::error_code failure;
  for (fs::recursive_directory_iterator entry(tileFolder, failure), end; entry != end;
       entry.increment(failure)) {
    // Relative to the tile folder, as a digit in the folder's own path would be taken for the
    // zoom.
    const std::string_view name = std::string_view(entry->path().native()).substr(tileFolder.size());
    const auto tile = parseTileIndex(name);
    // "5/3/4.png.tmp" also parses as 5/3/4. Without this comparison such a file would pass for the
    // tile and keep it from being fetched.
    if (tile && tile->getFileName() == name) tiles.push_back(*tile);
  }
  return !failure;
}

}  // namespace

std::optional<OSMTileIndex> parseTileIndex(std::string_view text) {
  const char *place = std::ranges::find_if(text, [](char c) { return c >= '0' && c <= '9'; }),
             *end = text.end();
  const auto readNumber = [&](auto& number) {
    const auto [next, failure] = std::from_chars(place, end, number);
    place = next;
    return failure == std::errc();
  };
  const auto skipSlash = [&] { return place != end && *place++ == '/'; };
  OSMTileIndex tile;
  const bool isRead =
      readNumber(tile.zoom) && skipSlash() && readNumber(tile.x) && skipSlash() && readNumber(tile.y);
  // The zoom is checked first, so `getTilesPerSide` is asked only within its depth. At zoom 2 a
  // side has 4 tiles, so 2/3/4 is refused.
  if (!isRead || tile.zoom > deepestTileZoom || std::max(tile.x, tile.y) >= getTilesPerSide(tile.zoom))
    return std::nullopt;
  return tile;
}

std::optional<TileChanges> compareTiles(const std::string& tileFolder, const std::string& imageFolder) {
  Tiles listed, stored;
  if (!readLists(imageFolder, listed) || !findStored(tileFolder, stored)) return std::nullopt;
  std::ranges::sort(listed);
  // `set_difference` counts copies: a tile in two lists but stored once would otherwise come out
  // as missing.
  listed.erase(std::ranges::unique(listed).begin(), listed.end());
  std::ranges::sort(stored);
  TileChanges changes;
  std::ranges::set_difference(stored, listed, std::back_inserter(changes.unlisted));
  std::ranges::set_difference(listed, stored, std::back_inserter(changes.missing));
  return changes;
}

// A server that names no length can break off unnoticed: so the image's last chunk must be there as well.
bool isTile(const HttpReply& reply) {
  return reply.isOk() && reply.body.starts_with("\x89PNG\r\n\x1A\n") &&
         reply.body.rfind("IEND\xAE\x42\x60\x82") != reply.body.npos;
}

bool storeTile(const std::string& tileFolder, const OSMTileIndex& tile, const std::string& image) {
  const fs::path path = tileFolder + tile.getFileName();
  return makePath(path.parent_path()) && replaceFile(path, image);
}
