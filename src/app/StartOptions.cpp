/*
 * Decides the size and mode of the window before any device exists. Without arguments the settings
 * come from desktopConfig.ini and the size from the desktop; with two or three arguments the
 * command line alone decides, and the file isn't read.
 */
#include "app/StartOptions.h"

#include <cstdio>
#include <cstdlib>

#include "app/AppHome.h"
#include "core/ini/IniFile.h"
#include "core/math/Rectangles.h"

namespace {

// The largest 16:9 window that leaves a tenth of the desktop free.
irr::core::dimension2du windowOnDesktop(const irr::core::dimension2du& desktop) {
  // A desktop of 1280x1024 leaves 1152x921, into which a 16:9 window of 1152x648 fits.
  const irr::core::recti free(0, 0, int(desktop.Width * 9 / 10), int(desktop.Height * 9 / 10));
  const irr::core::recti window = fitRatio(free, 16.0f / 9.0f);
  return {irr::u32(window.getWidth()), irr::u32(window.getHeight())};
}

}  // namespace

std::optional<StartOptions> StartOptions::read(int argumentCount, const char* const* arguments) {
  // The count includes the program's path, so 3 means width and height, and 4 adds the fullscreen
  // flag.
  switch (argumentCount) {
    case 1: {
      IniFile config(findAppHome(arguments[0]) + "desktopConfig.ini");
      return fromDesktopConfig(config, engine::desktopSize());
    }
    case 3:
      return fromArguments(arguments[1], arguments[2], "0");
    case 4:
      return fromArguments(arguments[1], arguments[2], arguments[3]);
    default:
      return std::nullopt;
  }
}

std::optional<StartOptions> StartOptions::fromArguments(const char* width, const char* height,
                                                        const char* fullscreen) {
  // Text that doesn't start with a number gives 0, which the check below rejects together with
  // negative sizes.
  const long w = std::strtol(width, nullptr, 10);
  const long h = std::strtol(height, nullptr, 10);
  if (w < 1 || h < 1) return std::nullopt;
  StartOptions options;
  options.windowSize = {irr::u32(w), irr::u32(h)};
  // Any number but 0 means fullscreen, and a word such as "yes" counts as 0. Mipmaps and driver
  // keep the defaults of the struct.
  options.fullscreen = std::strtol(fullscreen, nullptr, 10) != 0;
  return options;
}

StartOptions StartOptions::fromDesktopConfig(IniFile& config, const irr::core::dimension2du& desktop) {
  StartOptions options;
  // Fullscreen must be asked for with exactly "yes", while mipmaps stay on unless the value is
  // exactly "no".
  options.fullscreen = config.get("", "fullscreen") == "yes";
  options.mipMaps = config.get("", "mipmaps") != "no";
  if (config.get("", "driver") == "gl") options.driver = irr::video::EDT_OPENGL;
  options.windowSize = options.fullscreen ? desktop : windowOnDesktop(desktop);
  return options;
}

void StartOptions::printUsage(const char* programPath) {
  std::printf(
      "Usage: %s without parameters or %s <resolution width> <resolution height> "
      "[<fullscreen 0|1 (optional)>]\n",
      programPath, programPath);
}
