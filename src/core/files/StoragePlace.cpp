#include "core/files/StoragePlace.h"

#include <mntent.h>
#include <pwd.h>
#include <sys/stat.h>
#include <sys/statvfs.h>
#include <sys/vfs.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <map>
#include <memory>

#include "core/text/Strings.h"

namespace {

// Collects places. Places on one disk get the same free space, since each disk is measured only once:
// otherwise what other programs write meanwhile would decide about their order.
class PlaceList {
 public:
  // Leaves out a place that can't be written to.
  void add(const std::string& name, const std::string& path);
  std::vector<StoragePlace> takeLargestFirst() {
    std::ranges::stable_sort(places, std::greater(), &StoragePlace::free);
    return std::move(places);
  }

 private:
  std::vector<StoragePlace> places;
  std::map<dev_t, struct statvfs> disks;
};

bool isInMemory(const std::string& path) {
  constexpr unsigned long memoryTypes[] = {0x01021994, 0x858458F6};  // tmpfs, ramfs
  struct statfs status;
  return statfs(path.c_str(), &status) == 0 &&
         std::ranges::count(memoryTypes, static_cast<unsigned long>(status.f_type)) > 0;
}

void PlaceList::add(const std::string& name, const std::string& path) {
  std::error_code ignored;
  struct stat folder;
  struct statvfs measured;
  const bool isWritable =
      std::filesystem::is_directory(path, ignored) && access(path.c_str(), R_OK | W_OK) == 0;
  if (!isWritable || stat(path.c_str(), &folder) != 0 || statvfs(path.c_str(), &measured) != 0) return;
  const struct statvfs& space = disks.try_emplace(folder.st_dev, measured).first->second;
  if (space.f_blocks == 0) return;
  places.push_back({name, path, std::uint64_t(space.f_bavail) * space.f_frsize,
                    std::uint64_t(space.f_blocks) * space.f_frsize});
}

void addMounts(PlaceList& list) {
  const std::unique_ptr<FILE, int (*)(FILE*)> table(setmntent("/proc/mounts", "r"), endmntent);
  if (!table) return;
  mntent entry;
  std::array<char, 16384> text;
  while (getmntent_r(table.get(), &entry, text.data(), int(text.size()))) {
    const std::string path = entry.mnt_dir;
    if (!isStringPrefixEqual(path, "/run/") && !isInMemory(path)) list.add(path, path);
  }
}

std::string withoutLastSlash(const std::string& path) {
  return path.ends_with('/') ? path.substr(0, path.size() - 1) : path;
}

std::string getUserHome() {
  const char* home = std::getenv("HOME");
  if (home && *home) return home;
  const passwd* user = getpwuid(getuid());
  return user ? user->pw_dir : "";
}

}  // namespace

std::vector<StoragePlace> getUsableDirs(const std::string& appHome) {
  // The home folders come first: on the same disk they are a better place than its top folder.
  PlaceList list;
  const std::string home = getUserHome();
  if (!isInMemory(home)) list.add("User home: " + home, home);
  // The program's home holds the settings in any case, so it is offered even when it lies in memory.
  list.add(withoutLastSlash(appHome), withoutLastSlash(appHome));
  addMounts(list);
  return list.takeLargestFirst();
}

std::vector<StoragePlace> getUsableMountPoints() {
  PlaceList list;
  addMounts(list);
  return list.takeLargestFirst();
}

int getUsableDirCount(const std::string& appHome) {
  static const int count = int(getUsableDirs(appHome).size());
  return count;
}

void StoragePlace::print() const { std::cout << path << ": free: " << free << ", total: " << total << '\n'; }

std::string getHumanReadableSpace(std::uint64_t bytes) {
  constexpr double thousand = 1000;
  if (bytes < 100 * 1024) return roundToString(double(bytes) / thousand, 2) + "KB";
  if (bytes < 100 * 1024 * 1024) return roundToString(double(bytes) / (thousand * thousand), 2) + "MB";
  return roundToString(double(bytes) / (thousand * thousand * thousand), 2) + "GB";
}
