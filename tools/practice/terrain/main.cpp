// Writes the practice region's terrain: the tiles within two degrees of longitude 0, latitude 0, and the flag
// that has the program compute its coarser levels. Only the inner four have land. The others are there so
// that a map of the islands shows them in the sea: without a tile the ground counts as unknown.
#include <cmath>
#include <cstdint>
#include <filesystem>
#include <fstream>
#include <iostream>

#include "core/files/CompressedFile.h"
#include "practice/terrain/Relief.h"

namespace {

struct Tile {
  int id;  // the tile's number in the terrain's tree
  int west, north;
};
constexpr Tile tiles[] = {{77168, -2, 2},  {77169, -1, 2},  {55422, 0, 2},  {55423, 1, 2},
                          {77174, -2, 1},  {77175, -1, 1},  {55428, 0, 1},  {55429, 1, 1},
                          {77248, -2, 0},  {77249, -1, 0},  {55502, 0, 0},  {55503, 1, 0},
                          {77254, -2, -1}, {77255, -1, -1}, {55508, 0, -1}, {55509, 1, -1}};

std::vector<std::int16_t> cutOut(const Field& metres, const Tile& tile) {
  std::vector<std::int16_t> samples;
  for (int south = 0; south <= Field::samplesPerDegree; ++south)
    for (int east = 0; east <= Field::samplesPerDegree; ++east) {
      const int row = Field::reach - tile.north * Field::samplesPerDegree + south;
      const int column = Field::reach + tile.west * Field::samplesPerDegree + east;
      const bool isInField = row >= 0 && row < Field::side && column >= 0 && column < Field::side;
      samples.push_back(isInField ? std::int16_t(std::lround(metres[row * Field::side + column])) : 0);
    }
  return samples;
}

void writeTerrain(const Field& metres, const std::filesystem::path& folder) {
  std::filesystem::create_directories(folder);
  for (const Tile& tile : tiles) {
    const std::vector<std::int16_t> samples = cutOut(metres, tile);
    std::ofstream file(folder / (std::to_string(tile.id) + ".terr"), std::ios::binary);
    const std::span bytes(reinterpret_cast<const unsigned char*>(samples.data()),
                          samples.size() * sizeof samples[0]);
    if (!compressBufferToFile(file, bytes) || !file.flush()) throw std::runtime_error("can't write a tile");
  }
  if (!(std::ofstream(folder / "dirty.ini") << "dirty = 1\n" << std::flush))
    throw std::runtime_error("can't write the flag");
}

}  // namespace

int main(int argc, char** argv) try {
  if (argc != 3) throw std::runtime_error("usage: practiceterrain DESCRIPTION FOLDER");
  writeTerrain(shapeRelief(getLandscape(readDescription(std::string(argv[1])))), argv[2]);
} catch (const std::exception& failure) {
  std::cerr << failure.what() << '\n';
  return 1;
}
