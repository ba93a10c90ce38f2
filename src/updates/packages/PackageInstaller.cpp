/*
 * Copies a package's files into the pilot's folders in an order that lets an install be broken off
 * and repeated. The files are listed and compared with the stored chart before anything is
 * written. Then come the ordinary files, the flags that announce changes, the .sci files, and last
 * the mark that `isInstalled` looks for. The steps return false through `stop`, which records the
 * reason in `result`, so a chain of them ends at the first failure.
 */
#include "updates/packages/PackageInstaller.h"

#include <algorithm>
#include <array>
#include <filesystem>
#include <optional>
#include <ranges>

#include "core/files/Files.h"
#include "core/files/ReplaceFile.h"

namespace fs = std::filesystem;

namespace {

bool exists(const std::string& path) {
  std::error_code ignored;
  return fs::exists(path, ignored);
}

std::string getFolder(const std::string& path) { return path.substr(0, path.rfind('/') + 1); }

// The program works these out from all the data that the pilot has.
bool isDerived(const std::string& name) {
  // The leading slash makes an entry match a whole file name; ".dirty" has none and matches any
  // name with that ending.
  const auto endsIn = [&](const char* end) { return name.ends_with(end); };
  return std::ranges::any_of(
      std::array{"/dirty.ini", "/tileInfoDirty.ini", "/common.ti", "/AreaLeafesAcc.dat", ".dirty"}, endsIn);
}

// The name of the flag that makes the program follow a change of that file; empty where none is needed.
std::string getFlagName(const std::string& name) {
  if (name.starts_with("Terrain/")) return "Terrain/dirty.ini";
  // A file in "Images/A_Backgrounds/" is flagged by a dirty.ini in that same folder.
  if (getFolder(name).ends_with("_Backgrounds/")) return getFolder(name) + "dirty.ini";
  return name.starts_with("Images/") && name.ends_with(".tl") ? "Images/tileInfoDirty.ini" : "";
}

}  // namespace

bool PackageInstaller::isInstalled() {
  // The list starts with the mark, so a package whose files are all there but whose mark is
  // missing doesn't count as installed.
  Names files{getMark()};
  return listFiles(files) &&
         std::ranges::all_of(files, [&](const auto& name) { return exists(resolve(name)); });
}

PackageInstaller::Result PackageInstaller::install(const GoOn& goOn) {
  Names files, descriptors;
  if (!listFiles(files) || !fitsStoredCharts(files)) return result;
  double done = 0;
  // `count` is taken here, before the list is split, so that the fraction covers both parts. Four
  // files report 0, 0.25, 0.5 and 0.75. With no files it is never called, so there is no division
  // by zero.
  const auto takeStep = [&, count = double(files.size())] { return goOn(done++ / count); };

  // Moves the .sci files behind all others, so that they are copied only after the files before
  // them are in place.
  const auto last =
      std::ranges::stable_partition(files, [](const auto& name) { return !name.ends_with(".sci"); });
  descriptors.assign(last.begin(), last.end());
  files.erase(last.begin(), last.end());
  if (copyAll(files, takeStep) && flagChanges(files) && copyAll(descriptors, takeStep) &&
      write(getMark(), readWholeFile(package.folder + "data.ini").value_or("")))
    return result;

  std::error_code ignored;
  // `added` names only targets that didn't exist before, so no file that the pilot already had is
  // removed.
  for (const std::string& path : added | std::views::reverse) fs::remove(path, ignored);
  return result;
}

bool PackageInstaller::listFiles(Names& files) {
  for (const char* kind : {"ChartData", "Terrain", "Images"}) {
    const std::string folder = package.folder + kind;
    if (!exists(folder)) continue;
    std::error_code failure, ignored;
    for (fs::recursive_directory_iterator entry(folder, failure), end; entry != end;
         entry.increment(failure)) {
      // `package.folder` ends in a slash, so "p/Alps/Terrain/1.terr" in "p/Alps/" becomes
      // "Terrain/1.terr".
      const std::string name = entry->path().string().substr(package.folder.size());
      if (!entry->is_directory(ignored) && !isDerived(name)) files.push_back(name);
    }
    // A read error ends the loop just as the last entry does, and only this test tells them apart.
    if (failure) return stop(FAILED, folder);
  }
  std::ranges::sort(files);
  return true;
}

bool PackageInstaller::fitsStoredCharts(const Names& files) {
  for (const std::string& name : files) {
    const std::string target = resolve(name);
    // Equal content is no conflict, so a chart that an earlier try has partly copied doesn't block
    // the next one.
    if (name.starts_with("ChartData/") && exists(target) &&
        readWholeFile(target) != readWholeFile(package.folder + name))
      return stop(OTHER_CHART, target);
  }
  return true;
}

bool PackageInstaller::copyAll(const Names& files, const std::function<bool()>& takeStep) {
  return std::ranges::all_of(
      files, [&](const std::string& name) { return takeStep() ? copy(name) : stop(CANCELLED); });
}

bool PackageInstaller::copy(const std::string& name) {
  const std::optional<std::string> content = readWholeFile(package.folder + name);
  if (!content) return stop(FAILED, package.folder + name);
  const std::string target = resolve(name);
  if (!exists(target)) {
    // Noted before the write, so that the clean-up covers this file whatever becomes of the write.
    added.push_back(target);
  } else if (readWholeFile(target) == content) {
    return true;
  } else if (name.starts_with("Terrain/")) {
    // The pilot's own differing terrain wins and is merely counted. A differing chart file has
    // been refused earlier, so what goes on to be overwritten is from "Images".
    ++result.keptTiles;
    return true;
  }
  return write(name, *content);
}

bool PackageInstaller::flagChanges(const Names& files) {
  std::set<std::string> flags;
  std::error_code ignored;
  for (const std::string& name : files) {
    if (name.ends_with("/AreaLeafes.dat"))
      fs::remove(resolve(getFolder(name) + "AreaLeafesAcc.dat"), ignored);
    // The set merges equal names: a thousand terrain tiles cause one write of "Terrain/dirty.ini".
    if (const std::string flag = getFlagName(name); !flag.empty()) flags.insert(flag);
  }
  return std::ranges::all_of(flags, [this](const std::string& flag) { return write(flag, "dirty = 1\n"); });
}

// `insert` reports true only for the first write into a folder, so leftovers are looked for once
// per folder and install.
bool PackageInstaller::write(const std::string& name, const std::string& content) {
  const std::string path = resolve(name), folder = getFolder(path);
  // An earlier try may have been cut off in the middle of a file.
  if (tidiedFolders.insert(folder).second) removeUnfinishedFiles(folder);
  return (makePath(folder) && replaceFile(path, content)) || stop(FAILED, path);
}

// Always false, so that a step can end with it.
bool PackageInstaller::stop(Outcome outcome, const std::string& culprit) {
  result = {outcome, culprit};
  return false;
}
