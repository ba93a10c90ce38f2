#include "app/SystemManager.h"

#include <sys/stat.h>

#include "app/AppHome.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/text/FlexibleFont.h"
#include "gui/text/FlexibleFontManager.h"

SystemManager::SystemManager(const char* programPath)
    : appHome(cleanPath(getAppHomePathFromArgV0(programPath))) {
  constexpr mode_t ownerAndGroup = 0770;
  for (const char* folder : {"data", "Logs", "Screenshots"}) mkdir((appHome + folder).c_str(), ownerAndGroup);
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
