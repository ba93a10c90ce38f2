#pragma once

#include <optional>

#include "engine/Engine.h"

class IniFile;

// How the window opens: from the command line, or from desktopConfig.ini in the program's home.
struct StartOptions {
  irr::core::dimension2du windowSize;
  bool fullscreen = false;
  bool mipMaps = true;
  irr::video::E_DRIVER_TYPE driver = irr::video::EDT_OGLES2;

  // No value if the arguments don't follow the form that printUsage shows.
  static std::optional<StartOptions> read(int argumentCount, const char* const* arguments);
  static std::optional<StartOptions> fromArguments(const char* width, const char* height,
                                                   const char* fullscreen);
  static StartOptions fromDesktopConfig(IniFile& config, const irr::core::dimension2du& desktop);
  static void printUsage(const char* programPath);
};
