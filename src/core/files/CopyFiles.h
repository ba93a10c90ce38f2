#pragma once

#include <functional>
#include <string>
#include <vector>

struct CopiedFile {
  std::string source, target;
};

// Copies all that the source folder holds into the target folder, which is created. Gives the files only when
// each of them has reached the other disk whole, so that the originals may be deleted then; otherwise
// nothing, and what was copied stays. Tells its progress from 0 to 1.
std::vector<CopiedFile> copyFiles(const std::string& source, const std::string& target,
                                  const std::function<void(double)>& onProgress);
