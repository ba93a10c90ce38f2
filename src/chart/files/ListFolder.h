#pragma once

#include <string>
#include <vector>

// The paths of the files in the folder, but not in its subfolders, whose names end in `suffix`, in the order
// of their names. Empty for a folder that can't be read.
std::vector<std::string> listFolder(const std::string& folder, const std::string& suffix);
