// The Web Mercator projection, in tiles from the world's north-west corner. `n` tiles make a side.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>

constexpr int deepestTileZoom = 30;  // the numbers of its tiles still fit into 32 bits
constexpr std::uint32_t getTilesPerSide(int zoom) {
  return std::uint32_t(1) << std::min(zoom, deepestTileZoom);
}

inline double calcXTileCoordDouble(double longitude, std::uint32_t n) { return (longitude + 180) / 360 * n; }
inline double calcYTileCoordDouble(double latitude, std::uint32_t n) {
  return (1 - std::asinh(std::tan(latitude * std::numbers::pi / 180)) / std::numbers::pi) * n / 2;
}

// East of longitude 180 the columns are counted on.
inline std::uint32_t calcXTileCoord(double longitude, std::uint32_t n) {
  return std::uint32_t(std::max(0.0, calcXTileCoordDouble(longitude, n)));
}
// The tiles end near 85 degrees north and south: a latitude beyond that gives the outermost row.
inline std::uint32_t calcYTileCoord(double latitude, std::uint32_t n) {
  return std::uint32_t(std::min(n - 1.0, std::max(0.0, calcYTileCoordDouble(latitude, n))));
}

inline double calcTileLongitude(double x, std::uint32_t n) { return x / n * 360 - 180; }
inline double calcTileLatitude(double y, std::uint32_t n) {
  return std::atan(std::sinh((1 - 2 * y / n) * std::numbers::pi)) * 180 / std::numbers::pi;
}
