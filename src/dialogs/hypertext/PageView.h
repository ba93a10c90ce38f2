#pragma once

#include <optional>

#include "dialogs/hypertext/elements/IDocElement.h"
#include "engine/Ref.h"
#include "gui/elements/base/TapRecognizer.h"
#include "gui/elements/scrolling/KineticScroll.h"

namespace hypertext {

// The part of a page that shows: laid out once for its size, and moved by a finger.
class PageView {
 public:
  explicit PageView(irr::video::IVideoDriver* driver);

  // Call it when there is another page: it shows its beginning.
  void reset();
  // Call it when the page has been written anew: it stays where it was scrolled to.
  void forgetLayout() { layout.reset(); }
  // 0 is the font's own size.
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
