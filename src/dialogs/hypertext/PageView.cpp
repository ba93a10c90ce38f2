#include "dialogs/hypertext/PageView.h"

#include <algorithm>
#include <cstdlib>

#include "core/time/Timing.h"
#include "gui/text/FlexibleFont.h"

using irr::core::recti;

namespace hypertext {

PageView::PageView(irr::video::IVideoDriver* driver)
    : scroll(KineticScroll::getSlowestSpeed(driver->getScreenSize())) {}

void PageView::reset() {
  layout.reset();
  scroll.setPosition(0);
  touch.state = Touch::NONE;  // a tap was meant for the page before
}

void PageView::setZoom(int step) {
  // Beyond these limits the letters are too small to read, or too large to fit the page.
  zoom = std::clamp(step, -10, 20);
  scroll.setPosition(scroll.getPosition());
}

void PageView::layOut(IDocElement& page, const Style& style, const irr::core::dimension2di& area) {
  const irr::core::vector2df fontScale = style.font ? style.font->getDefaultScale() : irr::core::vector2df();
  if (layout && layout->style == style && layout->fontScale == fontScale && layout->area == area) return;
  layout = {style, engine::Ref<irr::gui::IGUIFont>::share(style.font), fontScale, area};
  scroll.setExtent(std::max(0, page.layOutForWidth(style, area.Width).getHeight() - area.Height));
}

void PageView::render(IDocElement& page, Style style, const recti& area) {
  style.scale = sizeAfter(zoom);
  layOut(page, style, area.getSize());
  scroll.update(getSecs());
  if (touch.state != Touch::TAPPED) touch.state = tap.isPressed() ? Touch::PRESSED : Touch::NONE;
  page.render(area.UpperLeftCorner + irr::core::vector2di(0, scroll.getOffset()), area, touch);
  touch.state = Touch::NONE;
  scroll.onShown();
}

void PageView::processEvent(const irr::SEvent& event, const recti& area) {
  // In shares of the view. A finger that moves further scrolls, and doesn't tap.
  constexpr double longestTap = 0.05;
  const irr::SEvent::SMouseInput& mouse = event.MouseInput;
  touch.place = irr::core::vector2di(mouse.X, mouse.Y);
  if (tap.handle(event, area)) touch.state = Touch::TAPPED;
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN && area.isPointInside(touch.place)) {
    if (scroll.isCoasting()) tap.cancel();  // the touch only stops the page
    scroll.press(mouse.Y, getSecs());
  }
  if (mouse.Event == irr::EMIE_MOUSE_MOVED && scroll.isDragging()) {
    scroll.drag(mouse.Y);
    if (std::abs(scroll.getPush()) > longestTap * area.getHeight()) tap.cancel();
  }
  if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP) scroll.release(getSecs());
}

}  // namespace hypertext
