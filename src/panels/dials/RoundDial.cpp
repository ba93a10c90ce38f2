/*
 * Gives the round dials their common frame: render stores the panel and the largest square to draw
 * in, then calls the dial's own drawDial, which builds the picture from layers and texts. Places
 * are shares of that square, so a dial looks alike at any size. The drawing helpers rely on the
 * stored square and belong inside drawDial.
 */
#include "panels/dials/RoundDial.h"

#include "core/math/Rectangles.h"
#include "gui/EngineHelpers.h"
#include "gui/skin/Skin.h"
#include "gui/text/FontScale.h"
#include "panels/IPanelContext.h"

using irr::core::recti;
using irr::core::vector2df;
using irr::core::vector2di;
using irr::video::SColor;

static const vector2df middle(0.5f, 0.5f);
// An empty rectangle that contains no point, so touches miss a dial that has not been drawn.
static const recti nowhere(0, 0, -1, -1);

RoundDial::RoundDial(IPanelContext* context)
    : context(*context),
      bezel(loadPicture("media/gauge_back_alpha.png")),
      surroundings(loadPicture("media/gauge_back_back.png")),
      emptyFace(loadPicture("media/dial_face.png")),
      panel(nowhere),
      square(nowhere),
      background(context->getSkin().getColor("bg")) {}

// The constructors call this while they set up their pictures, so `context` must be initialised
// before them.
SparsePicture RoundDial::loadPicture(const std::string& path) const {
  return {*context.getDrawer(), getPictureTexture(context, path)};
}

// Without a new outline, the present one is removed.
void RoundDial::setStyle(SColor newBackground, const SColor* newOutline) {
  background = newBackground;
  outline = newOutline ? std::optional(*newOutline) : std::nullopt;
}

// Forgets the place on the screen until the next render, so that a dial on another page doesn't
// answer touches.
void RoundDial::OnPageChange() { panel = square = nowhere; }

void RoundDial::render(recti viewport) {
  panel = viewport;
  square = fitSquare(viewport);
  drawDial();
  if (outline) drawOutline();
}

void RoundDial::drawOutline() const {
  recti edge = square;
  edge.LowerRightCorner -= vector2di(1, 1);  // the driver paints this corner too
  context.getIrrlichtDevice()->getVideoDriver()->draw2DRectangleOutline(edge, *outline);
}

// Turns shares of the square into pixels: with the corner at (100, 50) and a side of 200, (0.5,
// 0.65) becomes (200, 180).
vector2df RoundDial::getPlace(const vector2df& shares) const {
  const vector2df corner(square.UpperLeftCorner.X, square.UpperLeftCorner.Y);
  return corner + shares * square.getWidth();
}

void RoundDial::drawLayer(SparsePicture& picture, const DialLayer& layer) const {
  // The layer's size is relative to the face, which is itself a share of the square.
  const irr::f32 side = square.getWidth() * faceShare * layer.size;
  // The picture is clipped to the square, since a moving layer may reach beyond it.
  picture.draw(getPlace(middle + layer.shift), {side, side}, layer.angle, layer.tint, &square);
}

// Covers the whole square instead of the face, centred and unturned, so it needs no clipping.
void RoundDial::drawFullLayer(SparsePicture& picture, SColor tint) const {
  const irr::f32 side = square.getWidth();
  picture.draw(getPlace(middle), {side, side}, 0, tint);
}

void RoundDial::drawText(const std::wstring& text, vector2df place, SColor colour) const {
  // The font centres the text in a rectangle, so the whole square is moved by the distance between
  // `place` and the middle.
  const vector2df shift = getPlace(place) - getPlace(middle);
  context.getSkin().getFont()->draw(text.c_str(), square + vector2di(shift.X, shift.Y), colour, true, true);
}

void RoundDial::drawTextWithin(irr::f32 width, const std::wstring& text, vector2df place,
                               SColor colour) const {
  FlexibleFont* font = context.getFlexibleFont();
  // Without a flexible font the width counts as 0, and the text is drawn unscaled.
  const irr::f32 room = width * square.getWidth(), needed = font ? font->getDimension(text.c_str()).Width : 0;
  std::optional<FontScale> smaller;
  // Shrinks but never enlarges: with a side of 200 and a width of 0.37, a text of 100 pixels has
  // room for 74 and is scaled by 0.74. `smaller` is declared outside the condition so that it
  // still exists while drawText runs.
  if (needed > room && room > 0) smaller.emplace(*font, room / needed);
  drawText(text, place, colour);
}
