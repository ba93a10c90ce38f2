#pragma once

#include <string>

#include "core/Version.h"
#include "core/ini/IniFile.h"

// The version that a configuration must have to be read.
inline constexpr int configMajor = versionMajor, configMinor = versionMinor;

// The standard configuration, made from the files in `defaultsFolder`: general settings, and all panels on
// the standard pages.
IniFile createStandardConfig(const std::string& defaultsFolder);
