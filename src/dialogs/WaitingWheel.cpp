/*
 * Draws the picture at an angle worked out anew from the clock, so no state is kept here.
 */
#include "dialogs/WaitingWheel.h"

#include <cmath>

#include "core/time/Timing.h"
#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"

void drawWaitingWheel(ICommonAppContext& context, const irr::core::position2di& centre, int size) {
  irr::video::ITexture* wheel = getPictureTexture(context, "media/waiting.png");
  if (!wheel) return;
  constexpr double degreesPerSecond = 72;
  // A turn takes five seconds: at 6 s, 432 becomes 72 degrees.
  const double angle = std::fmod(degreesPerSecond * getSecs(), 360);
  Drawer2D& drawer = *context.getDrawer();
  drawer.setColor(irr::video::SColor(0xFFC4C4C4));
  drawer.draw(wheel, centre, {size, size}, irr::f32(-angle), {0.5f, 0.5f});
  // Later drawing starts from white again.
  drawer.setColor(irr::video::SColor(0xFFFFFFFF));
}
