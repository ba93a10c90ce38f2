#pragma once

#include <cstdint>
#include <string>

// Sees what a folder holds.
class IFileOperator {
 public:
  virtual ~IFileOperator() = default;
  // Each entry, before what a folder among them holds. The size of a folder is 0.
  virtual void OnFileRead(const std::string& path, const std::string& name, std::uint64_t size,
                          bool isDirectory) = 0;
  // A folder's name before its entries, and ".." after them, also when it can't be read.
  virtual void OnDirChange(const std::string& /*name*/) {}
};

// Shows the operator all entries below the folder. Folders behind links aren't entered. False when a folder
// couldn't be read to its end.
bool visitFiles(IFileOperator& fileOperator, const std::string& directory);

struct FolderSize {
  std::uint64_t bytes = 0, entries = 0;  // folders are entries as well
};
FolderSize countFileSize(const std::string& directory);
