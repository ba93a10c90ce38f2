// "dirty.ini" in the terrain's folder says that tiles have changed, and the coarser levels haven't followed.
// The folder ends in "/".
#pragma once

#include <string>

bool isTerrainDirty(const std::string& folder);
// False when the flag couldn't be stored.
bool setTerrainDirty(const std::string& folder, bool dirty);
