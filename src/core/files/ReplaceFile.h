#pragma once

#include <optional>
#include <string>

// Gives the file new content in one step: after a power cut it holds the old or the new one, whole.
// An existing file keeps its access rights, and a link stays a link. True only when all of it reached the
// disk.
bool replaceFile(const std::string& path, const std::string& content);

// Copies the file before it is replaced: "config.ini" to the first of "config.1.ini", "config.2.ini", ...
// that is free. Gives the copy's path when all of it has reached the disk.
std::optional<std::string> keepCopy(const std::string& path);

// Removes what a power cut in the middle of replacing has left in the folder and below it. Nobody may be
// replacing a file there.
void removeUnfinishedFiles(const std::string& folder);
