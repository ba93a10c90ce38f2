#include "terrain/levels/TerrainIndex.h"

#include <fstream>

#include "core/Logger.h"
#include "core/files/ReplaceFile.h"
#include "core/text/Strings.h"

static const std::string formatVersion = "0";

void writeTerrainIndex(const std::string& path, const TerrainIndex& index) {
  std::string text = formatVersion + '\n' + index.heading + '\n';
  for (int id : index.ids) text += std::to_string(id) + '\n';
  replaceFile(path, text + index.closing);
}

TerrainIndex parseTerrainIndex(const std::string& path) {
  // The heading must start empty rather than with its default, as that tells the loop that its
  // line is still to come.
  TerrainIndex index{"", {}, ""};
  std::ifstream file(path, std::ios::binary);
  std::string version;
  for (std::string line; std::getline(file, line);) {
    if (file.eof()) {
      index.closing = line;  // the only one without a line end
    } else if (version.empty()) {
      version = line;
      if (version != formatVersion) logStringConsole("Error: Wrong format.");
    } else if (index.heading.empty()) {
      index.heading = line;
    } else {
      index.ids.push_back(convertStringTo<int>(line));
    }
  }
  return index;
}
