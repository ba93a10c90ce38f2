#pragma once

#include <string>

#include "core/ini/IniFile.h"

class ICommonAppContext;

// Reads "media/GUI/<name>.gui", or on an upright screen "<name>_portrait.gui", if there is such a file.
IniFile readLayout(ICommonAppContext& context, const std::string& name);
