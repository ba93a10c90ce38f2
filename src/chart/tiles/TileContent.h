#pragma once

#include <cstddef>
#include <cstdint>

// What a map tile shows. A tile that shows only water, land or ice needs no image of its own.
enum class TileContent : std::uint8_t { DETAILED = 0, WATER = 1, LAND = 2, ICE = 3 };

// Two bits for each tile: level after level, row after row, from the lowest bit of a byte on.
namespace TileContentTable {

constexpr int highestZoom = 11;

constexpr std::size_t getFirstByte(int zoom) {
  constexpr std::size_t spareBytes = 2;  // behind each level
  return zoom == 0 ? 0 : getFirstByte(zoom - 1) + (std::size_t(1) << 2 * (zoom - 1)) / 4 + spareBytes;
}
constexpr std::size_t getBit(std::size_t x, std::size_t y, int zoom) {
  return 8 * getFirstByte(zoom) + 2 * (x + (y << zoom));
}

constexpr std::size_t size = getFirstByte(highestZoom + 1);
static_assert(size == 1'398'125);

}  // namespace TileContentTable

// Made by the build from the world's shorelines. It is written as a string literal, which compiles fastest
// and ends in a 0.
extern const unsigned char tileContentTable[TileContentTable::size + 1];
