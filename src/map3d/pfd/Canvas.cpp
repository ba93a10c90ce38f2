/*
 * Turns boxes and points in a panel's pixels into drawn texts, plates, lines and pictures.
 * setPanel must come first in a frame, since it fetches the font and the text height that
 * measuring and drawing use. All text passes through drawText, which shrinks it to its box. Lines,
 * ticks, pointers and pictures end in `draw`, which takes textures from a map filled on demand.
 */
#include "map3d/pfd/Canvas.h"

#include <algorithm>
#include <cmath>

#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"
#include "gui/text/FontScale.h"

using irr::core::dimension2di;
using irr::core::recti;
using irr::core::vector2df;
using irr::video::SColor;

// The plates must stand in the order of the enum Plate, whose values index them in drawPlate.
Canvas::Canvas(ICommonAppContext& context)
    : context(context),
      drawer(*context.getDrawer()),
      plates{context.getSkin().getNinePatch("pfdRect"), context.getSkin().getNinePatch("pfdLabel"),
             context.getSkin().getNinePatch("pfdLabel2"), context.getSkin().getNinePatch("label3DBg")} {}

void Canvas::setPanel(const recti& onScreen) {
  panel = onScreen;
  font = context.getFlexibleFont();
  // Needs the new font, so it comes after it. Without a font the height is 0.
  textHeight = measure(L"O").Height;
}

int Canvas::getScreenHeight() const { return context.getScreen().screenHeight; }

float Canvas::getScreenScale() const {
  // The geometric mean of the sides: 1600 by 900 gives 1200.
  return std::sqrt(float(context.getScreen().screenWidth) * float(getScreenHeight()));
}

dimension2di Canvas::measure(const std::wstring& text, float size) const {
  if (!font) return {};
  return dimension2di(
      font->getDimensionWithTabs(text.c_str(), font->getDefaultTabSize(), font->getDefaultScale() * size));
}

dimension2di Canvas::measureBox(const std::wstring& text, float size) const {
  const dimension2di bare = measure(text, size);
  // The margins grow with the letters: a text of 100 by 20 gets a box of 110 by 24.
  return {bare.Width + bare.Height / 2, bare.Height + bare.Height / 5};
}

void Canvas::drawText(const std::wstring& text, const recti& box, SColor colour, float size) {
  const dimension2di usual = measure(text);
  // Also returns if there is no font, because measure then gives zero; `*font` below relies on
  // that.
  if (usual.Width <= 0 || usual.Height <= 0) return;
  // The least of the wanted size and what width and height allow: a text of 100 by 20 in a box of
  // 84 by 30 gets 80 / 100 = 0.8.
  const float fitting = std::min(
      {size, float(box.getWidth() - 2 * textMargin) / usual.Width, float(box.getHeight()) / usual.Height});
  if (fitting <= 0) return;
  const FontScale scale(*font, fitting);
  // The font needs the panel's corner added, unlike the other drawing here.
  font->draw(text.c_str(), box + panel.UpperLeftCorner, colour, true, true);
}

void Canvas::drawBareText(const std::wstring& text, const irr::core::vector2di& centre) {
  constexpr float keyline = 0.3f;
  if (!font) return;
  // These defaults belong to the font and not to this text, so they are put back after drawing.
  const float usualBorder = font->getDefaultBorderSize(), usualEdgeLevel = font->getDefaultEdgeLevel();
  font->setDefaultBorderSize(keyline);
  font->setDefaultEdgeLevel(usualEdgeLevel - keyline);  // so that the border lies outside the letters
  drawText(text, boxAround(centre, measureBox(text)), white);
  font->setDefaultBorderSize(usualBorder);
  font->setDefaultEdgeLevel(usualEdgeLevel);
}

void Canvas::drawPlate(Plate plate, const recti& box, SColor colour) {
  if (box.getWidth() > 0 && box.getHeight() > 0) plates[plate]->drawButton(box, nullptr, colour);
}

void Canvas::drawCaption(const std::wstring& text, const recti& box) {
  drawPlate(POINTER_BOX, box, lightGrey);
  drawText(text, box, black, small);
}

void Canvas::drawFigure(const std::wstring& caption, const std::wstring& figure, const recti& box) {
  recti above = box, below = box;
  // The figure gets the lowest line and the caption the rest: of 34 pixels with a text height of
  // 20, the caption has 14.
  above.LowerRightCorner.Y = below.UpperLeftCorner.Y = box.LowerRightCorner.Y - textHeight;
  drawText(caption, above, black, small);
  drawText(figure, below, black);
}

void Canvas::drawLine(const vector2df& from, const vector2df& to, float width, SColor colour) {
  constexpr float shareOfCore = 0.6f;  // the picture's edges are soft
  // A width of 3 needs a strip of 5, of which the core is 3.
  drawStrip("whiteAA", from, to, width / shareOfCore, colour);
}

void Canvas::drawLineWithKeyline(const vector2df& from, const vector2df& to, float width, SColor colour) {
  // One pixel along the line. With the 2 pixels of extra width, the black line shows by one pixel
  // all around the coloured one, which must be drawn second.
  const vector2df beyond = (to - from).normalize();
  drawLine(from - beyond, to + beyond, width + 2, black);
  drawLine(from, to, width, colour);
}

void Canvas::drawTick(const vector2df& from, const vector2df& to, SColor colour, float weight) {
  constexpr float shareOfHeight = 0.025f, thinnest = 10;  // the picture's stroke is a seventh of that
  // A panel 800 pixels high gives a strip of 20, so a stroke of about 3; below 400 the strip stays
  // at 10.
  drawStrip("roundline", from, to, weight * std::max(shareOfHeight * panel.getHeight(), thinnest), colour);
}

void Canvas::drawPointer(const recti& box, Direction direction, SColor colour) {
  irr::core::dimension2df size(box.getSize());
  const vector2df centre(box.UpperLeftCorner.X + size.Width / 2, box.UpperLeftCorner.Y + size.Height / 2);
  // The size applies before turning, so an upright box of 10 by 20 is drawn as 20 by 10 and turned
  // by a quarter.
  if (direction == UP || direction == DOWN) std::swap(size.Width, size.Height);
  draw("pfd_ptr", centre, size, float(direction), {0.5f, 0.5f}, colour);
}

void Canvas::drawPicture(const std::string& name, const recti& box, SColor colour, float degrees) {
  const vector2df foot(box.UpperLeftCorner.X + box.getWidth() / 2.0f, box.LowerRightCorner.Y);
  draw(name, foot, irr::core::dimension2df(box.getSize()), degrees, {0.5f, 1}, colour);
}

float Canvas::getShape(const std::string& name) {
  const irr::video::ITexture* picture = getPicture(name);
  return picture ? float(picture->getOriginalSize().Width) / picture->getOriginalSize().Height : 1;
}

irr::video::ITexture* Canvas::getPicture(const std::string& name) {
  const auto [entry, isNew] = pictures.try_emplace(name);
  // A null result is kept as well, so a missing picture isn't looked for again in each frame.
  if (isNew) entry->second = getPictureTexture(context, "media/" + name + ".png");
  return entry->second;
}

void Canvas::drawStrip(const std::string& name, const vector2df& from, const vector2df& to, float width,
                       SColor colour) {
  const vector2df way = to - from;
  // Y is negated because it grows downward while the angle counts counter-clockwise: a line
  // straight up gets 90 degrees. The pivot is the middle of the strip's left edge, so it starts at
  // `from`.
  draw(name, from, {way.getLength(), width}, std::atan2(-way.Y, way.X) * irr::core::RADTODEG, {0, 0.5f},
       colour);
}

void Canvas::draw(const std::string& name, const vector2df& place, const irr::core::dimension2df& size,
                  float degrees, const vector2df& pivot, SColor colour) {
  irr::video::ITexture* picture = getPicture(name);
  if (!picture) return;
  drawer.setColor(colour);
  // Clamping keeps the opposite edge of the picture from bleeding in. Repeat and white are set
  // again afterwards, whatever was set before.
  drawer.setTextureWrap(irr::video::ETC_CLAMP, irr::video::ETC_CLAMP);
  drawer.draw(picture, place, size, degrees, pivot);
  drawer.setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
  drawer.setColor(white);
}
