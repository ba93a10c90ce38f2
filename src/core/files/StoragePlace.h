#pragma once

#include <cstdint>
#include <string>
#include <vector>

// A place for bulky data. Sizes are bytes.
struct StoragePlace {
  std::string name;  // as the pilot reads it
  std::string path;  // without a "/" at its end
  std::uint64_t free, total;

  void print() const;
};

// Where bulky data can be stored: the mounted disks, the pilot's home folder and the program's, the one with
// the most free space first. Leaves out what can't be written to, and disks in memory, whose files a restart
// deletes.
std::vector<StoragePlace> getUsableDirs(const std::string& appHome);
// The same, but only the mounted disks.
std::vector<StoragePlace> getUsableMountPoints();
// The number of places that getUsableDirs gives at the first call.
int getUsableDirCount(const std::string& appHome);

// Such as "5.00GB": two decimals, and 1 GB is 1000 MB.
std::string getHumanReadableSpace(std::uint64_t bytes);
