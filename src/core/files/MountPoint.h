#pragma once

#include <cstdint>
#include <string>
#include <vector>

// A place for bulky data. Sizes are bytes.
struct MountPoint {
  std::string name;  // as the pilot reads it
  std::string path;  // without a "/" at its end
  std::uint64_t free, total;

  void print() const;
};

// Where bulky data can be stored: the mounted disks, the pilot's home and the application's, largest free
// space first. Only places that can be written to, and none in memory, whose files go with a restart.
std::vector<MountPoint> getUsableDirs(const std::string& appHome);
// Only the mounted disks among them.
std::vector<MountPoint> getUsableMountPoints();
// Counted once, at the first call.
int getUsableDirCount(const std::string& appHome);

// "5.00GB": two decimals, in units of thousands.
std::string getHumanReadableSpace(std::uint64_t bytes);
