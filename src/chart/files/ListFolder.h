#pragma once

#include <string>
#include <vector>

// The paths of the files directly in the folder whose names end so, in the order of their names. None for a
// folder that can't be read.
std::vector<std::string> listFolder(const std::string& folder, const std::string& suffix);
