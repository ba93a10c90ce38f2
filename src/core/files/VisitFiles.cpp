/*
 * Walks a folder tree depth first and reports it to a visitor, whose OnFolderChange calls come in
 * pairs around each subfolder. measureFolder is such a walk with a visitor that adds up sizes.
 */
#include "core/files/VisitFiles.h"

#include <filesystem>

namespace fs = std::filesystem;

bool visitFiles(IFileVisitor& visitor, const std::string& directory) {
  std::error_code failure;
  bool isComplete = true;
  for (fs::directory_iterator entry(directory, failure), end; entry != end; entry.increment(failure)) {
    std::error_code ignored;
    const std::string path = entry->path().string(), name = entry->path().filename().string();
    const bool isFolder = entry->symlink_status(ignored).type() == fs::file_type::directory;
    const std::uintmax_t size = entry->is_regular_file(ignored) ? entry->file_size(ignored) : 0;
    // On failure file_size gives the largest possible number, which would spoil a sum, so an error
    // counts as 0.
    visitor.OnEntry(path, name, ignored ? 0 : size, isFolder);
    if (!isFolder) continue;
    visitor.OnFolderChange(name);
    // The call stands on the right of `&=`, so later folders are visited even after one has
    // failed.
    isComplete &= visitFiles(visitor, path);
    visitor.OnFolderChange("..");
  }
  return isComplete && !failure;
}

namespace {
struct FileSizeCounter : IFileVisitor {
  void OnEntry(const std::string&, const std::string&, std::uint64_t size, bool) override {
    total.bytes += size;
    ++total.entries;
  }
  FolderSize total;
};
}  // namespace

FolderSize measureFolder(const std::string& directory) {
  FileSizeCounter counter;
  visitFiles(counter, directory);
  return counter.total;
}
