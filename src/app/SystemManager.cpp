/*
 * Finds the program's home and derives all other paths from it, among them the storage places that
 * data.ini names. The constructor also puts the program's skin into the engine's GUI, and the
 * destructor takes it out again. Cleaning up and replacing the configuration are separate steps
 * for the caller; the latter leaves two flags that tell how it went.
 */
#include "app/SystemManager.h"

#include <filesystem>
#include <fstream>

#include "app/AppHome.h"
#include "app/StandardConfig.h"
#include "core/Logger.h"
#include "core/files/ReplaceFile.h"
#include "core/text/Strings.h"
#include "gui/draw/Drawer2D.h"
#include "gui/skin/Skin.h"

namespace fs = std::filesystem;

SystemManager::SystemManager(Drawer2D* drawer, const char* programPath)
    : appHome(cleanPath(findAppHome(programPath))),
      storage(appHome + "data/data.ini", appHome),
      gui(drawer->getDevice()->getGUIEnvironment()) {
  std::error_code ignored;
  logStringConsole("cdir: " + fs::current_path(ignored).string());
  logStringConsole("apphome: " + appHome);
  installSkin(drawer);
}

// This body runs before the members are destroyed, so the GUI has let go of `skin` by the time its
// reference is released.
SystemManager::~SystemManager() { gui->setSkin(skin->getParentSkin()); }

void SystemManager::installSkin(Drawer2D* drawer) {
  const auto engineSkin =
      engine::Ref<irr::gui::IGUISkin>::adopt(gui->createSkin(irr::gui::EGST_WINDOWS_CLASSIC));
  // The function holds `this`, so it must not be called once the manager is gone.
  const auto getPath = [this](const std::string& path) { return getAbsolutePath(path); };
  skin = engine::Ref<Skin>::adopt(new Skin(engineSkin, drawer, getPath));
  gui->setSkin(skin.get());
}

std::string SystemManager::getAbsolutePath(const std::string& path) const {
  if (isStringPrefixEqual(path, "/")) return path;
  // An empty result means that the path belongs to no storage place.
  const std::string stored = storage.resolve(path);
  return stored.empty() ? appHome + path : stored;
}

void SystemManager::tidyUp() {
  const std::string list = appHome + "data/remList.txt";
  std::ifstream outdated(list);
  std::error_code ignored;
  for (std::string path; std::getline(outdated, path);) fs::remove(path, ignored);
  // The list goes last: if the program is stopped halfway, the next start still finds it and
  // deletes the rest.
  fs::remove(list, ignored);
  for (const char* folder : {"data", "customElements"}) removeUnfinishedFiles(appHome + folder);
  storage.createFolders();
}

IniFile SystemManager::writeStandardConfig() {
  const std::string path = appHome + "data/config.ini";
  std::error_code failure;
  const bool hasOld = fs::exists(path, failure);
  const std::optional<std::string> kept = hasOld ? keepCopy(path) : std::nullopt;
  IniFile config = createStandardConfig(appHome + "media/defaults/");
  // The order of the tests protects the old file. If it can't be looked up, or exists but couldn't
  // be copied, `save` isn't reached and nothing is overwritten.
  configUnsaved = failure || hasOld != kept.has_value() || !config.save(path);
  if (configUnsaved) {
    // The old configuration is still in use, so its copy would be a useless duplicate.
    if (kept) fs::remove(*kept, failure);
    writeLog("Can't write the standard configuration to " + path + "\n");
  } else if (hasOld) {
    configReplaced = true;
  }
  return config;
}

std::wstring complainAboutMemory(std::uint64_t installedMemory) {
  // A little less than the required gigabyte, since a part may belong to the graphics card.
  constexpr std::uint64_t least = 999'000'000, megabyte = 1024 * 1024;
  // With 998,000,000 bytes the check fails and the message names 951MB, as it counts in units of
  // 1024 * 1024 bytes.
  if (installedMemory >= least) return L"";
  return L"Error: Not enough memory (" + std::to_wstring(installedMemory / megabyte) +
         L"MB RAM) installed.\nAt least 1024MB RAM are required to run \"Velmora\".";
}
