#pragma once

#include <string>

#include "core/Version.h"
#include "core/ini/IniFile.h"

// The version that a configuration must have to be read.
inline constexpr int configMajor = versionMajor, configMinor = versionMinor;

// The configuration that the pilot starts with, made from the files in that folder: general settings, and all
// panels on the standard pages.
IniFile createStandardConfig(const std::string& defaultsFolder);
