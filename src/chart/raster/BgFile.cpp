#include "chart/raster/BgFile.h"

#include <fstream>

#include "core/files/ReplaceFile.h"
#include "core/text/Strings.h"

std::string getRasterKindName(IArea::RasterKind kind) {
  return kind == IArea::VFR ? "vfr" : kind == IArea::IFR_LOW ? "ifr" : "ifrh";
}

static IArea::RasterKind parseRasterKind(const std::string& name) {
  return name == "vfr" ? IArea::VFR : name == "ifr" ? IArea::IFR_LOW : IArea::IFR_HIGH;
}

BgFile parseBgFile(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  std::string line;
  const auto nextLine = [&] { return std::getline(file, line) && !file.eof(); };  // needs its line end
  const auto nextText = [&] {
    while (nextLine())
      if (!line.empty()) return true;
    return false;
  };
  BgFile list;
  if (nextText()) list.vendor = line;
  nextText();  // the second line is a placeholder
  if (nextLine()) list.kind = parseRasterKind(line);
  if (nextLine()) list.isCommon = convertStringTo<int>(line) != 0;
  while (nextLine())
    if (line.find_first_not_of("0123456789") == std::string::npos)
      list.cells.push_back(convertStringTo<int>(line));
  return list;
}

bool writeBgFile(const std::string& path, const BgFile& list) {
  std::string text = list.vendor + "\nPlaceholder\n" +
                     getRasterKindName(list.kind.value_or(IArea::IFR_HIGH)) +
                     (list.isCommon ? "\n1\n" : "\n0\n");
  for (const int cell : list.cells) text += std::to_string(cell) + "\n";
  return replaceFile(path, text + "Placeholder");
}
