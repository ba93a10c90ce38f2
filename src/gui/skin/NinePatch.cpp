/*
 * Works out how large the corners of a framed rectangle are, and leaves the drawing of corners,
 * edges and centre to Drawer2D.
 */
#include "gui/skin/NinePatch.h"

#include <algorithm>
#include <cmath>

#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"

using irr::f32;
using irr::s32;
using irr::core::recti;

NinePatch::NinePatch(Drawer2D* drawer, const std::string& path, f32 cornerShare, f32 screenShare)
    : drawer(drawer),
      driver(drawer->getDevice()->getVideoDriver()),
      texture(getPictureTexture(driver, path)),
      cornerShare(cornerShare),
      screenShare(screenShare) {}

// The smaller of two limits. With shares of 0.05 of a screen 480 high and 0.25 of the rectangle, a
// button of 200 by 40 gets min(24, 10) = 10, and one of 200 by 120 gets min(24, 30) = 24.
s32 NinePatch::getCorner(const irr::core::dimension2di& size) const {
  const irr::core::dimension2di screen(driver->getScreenSize());
  const auto shareOf = [](const irr::core::dimension2di& area, f32 share) {
    return s32(std::lround(f32(std::min(area.Width, area.Height)) * share));
  };
  return std::min(shareOf(screen, screenShare), shareOf(size, cornerShare));
}

void NinePatch::drawButton(const recti& rect, const recti* clip, irr::video::SColor tint,
                           bool noInset) const {
  if (!texture) return;
  const s32 corner = getCorner(rect.getSize());
  // The corners are added outside the inner rectangle, so it is shrunk by their size first.
  const s32 inset = noInset ? 0 : corner;
  const irr::core::rectf inner(f32(rect.UpperLeftCorner.X + inset), f32(rect.UpperLeftCorner.Y + inset),
                               f32(rect.LowerRightCorner.X - inset), f32(rect.LowerRightCorner.Y - inset));
  drawer->drawRectWithCorner(inner, cornerShare, f32(corner), texture, tint, clip);
}
