/*
 * Reads the altimeter's needles back from its picture. The white pixels on a circle around the
 * centre give one direction for each needle that crosses it, and two circles of different radius
 * tell the needles apart by their length. Altitudes go in through the test sensor in metres,
 * whatever unit the dial shows.
 */
#include "panels/dials/Altimeter.h"
#include "sensors/data/Altitude_Data.h"
#include "support/PanelFixture.h"

namespace {

using Directions = std::vector<double>;

class AltimeterPictures : public PanelFixture {
 protected:
  static constexpr double unit = 480. / 610;  // on the dial's drawings

  engine::Ref<irr::video::IImage> show() { return PanelFixture::show(dial, {100, 0, 580, 480}); }
  Directions read(double radius) { return whiteDirections(*show(), {340, 240}, radius * unit); }

  // Circles without marks: one inside the figures that all needles cross, and one between figures and scale,
  // which the thousands don't reach.
  static constexpr double inner = 108, outer = 185;
  Altimeter dial{&context};
};

// The sizes are compared by an ASSERT, which leaves this function before the loop could read past
// the shorter list. The caller carries on.
void expectNear(const Directions& seen, const Directions& expected) {
  ASSERT_EQ(seen.size(), expected.size());
  for (std::size_t i = 0; i < seen.size(); ++i) EXPECT_NEAR(seen[i], expected[i], 0.7);
}

TEST_F(AltimeterPictures, EachNeedleTurnsOnceInItsUnit) {
  // The needles turn once in 1000, 10000 and 100000 units. For 12345 ft that is 345 * 0.36 =
  // 124.2, 2345 * 0.036 = 84.42 and 12345 * 0.0036 = 44.44 degrees. Below zero they run backwards:
  // -1300 leaves 700 of a thousand, which is 252 degrees.
  struct Case {
    const char* unit;
    double metres;
    double hundreds, thousands, tenThousands;
  };
  for (const Case& c : {Case{"ft", 1066.8, 180, 126, 12.6},         // 3500 ft
                        Case{"ft", 3762.756, 124.2, 84.42, 44.44},  // 12345 ft
                        Case{"ft", -396.24, 252, 313.2, 355.32},    // -1300 ft
                        Case{"m", 2710, 255.6, 97.56, 9.756}}) {
    SCOPED_TRACE(std::string(c.unit) + " " + std::to_string(c.metres));
    chooseUnit("ALTITUDE", c.unit);
    sensor.put(Altitude_Data(c.metres, 0));
    Directions two{c.hundreds, c.tenThousands}, three{c.hundreds, c.thousands, c.tenThousands};
    // The directions are read in ascending order, while the needles' order depends on the
    // altitude.
    std::ranges::sort(two);
    std::ranges::sort(three);
    expectNear(read(outer), two);
    expectNear(read(inner), three);
  }
}

TEST_F(AltimeterPictures, WithoutAnAltitudeThereAreNoNeedles) {
  expectNear(read(outer), {});
  sensor.put(Altitude_Data(0, 0));
  // At zero both needles that reach this circle lie on each other and count as one direction.
  expectNear(read(outer), {0});
  context.sensors.unload();
  expectNear(read(outer), {});
}

}  // namespace
