#pragma once

#include <array>

#include "engine/Ref.h"
#include "gui/elements/base/IAggregatableGUIElement.h"

class Drawer2D;

// A picture in a row or column, stretched over its place or fitted into it in its own shape.
class BeautifulGUIImage : public IAggregatableGUIElement {
 public:
  // When the picture is null, nothing is drawn.
  BeautifulGUIImage(Drawer2D* drawer, irr::video::ITexture* texture, irr::gui::IGUIEnvironment* environment,
                    irr::f32 recommendedSpace, bool maintainAspectRatio, irr::s32 id,
                    irr::video::SColor colour, void* data = nullptr, irr::gui::IGUIElement* parent = nullptr,
                    const irr::core::recti& rectangle = {});

  void setTexture(irr::video::ITexture* texture);
  // Tints the picture in one corner (top left, top right, bottom left, bottom right) or everywhere.
  void setColor(unsigned corner, irr::video::SColor colour) { colours[corner] = colour; }
  void setColor(irr::video::SColor colour) { colours.fill(colour); }

  // The picture's width divided by its height; 1 without a picture.
  irr::f32 getAspectRatio() const override;
  void draw() override;

 protected:
  void drawBackground() override;

 private:
  engine::Ref<irr::video::ITexture> texture;
  Drawer2D* drawer;
  std::array<irr::video::SColor, 4> colours;
};
