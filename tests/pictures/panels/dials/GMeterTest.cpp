/*
 * Reads the needle's direction from the G meter's picture for several loads. The record in the
 * sensor is changed through a reference, so each drawing takes the new value.
 */
#include "panels/dials/GMeter.h"
#include "sensors/data/Acceleration_Data.h"
#include "support/PanelFixture.h"

namespace {

using GMeterPictures = PanelFixture;

TEST_F(GMeterPictures, TheNeedleShowsTheLoad) {
  GMeter dial(&context);
  const irr::core::vector2df centre(266.5f, 216.5f);
  constexpr double besideTheNumber = 62;
  const auto needleDirection = [&] {
    return directionOf(*show(dial, {100, 50, 433, 383}), centre, besideTheNumber, 0xFFFFFF);
  };
  EXPECT_TRUE(std::isnan(needleDirection())) << "without data";
  auto& data = sensor.put(Acceleration_Data(0, 0, 0));
  // Up to 3.8 the needle moves 27 degrees for each g from -90, so 1 g gives -63. At 10 g that rule
  // would give 180, but the needle has to stay at 87.76.
  for (const auto& [load, direction] :
       {std::pair{0.0, -90.0}, {1.0, -63.0}, {3.8, 12.6}, {-1.5, -130.5}, {10.0, 87.76}}) {
    data.y = -9.81 * load;
    EXPECT_NEAR(needleDirection(), direction, 1) << load;
  }
}

}  // namespace
