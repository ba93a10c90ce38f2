/*
 * Gives a test terrain tiles, made up or copied, and drives the terrain until a condition holds.
 */
#include "support/Terrain.h"

#include <zlib.h>

#include "support/Paths.h"
#include "terrain/TerrainManager.h"

void writeTerrainTile(const TempFolder& folder, int id, const std::function<int(int, int)>& heightAt) {
  std::vector<Bytef> grid;
  for (int row = 0; row <= 1200; ++row)
    for (int column = 0; column <= 1200; ++column) {
      const int height = heightAt(row, column);
      // The low byte comes first: a height of 300 becomes 44, 1.
      grid.push_back(Bytef(height));
      grid.push_back(Bytef(height >> 8));
    }
  uLongf size = compressBound(grid.size());
  std::string packed(size, 0);
  compress2(reinterpret_cast<Bytef*>(packed.data()), &size, grid.data(), grid.size(), Z_BEST_SPEED);
  // The explicit length keeps the zero byte in the header.
  writeFile(folder / (std::to_string(id) + ".terr"),
            std::string("\xC2\x04\x2C\0", 4) + packed.substr(0, size));
}

void copyPracticeTerrain(const std::string& folder) {
  std::filesystem::create_directories(folder);
  // Throws if a file is already there.
  std::filesystem::copy(buildFolder() + "media/packages/practice/Terrain", folder);
}

bool updateTerrainUntil(TerrainManager& terrain, const std::function<bool()>& isTrue) {
  // Shared by all calls, so that the clock never goes back.
  static std::uint64_t now = 0;
  for (const double end = getSecs() + 60; getSecs() < end; delay(2)) {
    terrain.Update(now += 500);
    if (isTrue()) return true;
  }
  return false;
}
