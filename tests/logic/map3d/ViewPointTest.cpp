/*
 * Checks the camera of the three-dimensional view and the gestures that move it. ViewGestures
 * changes the ViewPoint it was given by touches and mouse events, and getCamera turns that view
 * and a FlightSnapshot into a Camera. The views form a row from a narrow field of view, by the
 * widest one from the cockpit, to two distances behind the aircraft; buttons and pinches move
 * along it. The last tests keep the eye above the ground.
 */
#include <gtest/gtest.h>

#include "map3d/FlightSnapshot.h"
#include "map3d/controls/ViewGestures.h"

namespace {

class ViewPointTest : public testing::Test {
 protected:
  void touch(irr::u32 finger, int x, irr::ETOUCH_INPUT_EVENT what) {
    gestures.processTouch({finger, x, 100, what}, panel);
  }
  // The first finger rests at x = 100, so the second one's distance from it is the argument.
  void spreadTo(int distance) { touch(1, 100 + distance, irr::ETIE_MOVED); }
  void pinchFrom(int distance) {
    touch(0, 100, irr::ETIE_PRESSED_DOWN);
    touch(1, 100 + distance, irr::ETIE_PRESSED_DOWN);
  }
  void mouse(irr::EMOUSE_INPUT_EVENT what, int x, int y) {
    irr::SEvent::SMouseInput input{};
    input.Event = what;
    input.X = x;
    input.Y = y;
    gestures.processMouse(input, panel);
  }
  void tap(int x, int y) {
    mouse(irr::EMIE_LMOUSE_PRESSED_DOWN, x, y);
    // The finger slips by 3 pixels, as a real one does, and this must still be a tap.
    mouse(irr::EMIE_LMOUSE_LEFT_UP, x + 3, y);
  }

  const irr::core::recti panel{0, 0, 900, 400};
  ViewPoint view;
  ViewGestures gestures{view};
};

TEST_F(ViewPointTest, TheButtonsStepThroughTheRowOfViews) {
  view.zoomOut();
  view.zoomOut();
  EXPECT_EQ(view.getChaseDistanceMetres(), 60);
  view.zoomIn();
  EXPECT_TRUE(view.isChasing());
  // Zooming in from the near chase view leads back to 70 degrees in the cockpit. The second 10
  // shows that the row ends there.
  for (const double degrees : {70, 60, 50, 40, 30, 20, 10, 10}) {
    view.zoomIn();
    EXPECT_FALSE(view.isChasing());
    EXPECT_EQ(view.getFieldOfViewDegrees(), degrees);
  }
  for (int i = 0; i < 6; ++i) view.zoomOut();
  EXPECT_EQ(view.getMode(), ViewPoint::EYE);
  EXPECT_EQ(view.getFieldOfViewDegrees(), 70);
}

TEST_F(ViewPointTest, APinchZoomsAndLeavesTheCockpitWithoutFlickering) {
  pinchFrom(100);
  // 1.49 times the first distance is not yet a step, 1.6 times is.
  spreadTo(149);
  EXPECT_EQ(view.getFieldOfViewDegrees(), 70);
  spreadTo(160);
  // The same distance again must not count as a second step; the next one comes when the fingers
  // spread on to 320.
  spreadTo(160);
  EXPECT_EQ(view.getFieldOfViewDegrees(), 60);
  spreadTo(320);
  EXPECT_EQ(view.getFieldOfViewDegrees(), 50);
  spreadTo(120);
  EXPECT_EQ(view.getMode(), ViewPoint::EYE);
  spreadTo(40);
  spreadTo(20);
  EXPECT_EQ(view.getChaseDistanceMetres(), 60);

  touch(1, 0, irr::ETIE_LEFT_UP);
  // The pinch lasts until both fingers are up.
  EXPECT_TRUE(gestures.isPinching());
  touch(0, 0, irr::ETIE_LEFT_UP);
  EXPECT_FALSE(gestures.isPinching());
  // Both fingers start at the same point, so there is no distance to divide by, and the view has
  // to stay as it is.
  pinchFrom(0);
  spreadTo(50);
  EXPECT_EQ(view.getChaseDistanceMetres(), 60);
  touch(1, 0, irr::ETIE_LEFT_UP);
  pinchFrom(850);  // the second finger is on another panel
  spreadTo(10);
  EXPECT_EQ(view.getChaseDistanceMetres(), 60);
}

TEST_F(ViewPointTest, DragsAndLaterTapsMoveTheChasingCamera) {
  view.zoomOut();
  tap(247, 200);
  // The first tap only begins; the next one turns the camera by 10 degrees.
  EXPECT_EQ(view.orbit.yaw, 0);
  tap(247, 200);
  EXPECT_EQ(view.orbit.yaw, 10);

  mouse(irr::EMIE_LMOUSE_PRESSED_DOWN, 400, 0);
  mouse(irr::EMIE_MOUSE_MOVED, 200, 600);
  FlightSnapshot flight;
  flight.altitudeMetres = 1000;
  flight.heading = 90;
  const irr::core::vector3df eye = view.getCamera(flight, panel.getSize()).getPosition();
  // The eye is 40 m away, 20 above and 34.64 behind, which is 30 degrees up. Heading 90 points
  // along X, so behind is negative X.
  EXPECT_TRUE(eye.equals({-34.64f, 1020, 0}, 0.01f));
  mouse(irr::EMIE_LMOUSE_LEFT_UP, 200, 600);
  EXPECT_EQ(view.getCamera(flight, panel.getSize()).getPosition(), eye);
}

TEST(EyeHeight, IsAboveTheGroundEvenIfTheAltitudeIsNot) {
  FlightSnapshot flight;
  flight.groundElevationMetres = 100;
  // The eye keeps 2 m above the ground at 100: an altitude of 92 or -900 gives 102, and 150 stays.
  for (const auto& [altitude, eye] : {std::pair{150, 150}, {92, 102}, {-900, 102}}) {
    flight.altitudeMetres = altitude;
    EXPECT_EQ(getEyeHeight(flight), eye);
  }
}

TEST(EyeHeight, IsAboveTheGroundBehindTheAircraftToo) {
  FlightSnapshot flight;
  flight.altitudeMetres = flight.groundElevationMetres = 100;
  flight.heading = 0;
  ViewPoint view;
  view.zoomOut();
  view.orbit.pitch = -30;  // from below
  const Camera camera = view.getCamera(flight, {800, 400});
  // 30 degrees below at 40 m would put the camera at 80, under the ground.
  EXPECT_NEAR(camera.getPosition().Y, 102, 0.01);
  // The point it looks at is raised to 102 as well, so it stays in the middle of a panel 400 high.
  EXPECT_NEAR(camera.project({0, 102, 0}).value().Y, 200, 0.1);
}

}  // namespace
