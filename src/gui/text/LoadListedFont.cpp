/*
 * Finds a font's file and edge level in fonts.ini, which is read again at each call, and sets them
 * up for the distance-field shader.
 */
#include "gui/text/LoadListedFont.h"

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/text/FlexibleFont.h"
#include "gui/text/FlexibleFontManager.h"

FlexibleFont* loadListedFont(ICommonAppContext* context, FlexibleFontManager* fontManager,
                             const std::string& name) {
  const std::string folder = context->getPath("media/sdff/");
  IniFile fonts;
  readIniWithAssetSupport(fontManager->getDevice()->getFileSystem(), folder + "fonts.ini", &fonts);
  FlexibleFont* font = fontManager->getFont((folder + fonts.get(name, "File")).c_str());
  if (!font) return nullptr;
  // The manager returns the same object for the same file, so this changes the font for all its
  // users.
  font->setDefaultMaterialType(fontManager->getFontMaterialType());
  font->setDefaultEdgeLevel(irr::f32(convertStringTo<double>(fonts.get(name, "Regular"))));
  return font;
}
