/*
 * Wraps POSIX calls and std::filesystem in small helpers that other storage code builds on. Folder
 * walks take error codes, so one that can't be read ends the walk instead of throwing.
 * isInAbsentPlace is the gate in front of makePath, and fileExists is the test that FileSearch
 * repeats on each level.
 */
#include "core/files/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <array>
#include <cerrno>
#include <filesystem>
#include <fstream>

namespace fs = std::filesystem;

bool fileExists(const std::string& path) { return std::ifstream(path).is_open(); }

std::optional<std::string> readWholeFile(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  std::string content;
  std::array<char, 16384> piece;
  while (file) content.append(piece.data(), size_t(file.read(piece.data(), piece.size()).gcount()));
  // The last read comes up short and sets eof and fail together, so fail alone is no error: 20000
  // bytes arrive as 16384 and 3616. A file that didn't open never gets to eof.
  return file.eof() && !file.bad() ? std::optional(std::move(content)) : std::nullopt;
}

bool writeAll(int descriptor, std::span<const std::byte> bytes) {
  while (!bytes.empty()) {
    const ssize_t written = write(descriptor, bytes.data(), bytes.size());
    // The system may take only a part of the bytes; the loop then goes on with the rest. A call
    // that a signal interrupted is repeated.
    if (written > 0)
      bytes = bytes.subspan(written);
    else if (written == 0 || errno != EINTR)
      return false;
  }
  return true;
}

bool isInAbsentPlace(const std::string& path) {
  // For "/media/stick/.Velmora/Images/" the folder tested is "/media/stick/.Velmora/". A path that
  // ends in ".Velmora", without the slash, doesn't match, which is how a root itself can be
  // created.
  const std::size_t root = path.rfind("/" + std::string(storageRootName));
  std::error_code ignored;
  return root != std::string::npos &&
         !fs::is_directory(path.substr(0, root + 1 + storageRootName.size()), ignored);
}

bool makePath(const std::string& path) {
  if (isInAbsentPlace(path)) return false;
  constexpr mode_t ownerAndGroup = 0770;
  fs::path folder;
  for (const fs::path& name : fs::path(path)) {
    folder /= name;
    mkdir(folder.c_str(), ownerAndGroup);  // fails for folders that exist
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
    // symlink_status doesn't follow links, so a link that leads back up can't make the recursion
    // endless.
    const bool isFolder = entry->symlink_status(ignored).type() == fs::file_type::directory;
    if (!isFolder)
      action(entry->path().string());
    else if (recursive)
      runForAllFiles(entry->path().string(), action, true);
  }
}

bool keepPrivate(const std::string& path) {
  constexpr mode_t ownerAlone = S_IRUSR | S_IWUSR;
  const int file = open(path.c_str(), O_RDONLY | O_CREAT | O_CLOEXEC, ownerAlone);
  if (file < 0) return false;
  // The mode given to open counts only for a new file; one that existed gets its rights here.
  const bool isKept = fchmod(file, ownerAlone) == 0;
  close(file);
  return isKept;
}

// Goes depth first, so a deep match in an early subfolder wins over a shallower one in a later
// subfolder. With depth 1 only the directory itself is tried.
std::optional<std::string> FileSearch(const std::string& name, const std::string& directory, int depth) {
  if (depth <= 0) return std::nullopt;
  if (fileExists(directory + "/" + name)) return directory;
  std::error_code failure;
  for (std::filesystem::directory_iterator entry(directory, failure), end; entry != end;
       entry.increment(failure))
    if (auto found = FileSearch(name, entry->path().string(), depth - 1)) return found;
  return std::nullopt;
}
