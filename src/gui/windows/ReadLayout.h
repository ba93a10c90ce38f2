#pragma once

#include <string>

#include "core/ini/IniFile.h"

class ICommonAppContext;

// "media/GUI/<name>.gui"; on an upright screen "<name>_portrait.gui", where there is one.
IniFile readLayout(ICommonAppContext& context, const std::string& name);
