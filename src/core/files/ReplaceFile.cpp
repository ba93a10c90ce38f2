#include "core/files/ReplaceFile.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <span>

#include "core/files/Files.h"

static const std::string unfinishedMark = ".new";

// Gives the open file the access rights of the one at `from`. Succeeds also when there is none.
static bool copyAccessRights(int file, const char* from) {
  struct stat old;
  if (stat(from, &old) != 0) return errno == ENOENT;
  // Only the administrator may give files away: for everybody else the file becomes their own.
  [[maybe_unused]] const int ownerKept = fchown(file, old.st_uid, old.st_gid);
  return fchmod(file, old.st_mode & ALLPERMS) == 0;
}

static bool syncFolder(const std::filesystem::path& folder) {
  const int descriptor = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (descriptor < 0) return false;
  const bool synced = fsync(descriptor) == 0;
  close(descriptor);
  return synced;
}

static bool writeNewFile(const char* path, const std::string& content, const char* rightsFrom) {
  const int file = open(path, O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0666);
  if (file < 0) return false;
  const bool complete = copyAccessRights(file, rightsFrom) &&
                        writeAll(file, std::as_bytes(std::span(content))) && fsync(file) == 0;
  return close(file) == 0 && complete;
}

// Writes the target in one step, and gives it the access rights of another file.
static bool putFile(const std::filesystem::path& target, const std::string& content, const char* rightsFrom) {
  // The name holds the thread's number, so that two threads that save the same file don't mix their texts.
  const std::string temporary = target.string() + unfinishedMark + std::to_string(gettid());
  unlink(temporary.c_str());
  if (writeNewFile(temporary.c_str(), content, rightsFrom) && rename(temporary.c_str(), target.c_str()) == 0)
    return syncFolder(target.parent_path());
  unlink(temporary.c_str());
  return false;
}

bool replaceFile(const std::string& path, const std::string& content) {
  std::error_code failure;
  const std::filesystem::path target =
      std::filesystem::weakly_canonical(std::filesystem::absolute(path, failure), failure);
  if (failure) return false;
  const bool isWriteProtected = access(target.c_str(), W_OK) != 0 && errno != ENOENT;
  return !isWriteProtected && putFile(target, content, target.c_str());
}

std::optional<std::string> keepCopy(const std::string& path) {
  const std::optional<std::string> content = readWholeFile(path);
  if (!content) return std::nullopt;
  const std::filesystem::path file = path;
  std::filesystem::path copy;
  std::error_code ignored;
  for (int number = 1; copy.empty() || std::filesystem::exists(copy, ignored); ++number)
    copy = file.parent_path() /
           (file.stem().string() + '.' + std::to_string(number) + file.extension().string());
  return putFile(copy, *content, path.c_str()) ? std::optional(copy.string()) : std::nullopt;
}

void removeUnfinishedFiles(const std::string& folder) {
  const auto removeIfUnfinished = [](const std::string& path) {
    const std::size_t beforeNumber = path.find_last_not_of("0123456789") + 1;
    if (beforeNumber < path.size() && path.substr(0, beforeNumber).ends_with(unfinishedMark))
      unlink(path.c_str());
  };
  runForAllFiles(folder, removeIfUnfinished, true);
}
