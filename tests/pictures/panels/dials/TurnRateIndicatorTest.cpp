/*
 * Checks the two parts of the turn rate indicator: the aircraft symbol that banks with the rate of
 * turn, and the ball that follows the acceleration. Both are white, so the bank is read on a small
 * circle around the centre and the ball in a rectangle at the slot's end.
 */
#include "panels/dials/TurnRateIndicator.h"
#include "sensors/data/Acceleration_Data.h"
#include "sensors/data/TurnRate_Data.h"
#include "support/PanelFixture.h"

namespace {

constexpr int white = 0xFFFFFF;

class TurnRateIndicatorPictures : public PanelFixture {
 protected:
  engine::Ref<irr::video::IImage> show() { return PanelFixture::show(dial, {100, 50, 433, 383}); }

  TurnRateIndicator dial{&context, true};
};

TEST_F(TurnRateIndicatorPictures, TheAircraftBanksWithTheRateOfTurn) {
  // The wings cancel out, the fin remains.
  constexpr double fin = 32;
  const auto bank = [&] { return directionOf(*show(), {266.5f, 216.5f}, fin, white); };
  EXPECT_TRUE(std::isnan(bank())) << "without data";
  auto& data = sensor.put(TurnRate_Data(0, 0));
  // A rate of 3 banks the symbol by 20 degrees, but twice the rate by 35.56 and not by 40.
  for (const auto& [turnRate, expected] : {std::pair{0.0, 0.0}, {3.0, 20.0}, {-3.0, -20.0}, {6.0, 35.56}}) {
    data.turnRate = turnRate;
    EXPECT_NEAR(bank(), expected, 1.5) << turnRate;
  }
}

TEST_F(TurnRateIndicatorPictures, TheBallRollsToTheSide) {
  const irr::core::recti rightEndOfTheSlot(295, 280, 385, 303);
  const auto getBall = [&] { return middleOf(*show(), rightEndOfTheSlot, white).X; };
  sensor.put(TurnRate_Data(0, 0));
  auto& data = sensor.put(Acceleration_Data(0, -9.81, 0));
  // The ball then rests in the middle, at 266.5, and so outside the rectangle that starts at 295.
  EXPECT_TRUE(std::isnan(getBall())) << "flying straight";
  data = {9.81, 0, 0};
  EXPECT_NEAR(getBall(), 266.5 + 92.1, 1) << "on the side";
  data = {3, -4, 0};
  // The sideways share is 3 / 5 = 0.6, but the ball is already 72.3 of its greatest 92.1 pixels
  // away, so its path isn't proportional to that share.
  EXPECT_NEAR(getBall(), 266.5 + 72.3, 1);
}

}  // namespace
