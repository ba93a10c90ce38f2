#include "gui/draw/ClippedViewPort.h"

ClippedViewPort::ClippedViewPort(irr::video::IVideoDriver* driver, const irr::core::recti* clip)
    : driver(driver), previous(driver->getViewPort()) {
  if (!clip) return;
  // The driver cuts a viewport that reaches beyond the screen and ignores one that lies wholly outside.
  const irr::core::dimension2du screen = driver->getCurrentRenderTargetSize();
  irr::core::recti visible = *clip;
  visible.clipAgainst(irr::core::recti(0, 0, screen.Width, screen.Height));
  empty = visible.getWidth() <= 0 || visible.getHeight() <= 0;
  if (empty) return;
  engine::setViewPort(driver, visible);
  origin = visible.UpperLeftCorner;
  changed = true;
}

ClippedViewPort::~ClippedViewPort() {
  if (changed) engine::setViewPort(driver, previous);
}
