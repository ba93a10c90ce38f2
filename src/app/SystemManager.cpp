#include "app/SystemManager.h"

#include <sys/stat.h>

#include "app/AppHome.h"
#include "core/text/Strings.h"
#include "gui/draw/Drawer2D.h"
#include "gui/skin/Skin.h"

SystemManager::SystemManager(Drawer2D* drawer, const char* programPath)
    : appHome(cleanPath(getAppHomePathFromArgV0(programPath))),
      gui(drawer->getDevice()->getGUIEnvironment()) {
  constexpr mode_t ownerAndGroup = 0770;
  for (const char* folder : {"data", "Logs", "Screenshots"}) mkdir((appHome + folder).c_str(), ownerAndGroup);
  installSkin(drawer);
}

SystemManager::~SystemManager() { gui->setSkin(skin->getParentSkin()); }

void SystemManager::installSkin(Drawer2D* drawer) {
  const auto engineSkin =
      engine::Ref<irr::gui::IGUISkin>::adopt(gui->createSkin(irr::gui::EGST_WINDOWS_CLASSIC));
  const auto getPath = [this](const std::string& path) { return getAbsolutePath(path); };
  skin = engine::Ref<Skin>::adopt(new Skin(engineSkin, drawer, getPath));
  gui->setSkin(skin.get());
}

std::string SystemManager::getAbsolutePath(const std::string& path) const {
  return isStringPrefixEqual(path, "/") ? path : appHome + path;
}
