#include <gtest/gtest.h>

#include "gui/EngineHelpers.h"
#include "procedures/corridor/Gates.h"
#include "support/Devices.h"
#include "support/Paths.h"
#include "support/PlannedFlight.h"
#include "support/Program.h"

namespace {

ChartPosition north(double metres) { return offsetBy({}, 0, metres); }

std::vector<int> getMetresNorth(const std::vector<Gate>& gates) {
  std::vector<int> metres;
  for (const Gate& gate : gates) metres.push_back(int(std::lround(gate.position.Z / 10) * 10));
  return metres;
}

TEST(Gates, LeadAwayFromTheAircraftBothWaysUpToTheirLimits) {
  const CourseList course = {
      {north(-1500), 0, 0, true}, {north(0)}, {north(0)}, {north(4500)}, {north(6000)}};
  const Gates gates = placeGates(course, north(2500), 0, {1000, 100, 50});
  EXPECT_EQ(getMetresNorth(gates.ahead), (std::vector{500, 1500, 2000, 3000, 3500}));
  EXPECT_EQ(getMetresNorth(gates.behind), (std::vector{-500, -1500, -2500, -2500, -3500}));
  EXPECT_TRUE(gates.behind.back().highlight);
  EXPECT_FALSE(gates.behind.front().highlight);

  const Gates few = placeGates(course, north(2500), 0, {1000, 3, 2});
  EXPECT_EQ(few.ahead.size() + few.behind.size(), 5);
  EXPECT_EQ(getMetresNorth(placeGates(course, north(7000), 0, {1000, 100, 50}).ahead), std::vector{-1000});
  EXPECT_TRUE(placeGates({{north(0)}, {north(0)}}, {}, 0, {1000, 100, 50}).ahead.empty());
}

TEST(Gates, TurnTheShortWayThroughNorth) {
  const Gates gates = placeGates({{north(0), 0, 350}, {north(2000), 0, 10}}, north(1), 0, {500, 100, 50});
  EXPECT_NEAR(gates.ahead[0].direction, 355, 0.1);
  EXPECT_NEAR(gates.ahead[2].direction, 5, 0.1);
}

class Corridor : public testing::Test, public PlannedFlight {
 protected:
  Corridor() {
    addDirectTo(offsetBy({}, 60000, 0));
    layOut();
  }
  const CorridorMesh* getMesh() { return plan.getCorridor().getActiveMesh(*plan.getCurrentProcedure()); }
  bool updateUntil(const std::function<bool()>& isTrue) {
    return waitUntil([&] {
      update();
      return isTrue();
    });
  }
  void giveModel() {
    plan.getCorridor().setGateModel(
        loadMesh(device->getSceneManager(), (buildFolder() + "media/rect.b3d").c_str()));
  }

  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
};

TEST_F(Corridor, NeedsItsModelAndFollowsTheAircraft) {
  plan.getCorridor().setGateModel(nullptr);
  for (int i = 0; i < 20; ++i) update();
  EXPECT_FALSE(getMesh());
  giveModel();
  ASSERT_TRUE(updateUntil([&] { return getMesh() != nullptr; }));
  // The last gate stands across the course, which leads east there.
  const irr::core::vector3df corner = getMesh()->ahead.vertices.at(getMesh()->ahead.vertices.size() - 32).Pos;
  EXPECT_TRUE(corner.equals({60000, 1016.5, 16.5}, 2));

  aircraft.position = offsetBy({}, 19000, 0);
  for (int i = 0; i < 20; ++i) update();
  EXPECT_EQ(getMesh()->order.position.longitude, 0);
  aircraft.position = offsetBy({}, 21000, 0);
  EXPECT_TRUE(updateUntil([&] { return getMesh()->order.position.longitude > 0; }));
}

TEST_F(Corridor, RisesWithTheLegAndIsNotBuiltAnew) {
  giveModel();
  ASSERT_TRUE(updateUntil([&] { return getMesh() != nullptr; }));
  aircraft.altitude = 1500;
  update();
  ASSERT_TRUE(getMesh());
  EXPECT_EQ(getMesh()->order.altitudeMetres, 1000);
  EXPECT_NEAR(CourseCorridor::getRise(*getMesh(), *plan.getCurrentProcedure()), 500, 0.1);
}

TEST_F(Corridor, NeverShowsAnEarlierCourse) {
  giveModel();
  ASSERT_TRUE(updateUntil([&] { return getMesh() != nullptr; }));
  for (const double metres : {1000, 2000, 3000}) {
    plan.getCurrentProcedure()->dragTo(offsetBy({}, 9000, metres));
    plan.calculateCourseList(false);
    EXPECT_FALSE(getMesh());
    update();
  }
  ASSERT_TRUE(updateUntil([&] { return getMesh() != nullptr; }));
  EXPECT_NEAR(getMesh()->ahead.vertices.back().Pos.Z, 3000, 20);
}

}  // namespace
