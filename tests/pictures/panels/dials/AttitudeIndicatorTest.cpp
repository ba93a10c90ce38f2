/*
 * Tests the attitude indicator by the colours in its picture. An attitude is given as the
 * aircraft's up and forward vectors, turned into a matrix and put into the test sensor; the next
 * drawing shows it. The bank is read from the ring and the pitch from the row where sky and earth
 * meet, and other tests just count pixels of a colour. Sky in the ring has its own shade, so the
 * two parts can be checked separately.
 */
#include "panels/dials/AttitudeIndicator.h"
#include "panels/dials/AttitudeIndicatorFactory.h"
#include "sensors/data/Attitude_Data.h"
#include "support/PanelFixture.h"

namespace {

using irr::core::recti;
using irr::core::vector2df;
using irr::video::IImage;
using irr::video::SColor;

constexpr int sky = 0x1477CC, earth = 0x6E431C, skyInTheRing = 0x0B3D6B, amber = 0xFFB000;

class AttitudeIndicatorPictures : public PanelFixture {
 protected:
  void setAttitude(const Matrix3x3::Vector& up, const Matrix3x3::Vector& forward) {
    sensor.put(Attitude_Data(Matrix3x3(up, forward)));
  }
  engine::Ref<IImage> show() { return PanelFixture::show(dial, place); }

  const recti place{100, 50, 380, 330};
  const vector2df centre{240, 190};
  AttitudeIndicator dial{&context};
};

// The direction of the sky on the dial, clockwise from above.
double skyDirection(const IImage& image, vector2df centre) {
  constexpr double ring = 100;
  return directionOf(image, centre, ring, skyInTheRing);
}

// The row in which sky and earth meet, in a column free of other marks.
double horizonRow(const IImage& image, int column) {
  int last = -1, lastRow = 0;
  for (int y = 0; y < int(image.getDimension().Height); ++y) {
    const int colour = pixel(image, column, y);
    if (colour != sky && colour != earth) continue;
    if (last != -1 && colour != last) return (lastRow + y) / 2.0;
    last = colour;
    lastRow = y;
  }
  return NAN;
}

int count(const IImage& image, int colour) {
  int found = 0;
  for (int y = 0; y < int(image.getDimension().Height); ++y)
    for (int x = 0; x < int(image.getDimension().Width); ++x) found += pixel(image, x, y) == colour;
  return found;
}

TEST_F(AttitudeIndicatorPictures, TheHorizonTurnsWithTheBankAndSlidesWithThePitch) {
  constexpr int right = 41;         // a column between scale and symbol
  constexpr double height = 178.6;  // of the pitch picture: 90 degrees
  struct Case {
    const char* name;
    // Forward and up must be perpendicular unit vectors, which is why a pitch changes both of
    // them.
    Matrix3x3::Vector up, forward;  // east, up, north
    double skyDirection, horizonRow;
  };
  // Sines and cosines of 10, 20 and 30 degrees.
  const double s10 = 0.173648, c10 = 0.984808, s20 = 0.342020, c20 = 0.939693, s30 = 0.5, c30 = 0.866025;
  // In a right bank of 30 degrees the horizon rises to the right: 41 columns from the centre it is
  // 41 * tan 30 = 23.7 rows higher. Ten degrees of pitch are 178.6 / 9 = 19.8 rows, downwards for
  // nose up. On the back the same pitch moves it the other way, so 20 degrees end at 190 - 39.7.
  for (const Case& c : {
           Case{"level", {0, 1, 0}, {0, 0, 1}, 0, 190},
           Case{"right bank of 30 degrees", {s30, c30, 0}, {0, 0, 1}, -30, 190 - right * s30 / c30},
           Case{"nose up by 10 degrees", {0, c10, -s10}, {0, s10, c10}, 0, 190 + height / 9},
           Case{"nose down by 10 degrees", {0, c10, s10}, {0, -s10, c10}, 0, 190 - height / 9},
           Case{"on the back", {0, -1, 0}, {0, 0, 1}, 180, 190},
           Case{"on the back, nose up by 20 degrees",
                {0, -c20, -s20},
                {0, s20, -c20},
                180,
                190 - height * 2 / 9},
       }) {
    SCOPED_TRACE(c.name);
    setAttitude(c.up, c.forward);
    const auto image = show();
    const double difference = skyDirection(*image, centre) - c.skyDirection;
    // The remainder brings the difference into the range from -180 to 180, so that -180 and 180
    // count as the same direction.
    EXPECT_NEAR(std::remainder(difference, 360), 0, 0.5);
    EXPECT_NEAR(horizonRow(*image, int(centre.X) + right), c.horizonRow, 1.5);
  }
}

TEST_F(AttitudeIndicatorPictures, WithoutAHorizonInViewABandSaysSo) {
  setAttitude({0, 0.5, -0.866025}, {0, 0.866025, 0.5});  // nose up by 60 degrees
  EXPECT_GT(count(*show(), amber), 100);
  setAttitude({0, 1, 0}, {0, 0, 1});
  // The level attitude proves that the amber belongs to the band and not to the dial itself.
  EXPECT_EQ(count(*show(), amber), 0);
}

TEST_F(AttitudeIndicatorPictures, BeyondTheScaleThereIsSkyOrEarthButNeverBoth) {
  for (const double degrees : {60, 85, -60, -85}) {
    const double sine = std::sin(degrees * M_PI / 180), cosine = std::cos(degrees * M_PI / 180);
    // Turns the nose by that angle without any bank; positive angles point it at the sky.
    setAttitude({0, cosine, -sine}, {0, sine, cosine});
    const auto image = show();
    EXPECT_GT(count(*image, degrees > 0 ? sky : earth), 5000) << degrees;
    // Not one pixel of the other colour may be left, as a sliver of it would look like a horizon.
    EXPECT_EQ(count(*image, degrees > 0 ? earth : sky), 0) << degrees;
  }
}

TEST_F(AttitudeIndicatorPictures, WithoutDataNothingPretendsToBeLevel) {
  // Looks for both shades, since the ring alone could still suggest an attitude.
  const auto isHorizonShown = [&] { return count(*show(), sky) > 0 || count(*show(), skyInTheRing) > 0; };
  EXPECT_FALSE(isHorizonShown()) << "the sensor gives no attitude";
  setAttitude({0, 1, 0}, {0, 0, 1});
  // An attitude in doubt is still drawn; only a failed sensor or a missing one takes the horizon
  // away.
  sensor.warning = ISensor::UNRELIABLE;
  EXPECT_TRUE(isHorizonShown()) << "a doubt is the sensor lamp's";
  sensor.warning = ISensor::WRONG;
  EXPECT_FALSE(isHorizonShown()) << "the sensor has failed";
  context.sensors.unload();
  EXPECT_FALSE(isHorizonShown()) << "no sensor is chosen";
}

TEST_F(AttitudeIndicatorPictures, AsAnOverlayItHidesWhatLiesBelow) {
  // The dial takes a square of the full height, 280 pixels, in the middle of the 400 offered: from
  // 160 to 440.
  const recti wide(100, 50, 500, 330), square(160, 50, 440, 330);
  const SColor background(0xFF102030), outline(0xFFE0E0E0);
  dial.setStyle(background, &outline);
  const auto overlay = PanelFixture::show(dial, wide);
  EXPECT_EQ(paintedArea(*overlay, page), square);
  // The first point lies on the left edge, where the outline runs, the second in a corner outside
  // the round dial. Without an outline both have the background's colour.
  EXPECT_TRUE(shows(*overlay, {{160, 200, 0xE0E0E0}, {165, 55, 0x102030}}));
  dial.setStyle(background, nullptr);
  EXPECT_TRUE(shows(*PanelFixture::show(dial, wide), {{160, 200, 0x102030}, {165, 55, 0x102030}}));
}

TEST_F(AttitudeIndicatorPictures, ItsPreviewIsASquareInTheMiddle) {
  AttitudeIndicatorFactory factory(&context);
  const auto image = drawFrame(context.device.get(), SColor(0xFF000000 | page), [&] {
    factory.renderPreview({100, 50, 500, 330});
  });
  const recti painted = paintedArea(*image, page);
  EXPECT_EQ(painted.getCenter().X, 300);
  EXPECT_GE(painted.UpperLeftCorner.X, 160);
  // The sky is there although the sensor has no attitude in this test, so a preview doesn't depend
  // on data.
  EXPECT_GT(count(*image, sky), 1000);
}

}  // namespace
