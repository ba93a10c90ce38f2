// Writes the table of the map tiles that are all sea or all ice, as a source file:
//   tilecontent SHORELINES.cdl TABLE.cpp
// All other tiles are "detailed", since a street map shows something nearly everywhere on land.
#include <fstream>
#include <iostream>
#include <optional>
#include <stdexcept>

#include "Shorelines.h"
#include "chart/tiles/TileContent.h"
#include "chart/tiles/TileCoordinates.h"

namespace {

using enum TileContent;
constexpr int side = getTilesPerSide(TileContentTable::highestZoom);

// The content of the tiles at the finest level, as far as it is known. Columns go round the earth.
class Tiles {
 public:
  // Marks the tiles that the line touches, and their neighbours, as detailed.
  void markShore(ChartPosition from, ChartPosition to) {
    const double x = calcXTileCoordDouble(from.longitude, side), y = getRow(from);
    const double east = calcXTileCoordDouble(to.longitude, side) - x, south = getRow(to) - y;
    constexpr int stepsPerTile = 64;
    const int steps = int(std::hypot(east, south) * stepsPerTile) + 1;
    for (int i = 0; i <= steps; ++i) markAround(int(x + east * i / steps), int(y + south * i / steps));
  }

  // Sets the content of all tiles that no shore separates from the place.
  void fill(ChartPosition place, TileContent content) {
    std::vector<std::pair<int, int>> open{
        {calcXTileCoord(place.longitude, side), calcYTileCoord(place.latitude, side)}};
    while (!open.empty()) {
      const auto [x, y] = open.back();
      open.pop_back();
      std::optional<TileContent>* tile = find(x, y);
      if (!tile || *tile) continue;
      *tile = content;
      open.insert(open.end(), {{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}});
    }
  }

  // The content of all tiles. Those still unknown are land, or may be.
  std::vector<TileContent> finish() const {
    std::vector<TileContent> contents;
    for (const auto& tile : tiles) contents.push_back(tile.value_or(DETAILED));
    return contents;
  }

 private:
  static double getRow(ChartPosition place) {
    return std::clamp(calcYTileCoordDouble(place.latitude, side), 0.0, double(side));
  }
  std::optional<TileContent>* find(int x, int y) {
    return y < 0 || y >= side ? nullptr : &tiles[y * side + (x % side + side) % side];
  }
  void markAround(int x, int y) {
    for (int i = 0; i < 9; ++i)
      if (auto* tile = find(x - 1 + i % 3, y - 1 + i / 3)) *tile = DETAILED;
  }

  std::vector<std::optional<TileContent>> tiles{side * side, std::nullopt};
};

std::vector<TileContent> classifyFinest(const Shorelines& shores) {
  constexpr double edgeOfAntarctica = -60, edgeOfTiles = -85.05;
  Tiles tiles;
  for (const auto& line : shores.lines)
    for (std::size_t i = 1; i < line.size(); ++i) tiles.markShore(line[i - 1], line[i]);
  for (const auto& [place, isSea] : shores.samples)
    if (place.latitude > edgeOfTiles && (isSea || place.latitude < edgeOfAntarctica))
      tiles.fill(place, isSea ? WATER : ICE);
  return tiles.finish();
}

// The next coarser level. A tile has a uniform content only if its four children have the same.
std::vector<TileContent> classifyParents(const std::vector<TileContent>& children, int childrenPerSide) {
  std::vector<TileContent> parents;
  for (int y = 0; y < childrenPerSide; y += 2)
    for (int x = 0; x < childrenPerSide; x += 2) {
      const TileContent *upper = &children[y * childrenPerSide + x], *lower = upper + childrenPerSide;
      const bool isUniform = upper[0] == upper[1] && upper[0] == lower[0] && upper[0] == lower[1];
      parents.push_back(isUniform ? upper[0] : DETAILED);
    }
  return parents;
}

std::vector<unsigned char> pack(std::vector<TileContent> level) {
  std::vector<unsigned char> table(TileContentTable::size);
  for (int zoom = TileContentTable::highestZoom; zoom >= 0; --zoom) {
    const std::size_t n = getTilesPerSide(zoom);
    for (std::size_t i = 0; i < level.size(); ++i) {
      const std::size_t bit = TileContentTable::getBit(i % n, i / n, zoom);
      table[bit / 8] |= int(level[i]) << bit % 8;
    }
    if (zoom > 0) level = classifyParents(level, int(n));
  }
  return table;
}

void writeSource(const std::string& path, const std::vector<unsigned char>& table) {
  constexpr std::size_t bytesPerLine = 4096;
  std::ofstream file(path);
  file << "#include \"chart/tiles/TileContent.h\"\n"
       << "const unsigned char tileContentTable[TileContentTable::size + 1] =\n\"" << std::oct;
  for (std::size_t i = 0; i < table.size(); ++i)
    file << '\\' << int(table[i]) << ((i + 1) % bytesPerLine == 0 ? "\"\n\"" : "");
  if (!(file << "\";\n" << std::flush)) throw std::runtime_error("Can't write " + path);
}

}  // namespace

int main(int argumentCount, char** arguments) try {
  if (argumentCount != 3) throw std::runtime_error("Usage: tilecontent SHORELINES.cdl TABLE.cpp");
  writeSource(arguments[2], pack(classifyFinest(Shorelines::read(arguments[1]))));
} catch (const std::exception& failure) {
  std::cerr << failure.what() << '\n';
  return 1;
}
