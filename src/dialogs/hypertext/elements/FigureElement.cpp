/*
 * Shows a picture from the page's folder, scaled to the width between its margins. The constructor
 * loads the image and turns it into a texture. layOutForWidth then computes where the picture and
 * the box around it lie, relative to the corner that render gets later, so it must run before
 * render. If loading fails, the texture stays null, the box gets no height and render draws
 * nothing.
 */
#include "dialogs/hypertext/elements/FigureElement.h"

#include <algorithm>
#include <cstdio>

#include "core/images/LoadImage.h"
#include "core/images/TexturePicture.h"
#include "dialogs/hypertext/elements/StyledBox.h"
#include "gui/draw/Drawer2D.h"
#include "gui/skin/IExtendableSkin.h"

using irr::f32;
using irr::core::recti;

namespace hypertext {

FigureElement::FigureElement(irr::IrrlichtDevice* device, const std::string& folder, std::string name,
                             f32 sideMargin, f32 heightMargin)
    : device(device),
      path(folder + name),
      name(std::move(name)),
      sideMargin(sideMargin),
      heightMargin(heightMargin) {
  // On failure pictureSize keeps its zeros, and layOutForWidth tests the texture before it divides
  // by them.
  const auto image = loadImage(device, path);
  if (!image) return;
  pictureSize = irr::core::dimension2df(image->getDimension());
  // The texture gets a name of its own. Under the file's name others would share it, and it couldn't be
  // removed with the page.
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  texture = TexturePicture(driver, image).addTo(driver, ("figure " + path).c_str());
}

FigureElement::~FigureElement() {
  if (texture) device->getVideoDriver()->removeTexture(texture);
}

recti FigureElement::layOutForWidth(const Style& wanted, int width) {
  style = wanted;
  const int margin = int(width * sideMargin);
  const int pictureWidth = std::max(0, int(width - 2 * sideMargin * width));
  // For example, with both margins 0.25, a width of 400 and a picture twice as wide as high, the
  // margin is 100 and the picture 200 by 100.
  const int pictureHeight = texture ? int(pictureSize.Height / pictureSize.Width * pictureWidth) : 0;
  // The margins above and below always leave some room for the picture.
  constexpr f32 mostHeightMargin = 0.45f;
  // The height margin is a share of the finished box, not of the picture, hence the division. A
  // picture 100 high with a margin of 0.25 gives 100 / 0.5 = 200 for the box and 50 for the top.
  const f32 shareOfHeight = 1 - 2 * std::min(heightMargin, mostHeightMargin);
  const int top = int((pictureHeight / shareOfHeight - pictureHeight) / 2);
  picture = recti(margin, top, margin + pictureWidth, top + pictureHeight);
  return box = recti(0, 0, width, pictureHeight + 2 * top);
}

void FigureElement::render(const irr::core::vector2di& corner, const recti& clip, const Touch& touch) {
  if (!texture || !(box + corner).isRectCollided(clip)) return;
  if (const IExtendableSkin* skin = asExtendableSkin(device->getGUIEnvironment()->getSkin())) {
    Drawer2D& drawer = *skin->getDrawer2D();
    const irr::video::SColor white(0xFFFFFFFF);
    // The background colour becomes the drawer's colour for the picture, rather than a rectangle
    // of its own.
    drawer.setColor(style.hasBackground ? chooseBackground(style, box + corner, touch) : white);
    // Clamping keeps filtering at the edges from mixing in pixels of the opposite side.
    drawer.setTextureWrap(irr::video::ETC_CLAMP_TO_EDGE, irr::video::ETC_CLAMP_TO_EDGE);
    drawer.draw(texture, picture + corner, &clip);
    // The drawer belongs to the skin, so wrap and colour would otherwise carry over to whatever it
    // draws next.
    drawer.setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
    drawer.setColor(white);
  }
  if (style.hasFrame) drawFrame(device->getVideoDriver(), style, box + corner, clip);
}

std::string FigureElement::toHTML() const {
  // Percentages are cut to whole numbers: 0.125 becomes 12.
  const int side = int(sideMargin * 100), height = int(heightMargin * 100);
  const auto attribute = [](const char* key, int percent) {
    return " " + std::string(key) + "=\"" + std::to_string(percent) + "%\"";
  };
  return "<div align=\"center\"> <img src=\"" + name + "\"" + attribute("hspace", side) +
         attribute("vspace", height) + attribute("width", 100 - side) + attribute("height", 100 - height) +
         "></div>";
}

void FigureElement::print(int depth) const {
  std::printf("%sFigure: %s hspace:%f vspace:%f\n", std::string(depth, '-').c_str(), path.c_str(),
              double(sideMargin), double(heightMargin));
}

}  // namespace hypertext
