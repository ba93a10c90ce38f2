#pragma once

#include <functional>
#include <string>
#include <vector>

struct CopiedFile {
  std::string source, target;
};

// Copies all that the source folder holds into the target folder, which is created. Gives the copied files
// when each of them has reached the target's disk whole: only then may the originals be deleted. Otherwise
// the list is empty, and what was copied stays. `onProgress` is told the finished share, from 0 to 1.
std::vector<CopiedFile> copyFiles(const std::string& source, const std::string& target,
                                  const std::function<void(double)>& onProgress);
