/*
 * Collects the matching paths of one folder and sorts them.
 */
#include "chart/files/ListFolder.h"

#include <algorithm>

#include "core/files/Files.h"

std::vector<std::string> listFolder(const std::string& folder, const std::string& suffix) {
  std::vector<std::string> paths;
  const auto consider = [&](const std::string& path) {
    if (path.ends_with(suffix)) paths.push_back(path);
  };
  runForAllFiles(folder, consider, false);
  // VendorCharts numbers its sub-charts in this order, so it mustn't depend on the file system.
  std::ranges::sort(paths);
  return paths;
}
