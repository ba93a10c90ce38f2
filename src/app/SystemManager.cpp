#include "app/SystemManager.h"

#include <sys/stat.h>

#include "app/AppHome.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "gui/skin/Skin.h"
#include "gui/text/FlexibleFont.h"
#include "gui/text/FlexibleFontManager.h"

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

FlexibleFont* LoadFFont(SystemManager* systemManager, FlexibleFontManager* fontManager,
                        const std::string& name) {
  IniFile fonts;
  readIniWithAssetSupport(fontManager->getDevice()->getFileSystem(),
                          systemManager->getAbsolutePath("media/sdff/fonts.ini"), &fonts);
  const std::string file = systemManager->getAbsolutePath("media/sdff/" + fonts.get(name, "File"));
  FlexibleFont* font = fontManager->getFont(file.c_str());
  if (!font) return nullptr;
  font->setDefaultMaterialType(fontManager->getSDFFMaterialType());
  font->setDefaultFatness(irr::f32(convertStringTo<double>(fonts.get(name, "Regular"))));
  return font;
}
