#include "support/Terrain.h"

#include "fuzz/driver/Target.h"
#include "terrain/tree/TileFile.h"

static void feed(std::string_view input) {
  static const TempFolder folder;
  writeFile(folder / "0.terr", std::string(input));
  const std::unique_ptr<HeightGrid> grid = loadGrid(folder / "", TerrainNode());
  if (!grid) return;
  grid->fillVoids();
  for (float place = 0; place <= HeightGrid::steps; place += 12.5f)
    grid->interpolate({place, HeightGrid::steps - place});
}

// A compressed stream is accepted without its end, where its checksum stands. The seeds are cut off there, so
// that their heights can be changed.
static const Target target("terrain", feed, [] {
  constexpr std::size_t checksumSize = 4;
  const TempFolder folder;
  writeTerrainTile(folder, 0, [](int row, int) {
    return row < 2 ? HeightGrid::voidSample : row == 600 ? 32767 : 0;
  });
  const std::string tile = readFile(folder / "0.terr");
  return Seeds{tile, tile.substr(0, tile.size() - checksumSize)};
});
