/*
 * Creates and deletes a test's folder, and reads and writes whole files.
 */
#include "support/TempFolder.h"

#include <stdlib.h>

#include <fstream>
#include <iterator>

TempFolder::TempFolder() {
  std::string pattern = (std::filesystem::temp_directory_path() / "velmora-test-XXXXXX").string();
  // mkdtemp replaces the X's in place, so it needs a writable string.
  folder = mkdtemp(pattern.data());
}

TempFolder::~TempFolder() {
  // Taking the error here keeps the destructor from throwing.
  std::error_code ignored;
  std::filesystem::remove_all(folder, ignored);
}

std::string readFile(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

void writeFile(const std::string& path, const std::string& content) {
  std::ofstream(path, std::ios::binary) << content;
}
