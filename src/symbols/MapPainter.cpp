/*
 * Turns positions of the chart into pixels through the map's projection, and hands pictures,
 * strips and texts to the application's drawer and font. The debug drawings are made of plain
 * lines from drawLine, which tints the drawer and then sets it to white; drawSingleMapElement
 * instead uses the colour that its caller has set. Texts go past the drawer, so drawText applies
 * the drawer's turning and the viewport's corner itself. The free functions at the end help
 * renderers with the geometry of lines.
 */
#include "symbols/MapPainter.h"

#include <algorithm>
#include <cmath>

#include "chart/IArea.h"
#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"
#include "gui/skin/Skin.h"
#include "gui/text/FlexibleFont.h"
#include "symbols/IMapView.h"

using irr::core::dimension2di;
using irr::core::line2df;
using irr::core::recti;
using irr::core::vector2df;
using irr::core::vector2di;
using irr::video::ITexture;
using irr::video::SColor;

static const vector2df middle(0.5f, 0.5f);

MapPainter::MapPainter(ICommonAppContext& app)
    : app(app), arrow(getPictureTexture(app, "media/onedir.png")) {}

void MapPainter::drawSingleMapElement(const IMapView& map, ITexture* picture, const ChartPosition& position,
                                      float scale, std::optional<dimension2di> shape) const {
  if (!picture) return;
  // The shape gives proportions only, never the size. With a usual symbol of 40 pixels, a scale of
  // 1.5 and a picture of 200 x 100, the length is 60 and the result 60 x 30. The 1 in the maximum
  // prevents a division by zero for empty sides.
  const dimension2di sides = shape.value_or(dimension2di(picture->getOriginalSize()));
  const int longer = std::max({sides.Width, sides.Height, 1});
  const int length = std::lround(map.getConditions().mapElementSize * scale);
  app.getDrawer()->draw(picture, map.getProjection().toWholePixel(position),
                        dimension2di(length * sides.Width / longer, length * sides.Height / longer), 0,
                        middle);
}

void MapPainter::drawLine(const line2df& line, ITexture* picture, SColor colour, int width,
                          bool withArrow) const {
  if (width < 1) width = picture ? picture->getOriginalSize().Height : 1;
  Drawer2D& drawer = *app.getDrawer();
  drawer.setColor(colour);
  drawer.drawLine(picture, roundToPixel(line.start), roundToPixel(line.end), width, 0.5f);
  // White again before the arrow, so that the arrow keeps its picture's own colours and later
  // drawings aren't tinted.
  drawer.setColor(0xFFFFFFFF);
  if (!withArrow || !arrow) return;
  constexpr int arrowLength = 12, arrowWidth = 10;  // in widths of the line
  // Pixels count downwards, so atan2 grows clockwise, and the drawer wants the opposite sign: a
  // line to the right gives 0, one straight down -90.
  const vector2df way = line.getVector();
  drawer.draw(arrow, roundToPixel(line.getMiddle()), dimension2di(arrowLength * width, arrowWidth * width),
              -std::atan2(way.Y, way.X) * irr::core::RADTODEG, middle);
}

void MapPainter::drawText(const IMapView& map, const std::string& text, const vector2di& place, SColor colour,
                          const vector2df& align, std::optional<SColor> plate) const {
  FlexibleFont* font = app.getFlexibleFont();
  if (!font) return;
  const std::wstring wide = convertUtf8ToWString(text);
  const dimension2di size(font->getDimension(wide.c_str()));
  // The font and the skin count from the corner of the screen or tile, not from that of the viewport.
  const recti clip = app.getIrrlichtDevice()->getVideoDriver()->getViewPort();
  // Only the anchor follows the drawer's turning; the box built on it stays upright.
  const vector2di point =
      clip.UpperLeftCorner + roundToPixel(app.getDrawer()->getTurned(toFloatPixel(place)));
  // An align of (0.5, 1) puts a text of 100 x 20 pixels 50 to the left of the point and 20 above
  // it, so that it stands centred on the point.
  const recti box(point - vector2di(size.Width * align.X, size.Height * align.Y), size);
  // The plate comes first, else it would cover the text.
  if (plate) drawPlate(map, box, *plate, clip);
  font->draw(wide.c_str(), box, colour, false, false, &clip);
}

// Over a raster chart the plate is darker.
void MapPainter::drawPlate(const IMapView& map, recti text, SColor colour, const recti& clip) const {
  constexpr double rimShare = 0.175;
  // The rim goes round all four sides: a text of 100 x 40 gets 7 pixels on each, and so a plate of
  // 114 x 54.
  const vector2di rim(std::lround(rimShare * std::min(text.getWidth(), text.getHeight())));
  const bool isDark = map.getConditions().hasBackground;
  const int divisor = isDark ? 4 : 1;
  // The plate's colour loses its own alpha here. Over a raster chart a red of 200 becomes 50.
  const SColor tint(255, colour.getRed() / divisor, colour.getGreen() / divisor, colour.getBlue() / divisor);
  if (const NinePatch* picture = app.getSkin().getNinePatch(isDark ? "label3DBg" : "labelBg"))
    picture->drawButton({text.UpperLeftCorner - rim, text.LowerRightCorner + rim}, &clip, tint);
}

void MapPainter::drawAreaBorder(const IMapView& map, const IArea& area) const {
  const irr::core::rectf box = map.getProjection().toPixels({area.getNWCorner(), area.getSECorner()});
  const vector2df first = box.UpperLeftCorner, last = box.LowerRightCorner;
  // Joining each of the two other corners to both the first and the last gives the four sides.
  for (const vector2df& between : {vector2df(last.X, first.Y), vector2df(first.X, last.Y)})
    for (const vector2df& end : {first, last}) drawLine({between, end}, nullptr, 0xFFFFFFFF, 1);
}

void MapPainter::drawDebugPoint(const IMapView& map, const ChartPosition& position,
                                std::optional<double> direction) const {
  const vector2df centre = map.getProjection().toPixel(position);
  const float reach = app.getRecommendedButtonHeight() / 2;
  // Red stays at 255 while green and blue follow the blinking, so the colour moves between red and
  // white.
  const irr::u32 grey = 255 * blink();
  const SColor colour(255, grey, grey, grey);
  for (const vector2df& arm : {vector2df(reach, reach), vector2df(reach, -reach)})
    drawLine({centre - arm, centre + arm}, nullptr, colour, 1);
  if (direction)
    drawLine({centre, centre + vector2df(0, -2 * reach).rotateBy(*direction)}, nullptr, colour, 1);
}

vector2df calcPerpendicular(const vector2df& vector) {
  // Dividing by the larger component keeps the quotient within -1 and 1, also for nearly level or
  // upright vectors. (3, 4) gives (1, -0.75), and 3 - 3 = 0 proves the right angle. A null vector
  // gives (0, 1).
  if (std::abs(vector.Y) > std::abs(vector.X)) return {1, -vector.X / vector.Y};
  return {vector.X == 0 ? 0 : -vector.Y / vector.X, 1};
}

bool isMouseOverLine(const IMapView& map, const line2df& line, const vector2di& point) {
  const dimension2di& panel = map.getProjection().size;
  if (point.X < 0 || point.Y < 0 || point.X >= panel.Width || point.Y >= panel.Height) return false;
  const vector2df finger = toFloatPixel(point), way = line.getVector();
  const float lengthSquared = way.getLengthSQ();
  // The share of the way at which the line comes nearest to the finger, held between its ends. For
  // a line from (0, 0) to (100, 0) and a finger at (120, 10) it is 1.2, cut to 1; the distance of
  // about 22 then misses a reach of 20. A line without length is tested as its start point.
  const float share =
      lengthSquared > 0 ? std::clamp((finger - line.start).dotProduct(way) / lengthSquared, 0.0f, 1.0f) : 0;
  const int reach = map.getConditions().mapElementSize / 2;
  return finger.getDistanceFrom(line.start + way * share) <= reach;
}
