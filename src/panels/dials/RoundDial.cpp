#include "panels/dials/RoundDial.h"

#include "core/math/Rectangles.h"
#include "gui/EngineHelpers.h"
#include "gui/draw/ClippedViewPort.h"
#include "gui/draw/Drawer2D.h"
#include "gui/skin/Skin.h"
#include "panels/IPanelContext.h"

using irr::core::dimension2di;
using irr::core::recti;
using irr::core::vector2df;
using irr::core::vector2di;
using irr::video::ITexture;
using irr::video::SColor;

static const recti nowhere(0, 0, -1, -1);

RoundDial::RoundDial(IPanelContext* context)
    : context(*context),
      bezel(getPictureTexture(*context, "media/gauge_back_alpha.png")),
      surroundings(getPictureTexture(*context, "media/gauge_back_back.png")),
      emptyFace(getPictureTexture(*context, "media/dial_face.png")),
      panel(nowhere),
      square(nowhere),
      background(context->getSkin().getColor("bg")) {}

void RoundDial::setStyle(SColor newBackground, const SColor* newOutline) {
  background = newBackground;
  outline = newOutline ? std::optional(*newOutline) : std::nullopt;
}

void RoundDial::OnPageChange() { panel = square = nowhere; }

void RoundDial::render(recti viewport) {
  panel = viewport;
  square = makeQuadratic(viewport);
  drawDial();
  if (outline) drawOutline();
}

void RoundDial::drawOutline() const {
  recti edge = square;
  edge.LowerRightCorner -= vector2di(1, 1);  // the driver paints this corner too
  context.getIrrlichtDevice()->getVideoDriver()->draw2DRectangleOutline(edge, *outline);
}

void RoundDial::drawLayer(ITexture* picture, const DialLayer& layer) const {
  // What moves may leave the square.
  const ClippedViewPort viewport(context.getIrrlichtDevice()->getVideoDriver(), &square);
  if (viewport.isEmpty()) return;
  const irr::f32 side = square.getWidth();
  const vector2df centre = vector2df(0.5f, 0.5f) + layer.shift;
  const vector2di place(centre.X * side, centre.Y * side);
  const int size = int(side * faceShare) * layer.size;
  Drawer2D& drawer = *context.getDrawer();
  drawer.setColor(layer.tint);
  drawer.setTextureWrap(irr::video::ETC_CLAMP_TO_EDGE, irr::video::ETC_CLAMP_TO_EDGE);
  drawer.draw(picture, square.UpperLeftCorner + place - viewport.getOrigin(), dimension2di(size, size),
              layer.angle, vector2df(0.5f, 0.5f));
  drawer.setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
  drawer.setColor(0xFFFFFFFF);
}

void RoundDial::drawFullLayer(ITexture* picture, SColor tint) const {
  Drawer2D& drawer = *context.getDrawer();
  drawer.setColor(tint);
  drawer.draw(picture, square);
  drawer.setColor(0xFFFFFFFF);
}

void RoundDial::drawText(const std::wstring& text, vector2df place, SColor colour) const {
  const vector2df fromTheCentre = place - vector2df(0.5f, 0.5f);
  const vector2di shift(fromTheCentre.X * square.getWidth(), fromTheCentre.Y * square.getHeight());
  context.getSkin().getFont()->draw(text.c_str(), square + shift, colour, true, true);
}
