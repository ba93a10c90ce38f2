#pragma once

#include <cstdint>
#include <string>

// Is shown what a folder holds.
class IFileVisitor {
 public:
  virtual ~IFileVisitor() = default;
  // Called for each entry. A folder comes before its own entries, and its size is 0.
  virtual void OnEntry(const std::string& path, const std::string& name, std::uint64_t size,
                       bool isDirectory) = 0;
  // Called with a folder's name before its entries, and with ".." after them, also when the folder can't be
  // read.
  virtual void OnFolderChange(const std::string& /*name*/) {}
};

// Shows the operator all entries below the folder. Folders behind links aren't entered. False when a folder
// couldn't be read to its end.
bool visitFiles(IFileVisitor& visitor, const std::string& directory);

struct FolderSize {
  std::uint64_t bytes = 0, entries = 0;  // folders are entries as well
};
FolderSize measureFolder(const std::string& directory);
