/*
 * Copies a folder with all that the visitor reports in it. FileCopier first only lists folders and
 * files, and copyFiles then creates the folders, copies the files and waits for the disk. The
 * first failure ends the work with an empty list, but what was copied until then stays.
 */
#include "core/files/CopyFiles.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>

#include "core/files/Files.h"
#include "core/files/VisitFiles.h"

namespace fs = std::filesystem;

namespace {

// Lists the folders to create and the files to copy, each with its target.
class FileCopier : public IFileVisitor {
 public:
  explicit FileCopier(fs::path target) : folders{target}, current(std::move(target)) {}

  void OnEntry(const std::string& path, const std::string& name, std::uint64_t, bool isDirectory) override {
    if (!isDirectory) files.push_back({path, (current / name).string()});
  }
  void OnFolderChange(const std::string& name) override {
    // Follows the visitor down and up: from /t, "a" leads to /t/a and ".." back to /t. Folders are
    // listed on entering, so parents precede their subfolders.
    current = name == ".." ? current.parent_path() : current / name;
    if (name != "..") folders.push_back(current);
  }

  std::vector<fs::path> folders;
  std::vector<CopiedFile> files;

 private:
  fs::path current;
};

bool copyFile(const CopiedFile& file) {
  std::error_code failure;
  // If neither size can be read, both calls return the same error value, so `failure` must be
  // checked as well.
  return fs::copy_file(file.source, file.target, fs::copy_options::overwrite_existing, failure) &&
         fs::file_size(file.source, failure) == fs::file_size(file.target, failure) && !failure;
}

// Waits until all that was written to the folder's disk has reached it.
bool syncDisk(const std::string& folder) {
  const int descriptor = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (descriptor < 0) return false;
  // Covers the whole file system, so one call serves all files.
  const bool synced = syncfs(descriptor) == 0;
  close(descriptor);
  return synced;
}

}  // namespace

std::vector<CopiedFile> copyFiles(const std::string& source, const std::string& target,
                                  const std::function<void(double)>& onProgress) {
  FileCopier copier(target);
  if (!visitFiles(copier, source)) return {};
  const auto create = [](const fs::path& folder) { return makePath(folder.string()); };
  if (!std::ranges::all_of(copier.folders, create)) return {};
  for (size_t done = 0; done < copier.files.size(); ++done) {
    // Reported before each file: four files give 0, 0.25, 0.5 and 0.75, never 1.
    onProgress(double(done) / double(copier.files.size()));
    if (!copyFile(copier.files[done])) return {};
  }
  return syncDisk(target) ? copier.files : std::vector<CopiedFile>();
}
