/*
 * Loads a named picture and draws it as a posed symbol or as a strip along a line. Without its
 * picture an object stays usable: it reports a size but draws nothing.
 */
#include "symbols/SymbolPicture.h"

#include <algorithm>
#include <set>

#include "core/Logger.h"
#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"

using irr::core::dimension2di;
using irr::core::vector2di;

static const irr::video::SColor untinted(0xFFFFFFFF);

SymbolPicture::SymbolPicture(ICommonAppContext& app, const std::string& name)
    : drawer(*app.getDrawer()), texture(getPictureTexture(app, "media/" + name + ".png")) {
  static std::set<std::string> missing;  // several renderers ask for the same
  // The name is put into the set only when the picture is missing, and insert succeeds once, so
  // each missing picture is logged a single time.
  if (!texture && missing.insert(name).second) writeLog("Missing picture: media/" + name + ".png\n");
}

dimension2di SymbolPicture::fitIntoSquare(int side) const {
  if (!texture) return {side, side};
  const dimension2di own(texture->getOriginalSize());
  // Multiplying first matters with whole numbers: 200 x 100 in a square of 50 gives 50 x 25, while
  // dividing first would make the height 0.
  return own * side / std::max({own.Width, own.Height, 1});
}

void SymbolPicture::draw(const vector2di& place, const dimension2di& size, const SymbolPose& pose) const {
  if (!texture) return;
  drawer.setColor(pose.tint);
  drawer.setMirroring(pose.mirrored, false);
  drawer.setTextureWrap(irr::video::ETC_CLAMP, irr::video::ETC_CLAMP);  // else a mast's foot shows at its top
  drawer.draw(texture, place, size, -pose.direction, pose.pivot);
  drawer.setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
  drawer.setMirroring(pose.mirrored, false);
  drawer.setColor(untinted);
}

void SymbolPicture::drawLine(const vector2di& from, const vector2di& to, int width,
                             irr::video::SColor tint) const {
  if (!texture) return;
  drawer.setColor(tint);
  drawer.drawLine(texture, from, to, width, 0.5f);
  drawer.setColor(untinted);
}
