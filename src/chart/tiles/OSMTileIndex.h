#pragma once

#include <compare>
#include <cstdint>
#include <tuple>

// A map tile. At each zoom level the world is cut into 2^zoom columns and as many rows.
struct OSMTileIndex {
  std::uint32_t x = 0;  // eastward from longitude -180
  std::uint32_t y = 0;  // southward from the northern edge
  std::uint8_t zoom = 0;

  bool operator==(const OSMTileIndex&) const = default;
  std::strong_ordering operator<=>(const OSMTileIndex& other) const {
    return std::tie(zoom, x, y) <=> std::tie(other.zoom, other.x, other.y);
  }
};
