#include "core/files/Files.h"

#include <sys/stat.h>

#include <filesystem>
#include <fstream>

namespace fs = std::filesystem;

bool fileExist(const std::string& path) { return std::ifstream(path).is_open(); }

bool makePath(const std::string& path) {
  constexpr mode_t ownerAndGroup = 0770;
  fs::path folder;
  for (const fs::path& name : fs::path(path)) {
    folder /= name;
    mkdir(folder.c_str(), ownerAndGroup);  // fails for those that exist
  }
  std::error_code ignored;
  return fs::is_directory(path, ignored);
}

unsigned getFileSystemBlockSize(const std::string& path) {
  constexpr unsigned usualSize = 4096;
  struct stat status;
  return stat(path.c_str(), &status) == 0 ? unsigned(status.st_blksize) : usualSize;
}

void runForAllFiles(const std::string& directory, const std::function<void(const std::string&)>& action,
                    bool recursive) {
  std::error_code failure;
  for (fs::directory_iterator entry(directory, failure), end; entry != end; entry.increment(failure)) {
    std::error_code ignored;
    const bool isFolder = entry->symlink_status(ignored).type() == fs::file_type::directory;
    if (!isFolder)
      action(entry->path().string());
    else if (recursive)
      runForAllFiles(entry->path().string(), action, true);
  }
}
