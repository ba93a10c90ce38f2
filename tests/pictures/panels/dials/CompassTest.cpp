/*
 * Tests the compass as a picture and as something to touch. The orange marker is found by its
 * direction on the dial, which is the marked heading less the current one. Touches go straight to
 * the dial's processEvent, and its answer tells whether it left the event to others. Since a touch
 * is judged by what was drawn before, the tests draw the dial between a change of data and a
 * touch.
 */
#include "panels/dials/Compass.h"
#include "sensors/data/GPS_Data.h"
#include "sensors/data/Heading_Data.h"
#include "support/Finger.h"
#include "support/PanelFixture.h"

namespace {

constexpr int orange = 0xFF8600;

class CompassPictures : public PanelFixture {
 protected:
  static constexpr double unit = 280. / 610;  // on the dial's drawings

  engine::Ref<irr::video::IImage> show() { return PanelFixture::show(dial, {100, 50, 500, 330}); }
  double readMarker() { return directionOf(*show(), {300, 190}, 240 * unit, orange); }
  // Touches the compass. False if it used the event.
  bool touch(irr::EMOUSE_INPUT_EVENT type, int x, int y, bool isHeld = false) {
    return dial.processEvent(mouseEvent(type, x, y, isHeld));
  }

  Compass dial{&context};
};

TEST_F(CompassPictures, TheCardTurnsAgainstTheHeading) {
  // Between the ticks' inner ends and the figures nothing is white but the line that the heading is read at:
  // so the ticks themselves are read, every 5 degrees.
  const auto readTicks = [&] { return whiteDirections(*show(), {300, 190}, 205 * unit); };
  // The marker starts at north, so its direction is the heading with the sign changed. For 241.5
  // the ticks stand at 3.5, 8.5 and so on, and adding the heading gives multiples of 5 again. The
  // tick with index 20 is far from the white line at the top.
  for (const double heading : {0., 87., 241.5}) {
    sensor.put(Heading_Data(heading, 0));
    EXPECT_NEAR(std::remainder(readMarker() + heading, 360), 0, 0.7) << "the marker stands at north";
    EXPECT_NEAR(std::remainder(readTicks()[20] + heading, 5), 0, 0.7) << heading;
  }
}

TEST_F(CompassPictures, AFingerSetsTheMarkerToAHeading) {
  EXPECT_TRUE(touch(irr::EMIE_LMOUSE_LEFT_UP, 300, 100)) << "without a card there is nothing to mark";
  sensor.put(Heading_Data(30, 0));
  // The direction isn't used here; the call is made to draw the card that the next touch refers
  // to.
  readMarker();
  // A touch to the right of the centre puts the marker at 90 degrees on the dial, which is a
  // heading of 120.
  EXPECT_FALSE(touch(irr::EMIE_LMOUSE_LEFT_UP, 380, 190));
  EXPECT_NEAR(readMarker(), 90, 0.7);
  EXPECT_TRUE(touch(irr::EMIE_MOUSE_MOVED, 300, 300));
  // A move counts only while the finger is held down. The point is left of the dial, whose square
  // begins at 160, but still on the panel, which begins at 100.
  EXPECT_FALSE(touch(irr::EMIE_MOUSE_MOVED, 110, 190, true)) << "beside the dial, on its panel";
  EXPECT_NEAR(readMarker(), -90, 0.7);
  // One pixel beyond the panel's right edge the event is left to others.
  EXPECT_TRUE(touch(irr::EMIE_LMOUSE_LEFT_UP, 501, 190));
  EXPECT_TRUE(touch(irr::EMIE_LMOUSE_PRESSED_DOWN, 300, 300));
  sensor.put(Heading_Data(300, 0));
  EXPECT_NEAR(readMarker(), 0, 0.7) << "30 - 90 is 300";

  // After a change of page the dial isn't on view, so a touch that worked before is ignored until
  // it is drawn again.
  dial.OnPageChange();
  EXPECT_TRUE(touch(irr::EMIE_LMOUSE_LEFT_UP, 380, 190));
}

TEST_F(CompassPictures, ASatelliteReceiverGivesTheTrackInPlaceOfTheHeading) {
  GPS_Data fix;
  // A track counts only once its flag is set; the number alone must not turn the card.
  fix.groundTrack = 120;
  sensor.put(fix);
  EXPECT_TRUE(std::isnan(readMarker())) << "no track yet";
  fix.groundTrackAvailable = true;
  sensor.put(fix);
  EXPECT_NEAR(readMarker(), -120, 0.7);
  // With a heading at hand the card follows it and no longer the track.
  sensor.put(Heading_Data(90, 0));
  EXPECT_NEAR(readMarker(), -90, 0.7);
  context.sensors.unload();
  EXPECT_TRUE(std::isnan(readMarker())) << "no sensor is chosen";
}

}  // namespace
