/*
 * Opens a plain window in the shape that a layout asks for, as large as the given area allows.
 */
#include "gui/windows/RatioWindow.h"

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "gui/windows/PlainWindow.h"

using irr::core::recti;

recti calcRatioRect(const recti& area, double ratio) {
  const double width = area.getWidth(), height = area.getHeight();
  // An area of 800 x 400 with the ratio 1.5 would need a height of 533, so the height decides and
  // the result is 600 x 400, from x = 100 to 700.
  const bool isTooWide = width / ratio >= height + 0.5;
  const double halfWidth = (isTooWide ? height * ratio : width) / 2;
  const double halfHeight = (isTooWide ? height : width / ratio) / 2;
  // The added half makes the cuts to int below round to the nearest pixel.
  const double x = area.UpperLeftCorner.X + width / 2 + 0.5;
  const double y = area.UpperLeftCorner.Y + height / 2 + 0.5;
  return recti(int(x - halfWidth), int(y - halfHeight), int(x + halfWidth), int(y + halfHeight));
}

irr::gui::IGUIWindow* addWindowForRatio(irr::gui::IGUIEnvironment* environment, IniFile* layout,
                                        const recti& area, bool modal, irr::gui::IGUIElement* parent,
                                        irr::s32 id) {
  const double ratio = convertStringTo<double>(layout->get("", "Ratio"));
  return addPlainWindow(environment, calcRatioRect(area, ratio), modal, parent, id);
}
