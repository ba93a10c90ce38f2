#pragma once

#include <string>
#include <vector>

// The content of "common.ti": which inner nodes the last rebuild has written.
struct TerrainIndex {
  std::string heading = "N/A";
  std::vector<int> ids;
  std::string closing = "N/A";
};

// The program can do without the file, so a failure isn't reported.
void writeTerrainIndex(const std::string& path, const TerrainIndex& index);
TerrainIndex parseTerrainIndex(const std::string& path);
