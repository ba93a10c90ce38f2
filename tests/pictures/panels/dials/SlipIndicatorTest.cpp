#include "panels/dials/SlipIndicator.h"
#include "sensors/data/Acceleration_Data.h"
#include "sensors/data/TurnRate_Data.h"
#include "support/PanelFixture.h"

namespace {

TEST_F(PanelFixture, SlipIndicator) {
  SlipIndicator dial(&context, {true, 0xFFFFFFFF, 0x40808080});
  const auto look = [&] { show(dial, {100, 50, 500, 150}); };
  look();
  auto& turn = sensor.put(TurnRate_Data(3, 0));
  auto& a = sensor.put(Acceleration_Data(0, -9.81, 0));
  look();
  turn.turnRate = -1.5;
  a.x = 2;
  look();
}

}  // namespace
