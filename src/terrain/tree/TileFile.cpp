/*
 * Moves height grids between memory and one compressed file per node, named by the node's id.
 * Loading checks the promised length before unpacking and the real one after it, then copies the
 * samples; saving packs in memory before it replaces the file. listTiles goes the other way, from
 * file names to nodes.
 */
#include "terrain/tree/TileFile.h"

#include <cstring>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "core/Logger.h"
#include "core/files/CompressedFile.h"
#include "core/files/Files.h"
#include "core/files/ReplaceFile.h"
#include "core/text/Strings.h"

static constexpr std::int32_t gridBytes =
    HeightGrid::samplesPerSide * HeightGrid::samplesPerSide * sizeof(std::int16_t);

std::string getTilePath(const std::string& folder, const TerrainNode& node) {
  return folder + std::to_string(node.getId()) + ".terr";
}

// Checked before unpacking, because a damaged file may unpack to gigabytes.
static bool promisesOneGrid(std::istream& file) {
  std::int32_t length = 0;
  // The file starts with its unpacked length. Going back to the start lets the unpacking read that
  // number again.
  file.read(reinterpret_cast<char*>(&length), sizeof length).seekg(0);
  return length == gridBytes;
}

std::unique_ptr<HeightGrid> loadGrid(const std::string& folder, const TerrainNode& node) {
  const std::string path = getTilePath(folder, node);
  std::ifstream file(path, std::ios::binary);
  if (!file) return nullptr;
  // A wrong promise gives an empty buffer, so both kinds of damage end in the same log entry.
  const auto bytes = promisesOneGrid(file) ? compressedFileToBuffer(file) : std::vector<unsigned char>();
  if (bytes.size() != gridBytes) {
    writeLog("Corrupted file: " + path + "\n");
    return nullptr;
  }
  auto grid = std::make_unique<HeightGrid>();
  std::memcpy(grid->samples.data(), bytes.data(), gridBytes);
  // Coarser grids keep their voids.
  if (node.getLevel() == TerrainNode::leafLevel) grid->fillVoids();
  return grid;
}

bool saveGrid(const std::string& folder, const TerrainNode& node, const HeightGrid& grid) {
  const std::string path = getTilePath(folder, node);
  // If packing fails, the old file hasn't been touched.
  std::ostringstream packed;
  if (!compressBufferToFile(packed,
                            {reinterpret_cast<const unsigned char*>(grid.samples.data()), gridBytes})) {
    writeLog("Error compressing: " + path + "\n");
    return false;
  }
  const bool isWritten = replaceFile(path, packed.str());
  if (!isWritten) writeLog("Error writing file: " + path + "\n");
  return isWritten;
}

std::set<TerrainNode> listTiles(const std::string& folder) {
  std::set<TerrainNode> nodes;
  const auto addIfTile = [&](const std::string& path) {
    const std::string name = std::filesystem::path(path).filename();
    const std::optional<TerrainNode> node = TerrainNode::withId(convertStringTo<int>(name));
    // The whole name must match the one built from the id, so "012.terr" or "12.terr.bak" can't
    // pass for node 12.
    if (node && name == getTilePath("", *node)) nodes.insert(*node);
  };
  runForAllFiles(folder, addIfTile, false);
  return nodes;
}
