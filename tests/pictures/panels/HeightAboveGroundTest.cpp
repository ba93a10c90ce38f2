/*
 * Flies over practice terrain at 609.6 m, which is 2000 ft, and compares the readout's text with
 * the height left above the ground.
 */
#include "panels/readouts/ReadoutType.h"
#include "support/View3DApp.h"
#include "terrain/TerrainManager.h"

TEST(HeightAboveGround, FollowsTheValleyAndIsNotKnownOverTheSea) {
  View3DApp app;
  const ReadoutType& readout = *std::ranges::find(getReadoutTypes(), "ALTITUDE_AGL", &ReadoutType::name);
  app.fly(View3DApp::at(17.4, 15), 609.6);
  EXPECT_FALSE(readout.value(app));
  app.addPracticeTerrain();
  const auto reads = [&](double eastKm, double northKm, std::optional<std::wstring> feet) {
    app.fly(View3DApp::at(eastKm, northKm), 609.6);
    // The terrain is updated until the readout gives the expected text: 1830 stands for ground
    // about 170 ft high.
    return updateTerrainUntil(*app.getTerrainManager(), [&] { return readout.value(app) == feet; });
  };
  EXPECT_TRUE(reads(17.4, 15, L"1830"));
  EXPECT_TRUE(reads(22, 5, std::nullopt));
  EXPECT_TRUE(reads(7.5, 21.8, L"1340"));
  app.sensor.records.erase(ISensorData::POSITION);
  EXPECT_FALSE(readout.value(app));
}
