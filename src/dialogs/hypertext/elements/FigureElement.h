#pragma once

#include "dialogs/hypertext/elements/IDocElement.h"

namespace hypertext {

// A picture that fills the width between margins. One that can't be loaded takes no room.
class FigureElement : public IDocElement {
 public:
  // `name` is the file's path in the page's folder. The side margin is a share of the width, the height
  // margin, which lies above and below, a share of the element's height.
  FigureElement(irr::IrrlichtDevice* device, const std::string& folder, std::string name, irr::f32 sideMargin,
                irr::f32 heightMargin);
  ~FigureElement() override;

  irr::core::recti layOutForWidth(const Style& style, int width) override;
  void render(const irr::core::vector2di& corner, const irr::core::recti& clip, const Touch& touch) override;
  std::string toHTML() const override;
  void print(int depth) const override;

 private:
  irr::IrrlichtDevice* device;
  std::string path, name;
  irr::f32 sideMargin, heightMargin;
  irr::core::dimension2df pictureSize;
  irr::video::ITexture* texture = nullptr;  // owned by the driver, but only used here
  Style style;
  irr::core::recti picture, box;
};

}  // namespace hypertext
