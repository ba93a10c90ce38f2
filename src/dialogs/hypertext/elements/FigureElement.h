#pragma once

#include "dialogs/hypertext/elements/IDocElement.h"

namespace hypertext {

// A picture that fills the width between margins. One that can't be loaded takes no room.
class FigureElement : public IDocElement {
 public:
  // The file's name counts from the page's folder. Margins are shares: of the width on the left and on the
  // right, of the element's height above and below.
  FigureElement(irr::IrrlichtDevice* device, const std::string& folder, std::string name, irr::f32 sideMargin,
                irr::f32 heightMargin);
  ~FigureElement() override;

  irr::core::recti calcRelativeViewPort(const Style& style, int width) override;
  void render(const irr::core::vector2di& corner, const irr::core::recti& clip, const Touch& touch) override;
  std::string toHTML() const override;
  void print(int depth) const override;

 private:
  irr::IrrlichtDevice* device;
  std::string path, name;
  irr::f32 sideMargin, heightMargin;
  irr::core::dimension2df pictureSize;
  irr::video::ITexture* texture = nullptr;  // the driver's, but nobody else uses it
  Style style;
  irr::core::recti picture, box;
};

}  // namespace hypertext
