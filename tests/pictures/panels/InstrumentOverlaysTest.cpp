/*
 * Checks where the attitude indicator and the compass appear as overlays, and which taps they
 * take. The overlays are set through the panel manager's own object, rendered by RenderAfterGUI on
 * a page of one colour, and found again as the area whose pixels differ from that colour. The
 * finger works on the same device, so the application's event queue shows whether a tap was used
 * up or passed on.
 */
#include "panels/PanelManager.h"
#include "sensors/data/Heading_Data.h"
#include "support/Finger.h"
#include "support/PanelApp.h"

namespace {

using irr::core::recti;

class OverlayPictures : public testing::Test {
 protected:
  static constexpr int page = 0x40465B;

  engine::Ref<irr::video::IImage> frame() {
    return drawFrame(app.device.get(), irr::video::SColor(0xFF000000 | page),
                     [&] { app.panels.RenderAfterGUI(); });
  }
  recti findOverlays() { return paintedArea(*frame(), page); }

  PanelApp app{createWindowDevice(800, 480)};
  InstrumentOverlays& overlays = app.panels.getOverlays();
  Finger finger{app.device.get()};
};

// With nothing painted the area stays inside out, its left edge at 800 and its right edge at 0.
// The other two hold two squares side by side: 266 by 133 pixels beside the manual, 108 by 54 in
// the corner.
const recti nowhere(800, 480, 0, 0), besideTheManual(519, 46, 785, 179), lowerCorner(692, 426, 800, 480);

TEST_F(OverlayPictures, StandWhereADialogWantsThem) {
  const recti left(100, 100, 200, 200), right(300, 100, 400, 200);
  EXPECT_EQ(findOverlays(), nowhere);
  overlays.setAttitudeIndicatorOverlay(true, &right);
  EXPECT_EQ(findOverlays(), right);
  overlays.setCompassOverlay(true, &left);
  // The area found encloses both overlays, so it also spans the gap between 200 and 300.
  EXPECT_EQ(findOverlays(), recti(100, 100, 400, 200));
  overlays.setAttitudeIndicatorOverlay(false, nullptr);
  EXPECT_EQ(findOverlays(), left);
  overlays.setCompassOverlay(false, nullptr);
  EXPECT_EQ(findOverlays(), nowhere);
  // Without a rectangle the compass returns to the place it was last given.
  overlays.setCompassOverlay(true, nullptr);
  EXPECT_EQ(findOverlays(), left);

  IniFile config;
  app.panels.OnScreenChanged(&config);
  EXPECT_EQ(findOverlays(), nowhere);
}

TEST_F(OverlayPictures, ATapMovesBothAwayAndBack) {
  overlays.setManualVisible(true);
  EXPECT_EQ(findOverlays(), besideTheManual);
  finger.tap(530, 60);
  EXPECT_EQ(findOverlays(), lowerCorner);
  EXPECT_FALSE(app.events.isEventAvailable()) << "what lies below them isn't tapped";
  // The press starts where the overlays stood before, and only the lift is over their present
  // place. That must not count as a tap on them, and the event has to reach the queue.
  finger.press(530, 60);
  finger.move(790, 470);
  finger.lift();
  EXPECT_EQ(findOverlays(), lowerCorner) << "a drag that ends there";
  EXPECT_TRUE(app.events.isEventAvailable());
  finger.tap(790, 470);
  EXPECT_EQ(findOverlays(), besideTheManual);

  overlays.setManualVisible(false);
  EXPECT_EQ(findOverlays(), nowhere);
  while (app.events.isEventAvailable()) app.events.popEvent();
  // The same point was used up while the overlays stood there. Hidden ones must let it through,
  // which shows only because the queue was emptied before.
  finger.tap(530, 60);
  EXPECT_TRUE(app.events.isEventAvailable());
}

// A marker that can't be set there would always point at north.
TEST_F(OverlayPictures, TheCompassHasNoMarker) {
  app.sensor.put(Heading_Data(90, 0));
  overlays.setManualVisible(true);
  // The radius of the marker's lane, about 52 pixels: 240 on a drawing 610 wide, scaled to the
  // compass's 133 pixels. The compass is the left square, so its centre is 519 + 66.5 and 46 +
  // 66.5.
  const double lane = 240 * 133. / 610;
  EXPECT_TRUE(std::isnan(directionOf(*frame(), {585.5, 112.5}, lane, 0xFF8600)));
}

}  // namespace
