#pragma once

#include <optional>

#include "dialogs/hypertext/elements/IDocElement.h"
#include "engine/Ref.h"
#include "gui/elements/base/TapRecognizer.h"
#include "gui/elements/scrolling/KineticScroll.h"

namespace hypertext {

// Shows the part of a page that fits the screen. A finger scrolls it. The page is only laid out again when
// its size or style changes.
class PageView {
 public:
  explicit PageView(irr::video::IVideoDriver* driver);

  // Call it when another page is opened: shows its beginning.
  void reset();
  // Call it when the page has a new text: it stays where it was scrolled to.
  void forgetLayout() { layout.reset(); }
  // 0 is the font's own size, and each step makes the letters a tenth larger.
  void setZoom(int step);
  int getZoom() const { return zoom; }

  void render(IDocElement& page, Style style, const irr::core::recti& area);
  void processEvent(const irr::SEvent& event, const irr::core::recti& area);

 private:
  struct Layout {
    Style style;
    engine::Ref<irr::gui::IGUIFont> font;  // so that no other font can take its address
    irr::core::vector2df fontScale;
    irr::core::dimension2di area;
  };

  void layOut(IDocElement& page, const Style& style, const irr::core::dimension2di& area);

  std::optional<Layout> layout;
  int zoom = 0;
  KineticScroll scroll;
  TapRecognizer tap;
  Touch touch{};
};

}  // namespace hypertext
