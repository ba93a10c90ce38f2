#pragma once

#include <optional>
#include <string>

// Gives the file new content in one step: after a power cut it holds the old or the new one, whole. An
// existing file keeps its access rights, and a link stays a link. True only when the whole new content
// reached the disk.
bool replaceFile(const std::string& path, const std::string& content);

// Copies the file before it is replaced: "config.ini" to the first of "config.1.ini", "config.2.ini", ...
// that is free. Gives the copy's path when all of it has reached the disk.
std::optional<std::string> keepCopy(const std::string& path);

// Removes the unfinished files that a power cut during replaceFile has left in the folder and below it. Call
// it only while no file there is being replaced.
void removeUnfinishedFiles(const std::string& folder);
