/*
 * Cuts the program's path after its last separator and puts the working directory before a folder
 * that doesn't begin with a slash.
 */
#include "app/AppHome.h"

#include <filesystem>

#include "core/text/Strings.h"

std::string findAppHome(const char* programPath) {
  std::error_code ignored;
  std::string workingDirectory = std::filesystem::current_path(ignored).string();
  if (!workingDirectory.empty() && workingDirectory.back() != '/') workingDirectory += '/';

  const std::string path = programPath;
  const size_t separator = path.find_last_of("/\\");
  if (separator == std::string::npos) return workingDirectory;
  const std::string folder = path.substr(0, separator + 1);
  if (folder.front() == '/') return folder;
  // Started as ./bin/app in /home/u, the folder is ./bin/ and the result /home/u/bin/.
  const bool isBelowHere = isStringPrefixEqual(folder, "./") || isStringPrefixEqual(folder, ".\\");
  return workingDirectory + (isBelowHere ? folder.substr(2) : folder);
}
