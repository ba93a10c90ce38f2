/*
 * Holds a picture and draws it tinted by four corner colours. Its aspect ratio comes from the
 * picture, not from the 1 given to the base class, and serves both the layout and the fitting in
 * drawBackground. A new picture of another shape therefore makes the parent lay out its elements
 * again.
 */
#include "gui/elements/widgets/BeautifulGUIImage.h"

#include "core/math/Rectangles.h"
#include "gui/draw/Drawer2D.h"

using irr::f32;
using irr::video::ITexture;
using irr::video::SColor;

BeautifulGUIImage::BeautifulGUIImage(Drawer2D* drawer, ITexture* texture,
                                     irr::gui::IGUIEnvironment* environment, f32 recommendedSpace,
                                     bool maintainAspectRatio, irr::s32 id, SColor colour, void* data,
                                     irr::gui::IGUIElement* parent, const irr::core::recti& rectangle)
    : IAggregatableGUIElement(environment, recommendedSpace, 1, recommendedSpace, 1, maintainAspectRatio,
                              false, id, data, parent, rectangle),
      texture(engine::Ref<ITexture>::share(texture)),
      drawer(drawer) {
  setName("BeautifulGUIImage");
  setColor(colour);
}

f32 BeautifulGUIImage::getAspectRatio() const {
  if (!texture) return 1;
  const irr::core::dimension2du size = texture->getOriginalSize();
  // Converted before the division to keep the fraction: 150 by 100 gives 1.5, where whole numbers
  // would give 1.
  return f32(size.Width) / size.Height;
}

void BeautifulGUIImage::setTexture(ITexture* value) {
  // Read before the picture is replaced, as the old shape is needed for the comparison below.
  const f32 ratio = getAspectRatio();
  texture = engine::Ref<ITexture>::share(value);
  // The picture has another shape: the container must lay it out anew.
  if (Parent && getAspectRatio() != ratio) Parent->updateAbsolutePosition();
}

void BeautifulGUIImage::draw() {
  // drawBackground relies on this test: it hands the picture to the drawer without checking it.
  if (texture) IAggregatableGUIElement::draw();
}

void BeautifulGUIImage::drawBackground() {
  drawer->setColors(colours.data());
  drawer->draw(texture.get(),
               mustMaintainAspectRatio() ? fitRatio(AbsoluteRect, getAspectRatio()) : AbsoluteRect,
               &AbsoluteClippingRect);
  // The drawer isn't owned by this image and keeps its colours, so opaque white is set again;
  // otherwise this tint could pass to the next picture.
  drawer->setColor(SColor(0xFFFFFFFF));
}
