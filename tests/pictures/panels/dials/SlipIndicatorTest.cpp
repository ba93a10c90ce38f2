/*
 * Measures how far the ball and the turn marker stand from the middle of the slip indicator's
 * strip. Both are white, so each is looked for in a band of four rows of its own. The remaining
 * tests check that the strip keeps within its area and uses the colour it is given.
 */
#include "panels/dials/SlipIndicatorFactory.h"
#include "sensors/data/Acceleration_Data.h"
#include "sensors/data/TurnRate_Data.h"
#include "support/PanelFixture.h"

namespace {

using irr::core::recti;

// The panel has the size for which the strip's pictures were drawn.
class SlipIndicatorPictures : public PanelFixture {
 protected:
  engine::Ref<irr::video::IImage> show() { return PanelFixture::show(dial, panel); }
  // How far right of the middle that colour is, in a few rows where nothing else has it.
  double getPlace(int row, int colour) {
    const recti rows(panel.UpperLeftCorner.X, 50 + row, panel.LowerRightCorner.X, 50 + row + 4);
    return middleOf(*show(), rows, colour).X - panel.getCenter().X;
  }
  double getBall() { return getPlace(24, 0xFFFFFF); }
  double getMarker() { return getPlace(100, 0xFFFFFF); }

  const recti panel{20, 50, 767, 192};
  SlipIndicator dial{&context, {true, 0xFFFFFFFF, 0x40808080}};
};

TEST_F(SlipIndicatorPictures, TheBallRollsToTheSide) {
  EXPECT_TRUE(std::isnan(getBall())) << "without data";
  auto& data = sensor.put(Acceleration_Data(0, -9.81, 0));
  EXPECT_NEAR(getBall(), 0, 1);
  data = {-3, -4, 0};
  // The sideways share of the acceleration is 3 of a total of 5, as 3, 4 and 5 form a right
  // triangle. The ball goes 0.6 of half the width, which is 0.3 * 747 = 224 pixels to the left.
  EXPECT_NEAR(getBall(), -0.3 * 747, 1);
}

TEST_F(SlipIndicatorPictures, TheMarkerShowsTheRateOfTurn) {
  EXPECT_TRUE(std::isnan(getMarker())) << "without data";
  auto& data = sensor.put(TurnRate_Data(0, 0));
  // Each degree per second moves the marker by 28 pixels: 3 gives 84. At 10 that would be 280, but
  // 254 is expected, as large rates are held back.
  for (const auto& [turnRate, place] : {std::pair{0, 0}, {3, 84}, {-6, -168}, {10, 254}}) {
    data.turnRate = turnRate;
    EXPECT_NEAR(getMarker(), place, 1) << turnRate;
  }
  data.turnRate = 700;
  // Even for an extreme rate the painted area must be the panel and nothing beyond it.
  EXPECT_EQ(paintedArea(*show(), page), panel) << "the number leaves the panel";
}

TEST_F(SlipIndicatorPictures, ThePilotsColourFillsIt) {
  SlipIndicator green(&context, {true, 0xFFFFFFFF, 0xFF004000});
  EXPECT_TRUE(shows(*PanelFixture::show(green, panel), {{100, 170, 0x004000}, {700, 130, 0x004000}}));
}

TEST_F(SlipIndicatorPictures, ItsPreviewKeepsItsShape) {
  SlipIndicatorFactory factory(&context);
  const auto image = drawFrame(context.device.get(), irr::video::SColor(0xFF000000 | page), [&] {
    factory.renderPreview({100, 50, 465, 350});
  });
  // The strip takes the full width offered but only 100 of the 300 rows, centred in them.
  EXPECT_EQ(paintedArea(*image, page), recti(100, 150, 465, 250));
}

}  // namespace
