/*
 * Picks the layout file that suits the screen's shape and reads it.
 */
#include "gui/windows/ReadLayout.h"

#include "core/files/Files.h"
#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"

IniFile readLayout(ICommonAppContext& context, const std::string& name) {
  const irr::core::recti screen = getScreenArea(context);
  const std::string stem = context.getPath("media/GUI/" + name), upright = stem + "_portrait.gui";
  // A square screen counts as a wide one. The file is only looked for on an upright screen;
  // without it the common layout is used.
  const bool takesUpright = screen.getHeight() > screen.getWidth() && fileExists(upright);
  IniFile layout;
  readIniWithAssetSupport(context.getIrrlichtDevice()->getFileSystem(),
                          takesUpright ? upright : stem + ".gui", &layout);
  return layout;
}
