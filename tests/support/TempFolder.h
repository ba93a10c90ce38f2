#pragma once

#include <filesystem>
#include <string>

// An empty folder for one test, deleted at its end with all that it contains.
class TempFolder {
 public:
  TempFolder();
  ~TempFolder();
  TempFolder(const TempFolder&) = delete;
  TempFolder& operator=(const TempFolder&) = delete;

  const std::filesystem::path& path() const { return folder; }
  // The path of an entry in the folder, as the program's functions take it.
  std::string operator/(const std::string& name) const { return (folder / name).string(); }

 private:
  std::filesystem::path folder;
};

std::string readFile(const std::string& path);
void writeFile(const std::string& path, const std::string& content);
