#pragma once

#include <string>

// Gives the file new content in one step: after a power cut it holds the old or the new one, whole.
// An existing file keeps its access rights, and a link stays a link. True only when all of it reached the
// disk.
bool replaceFile(const std::string& path, const std::string& content);

// Removes what a power cut in the middle of replacing has left in the folder and below it. Nobody may be
// replacing a file there.
void removeUnfinishedFiles(const std::string& folder);
