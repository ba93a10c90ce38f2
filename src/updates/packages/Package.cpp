/*
 * Turns each subfolder that has a data.ini into a `Package`, sorted by folder name because
 * directories are read in no set order.
 */
#include "updates/packages/Package.h"

#include <algorithm>
#include <filesystem>

#include "core/ini/IniFile.h"

namespace fs = std::filesystem;

std::vector<Package> listPackages(const std::string& folder) {
  std::vector<Package> packages;
  std::error_code failure, ignored;
  // A folder that is missing or can't be opened gives the end iterator at once, and so an empty
  // list.
  for (fs::directory_iterator entry(folder, failure), end; entry != end; entry.increment(failure)) {
    const std::string id = entry->path().filename(), place = entry->path().string() + '/';
    if (!fs::exists(place + "data.ini", ignored)) continue;
    const IniFile about(place + "data.ini");
    packages.push_back({id, place, about.get("", "Name", id), about.get("", "Description")});
  }
  std::ranges::sort(packages, {}, &Package::id);
  return packages;
}
