/*
 * Drives a TerrainManager over two small tiles and checks what its worker thread delivers: images
 * of encoded heights, height profiles, the elevation under the aircraft, and the near and the wide
 * mesh. Requests and results pass between the test and the worker while the test runs
 * updateTerrainUntil. The ground is mostly a plane, so the expected values can be worked out by
 * hand. Mesh tests fly to a place, wait until the worker has settled, and then look at the active
 * meshes.
 */
#include <gtest/gtest.h>

#include "core/math/Geodesy.h"
#include "support/Devices.h"
#include "support/Terrain.h"
#include "terrain/TerrainManager.h"
#include "terrain/meshes/NearMesh.h"
#include "terrain/tree/TerrainNode.h"

namespace {

using irr::video::IImage;

// Records the answers in the order they arrive; heights holds the lowest, mean and highest as X, Y
// and Z. onImage runs last, when the answer is already noted, so it may start new requests.
struct Receiver : ITerrainImageReceiver, IHeightProfileReceiver {
  void OnTerrainImageResult(const ChartPosition& northWest, const ChartPosition&, IImage*, bool undefined,
                            float low, float mean, float high) override {
    answeredWests.push_back(northWest.longitude);
    allUndefined = undefined;
    heights = {low, mean, high};
    if (onImage) onImage();
  }
  void OnHeightProfileResult(HeightProfile answered) override { profiles.push_back(answered); }

  std::vector<double> answeredWests;
  bool allUndefined = false;
  irr::core::vector3df heights;
  std::function<void()> onImage;
  std::vector<HeightProfile> profiles;
};

// Two tiles side by side at longitude 0, north of the equator: a plane that is 2000 m high there, and rises
// 1 m a sample to the east and 2 m to the north.
class TerrainManagerTest : public testing::Test, public TestTerrainHost {
 protected:
  TerrainManagerTest() {
    // The plane has no step at longitude 0: column 1200 of the western tile is 800 + 1200 = 2000,
    // like column 0 of this one.
    writeTerrainTile(folder, 55428, [](int row, int column) { return 2000 + column + 2 * (1200 - row); });
    writeTerrainTile(folder, 77175, [](int row, int column) { return 800 + column + 2 * (1200 - row); });
  }
  // remainder folds 359.5 to -0.5, so the western tile continues the plane: at latitude 0.5 it
  // gives 2000 - 600 + 1200 = 2600.
  static double planeAt(const ChartPosition& at) {
    return 2000 + 1200 * std::remainder(at.longitude, 360) + 2400 * at.latitude;
  }
  engine::Ref<IImage> createImage(irr::u32 side,
                                  irr::video::ECOLOR_FORMAT format = irr::video::ECF_A8R8G8B8) {
    return engine::adopt(device->getVideoDriver()->createImage(format, {side, side}));
  }
  // Covers 0.1 degrees each way, which is 120 samples, so an image of 121 pixels a side has one
  // pixel for each sample.
  void request(Receiver& caller, double west, IImage* image) {
    terrain.requestTerrainImage(&caller, {west, 0.6}, {west + 0.1, 0.5}, image);
  }
  bool waitForImages(std::size_t count) {
    return updateTerrainUntil(terrain, [&] { return receiver.answeredWests.size() == count; });
  }
  // Runs until the worker has carried out all requests, and the results are delivered.
  void settle() {
    // A new profile replaces an older one of the same receiver, so this request needs a receiver
    // of its own.
    Receiver last;
    terrain.requestHeightProfile(&last, {});
    ASSERT_TRUE(updateTerrainUntil(terrain, [&] { return !last.profiles.empty(); }));
  }
  void OnTerrainMeshDelete() override { news += "-"; }
  void OnTerrainMeshExchanged() override { news += "near "; }
  void OnWideTerrainMeshExchanged() override { news += "wide "; }
  // Clears the news before it waits, so the result tells only what this move caused. An empty
  // string means that the old meshes stayed.
  std::string flyTo(ChartPosition place, double metres) {
    position = place;
    altitudeMetres = metres;
    news.clear();
    settle();
    return news;
  }

  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  TempFolder folder;
  Receiver receiver;
  std::string news;
  // Declared last and so destroyed first, while the folder and the members that its callbacks use
  // still exist. It starts on an empty folder, as the tiles are written in the constructor's body.
  TerrainManager terrain{*this, folder.path(), false};
};

// A pixel has the normal's lean to the east and to the north in its two upper bytes, 128 being
// none, and the height plus 12000 in the lower two.
TEST_F(TerrainManagerTest, AnImageAcrossLongitude0HoldsHeightsAndNormals) {
  const auto image = createImage(121);
  request(receiver, 359.95, image.get());
  ASSERT_TRUE(waitForImages(1));
  EXPECT_FALSE(receiver.allUndefined);
  // The lowest is the south-west corner, 2000 - 60 + 1200, the highest the north-east one, 2000 +
  // 60 + 1440, and the mean is the height in the middle.
  EXPECT_EQ(receiver.heights, irr::core::vector3df(3140, 3320, 3500));
  // The normal of slopes of 1 and 2 in 92.66 leans west by 0.0108 and south by 0.0216.
  for (const auto& [x, y, metres] :
       {std::array{0, 0, 3380}, {60, 60, 3320}, {61, 60, 3321}, {120, 120, 3260}})
    EXPECT_EQ(image->getPixel(x, y).color, 126u << 24 | 125 << 16 | (12000 + metres)) << x;

  request(receiver, 40, image.get());
  ASSERT_TRUE(waitForImages(2));
  EXPECT_TRUE(receiver.allUndefined);
  // An upright normal and height 0 with the mark for unknown ground: 0xAEE0 is 0x8000 + 12000.
  EXPECT_EQ(image->getPixel(7, 7).color, 0x8080AEE0);
}

TEST_F(TerrainManagerTest, AnImagesUnknownGroundIsMarkedAndCountsForNoHeight) {
  const auto image = createImage(121);
  request(receiver, 0.95, image.get());
  ASSERT_TRUE(waitForImages(1));
  EXPECT_FALSE(receiver.allUndefined);
  // Only the half up to longitude 1 is known. Its lowest corner is 2000 + 1140 + 1200, and its
  // mean lies at longitude 0.975: 2000 + 1170 + 1320.
  EXPECT_EQ(receiver.heights.X, 4340);
  EXPECT_NEAR(receiver.heights.Y, 4490, 1);
  // Pixel 59 is the last one before the tile's edge, 2000 + 1199 + 1320, and pixel 61 the first
  // one past it.
  EXPECT_EQ(image->getPixel(59, 60).color & 0xFFFF, 12000 + 4519);
  EXPECT_EQ(image->getPixel(61, 60).color & 0xFFFF, 0x8000 + 12000);
}

TEST_F(TerrainManagerTest, AnImageThatCantBeFilledIsAnsweredUntouched) {
  // One image is a single pixel, the other has only 16 bits for each. Neither is filled, but the
  // caller still gets his answer and doesn't wait for ever.
  for (const auto& image : {createImage(1), createImage(8, irr::video::ECF_R5G6B5)}) {
    image->fill(0xFF000000);
    request(receiver, 0, image.get());
    ASSERT_TRUE(waitForImages(receiver.answeredWests.size() + 1));
    EXPECT_TRUE(receiver.allUndefined);
    EXPECT_EQ(image->getPixel(0, 0).color, 0xFF000000);
  }
}

TEST_F(TerrainManagerTest, ACallerHasOneImageWithTheWorkerAndHisNewestBehindIt) {
  // Nothing is answered during the pause, which fixes the order: 2 replaces 1 before the first
  // update hands it over, and 4 replaces 3 behind it.
  terrain.pauseThread(true);
  for (const double west : {1, 2}) request(receiver, west, createImage(4).get());
  updateTerrainUntil(terrain, [] { return true; });
  for (const double west : {3, 4}) request(receiver, west, createImage(4).get());
  updateTerrainUntil(terrain, [] { return true; });
  EXPECT_TRUE(terrain.isThreadPaused());
  EXPECT_TRUE(receiver.answeredWests.empty());
  terrain.pauseThread(false);
  ASSERT_TRUE(waitForImages(2));
  EXPECT_EQ(receiver.answeredWests, (std::vector<double>{2, 4}));
}

TEST_F(TerrainManagerTest, AReceiverMayAskAndCancelFromInsideItsAnswer) {
  auto other = std::make_unique<Receiver>();
  receiver.onImage = [&] {
    // The request at the end causes a second answer, which finds other gone and must stop here.
    if (!other) return;
    // Both cancellations have to come before the reset, or the manager would be left with pointers
    // to a destroyed receiver.
    terrain.cancelTerrainImages(other.get());
    terrain.cancelHeightProfiles(other.get());
    EXPECT_TRUE(other->answeredWests.empty());
    other.reset();
    request(receiver, 2, createImage(4).get());
  };
  request(receiver, 1, createImage(4).get());
  request(*other, 1, createImage(4).get());
  terrain.requestHeightProfile(other.get(), {});
  EXPECT_TRUE(waitForImages(2));
}

TEST_F(TerrainManagerTest, OnlyTheNewestProfileIsAnswered) {
  HeightProfile profile;
  profile.sampleArea = 0.001;
  terrain.pauseThread(true);
  // This one is handed over during the pause, so it is already with the worker when the second one
  // replaces it.
  terrain.requestHeightProfile(&receiver, profile);
  updateTerrainUntil(terrain, [] { return true; });
  profile.positions = {{-0.5, 0.5}, {0.5, 0.5}, {1.5, 0.5}};
  terrain.requestHeightProfile(&receiver, profile);
  terrain.pauseThread(false);
  settle();
  ASSERT_EQ(receiver.profiles.size(), 1);
  // There is no data at 1.5 east: that place gets 0, which also counts as the lowest.
  EXPECT_EQ(receiver.profiles[0].heights, (std::vector<float>{2600, 3800, 0}));
  EXPECT_EQ(receiver.profiles[0].lowest, 0);
  EXPECT_EQ(receiver.profiles[0].highest, 3800);
}

TEST_F(TerrainManagerTest, TheElevationIsKnownOnlyWithAPositionOverData) {
  const auto waitFor = [&](std::optional<float> metres) {
    return updateTerrainUntil(terrain, [&] { return terrain.getCurrentElevation() == metres; });
  };
  position = {0.5, 0.5};
  EXPECT_TRUE(waitFor(3800));
  position = {5, 5};
  EXPECT_TRUE(waitFor({}));
  position = {-0.5, 0.5};
  EXPECT_TRUE(waitFor(2600));
  // A paused worker can't follow the aircraft, so the last elevation is withdrawn and not shown
  // any longer.
  terrain.pauseThread(true);
  EXPECT_TRUE(waitFor({}));
  terrain.pauseThread(false);
  EXPECT_TRUE(waitFor(2600));
  position.reset();
  updateTerrainUntil(terrain, [] { return true; });
  EXPECT_FALSE(terrain.getCurrentElevation());
}

TEST_F(TerrainManagerTest, FarNorthAMissingTileIsNotTakenForTheSeaOfACoarserLevel) {
  writeTerrainTile(folder, findFittingNode({}, {10, 66}, {11, 65})->getId(), [](int, int) { return 700; });
  writeFile(folder / "dirty.ini", "dirty = 1\n");
  terrain.rebuildLevelsIfDirty(true);
  flyTo({10.5, 65.5}, 2000);
  EXPECT_EQ(terrain.getCurrentElevation(), 700);
  flyTo({11.5, 65.5}, 2000);
  EXPECT_FALSE(terrain.getCurrentElevation());
}

TEST_F(TerrainManagerTest, AMeshLeavesOutUnknownGroundAndNothingElse) {
  writeFile(folder / "dirty.ini", "dirty = 1\n");
  terrain.rebuildLevelsIfDirty(true);
  const TerrainMesh &near = terrain.getActiveMesh(), &wide = terrain.getActiveWideMesh();
  // Goes by the indices, since a vertex that no triangle uses is not drawn.
  const auto getEasternmost = [](const TerrainMesh& mesh) {
    float metres = -1e9f;
    for (irr::u32 i = 0; i < mesh.buffer->getIndexCount(); ++i)
      metres = std::max(metres, mesh.buffer->Vertices[mesh.buffer->Indices[i]].Pos.X);
    return metres;
  };
  flyTo({0.95, 0.5}, 6000);  // 5.6 km before the end of the tile
  EXPECT_TRUE(near.hasGaps && wide.hasGaps);
  EXPECT_NEAR(getEasternmost(near), 5400, 200);
  EXPECT_NEAR(getEasternmost(wide), 5400, 200);
  flyTo({0.9, 0.5}, 6000);
  EXPECT_FALSE(near.hasGaps);
  // From 0.9 the tile goes on for 11.1 km, more than the 10 km that the near mesh reaches, so each
  // of its 127 x 127 squares has two triangles.
  EXPECT_EQ(near.buffer->getIndexCount(), 6 * 127 * 127);
}

TEST_F(TerrainManagerTest, ATileThatIsDamagedAfterItsLevelsIsAGapFromTheFirstMeshOn) {
  writeFile(folder / "dirty.ini", "dirty = 1\n");
  terrain.rebuildLevelsIfDirty(true);
  const std::string whole = readFile(folder / "77175.terr");
  // The levels above still have the heights of the whole tile, but the mesh must show a gap and
  // not fill it from them.
  writeFile(folder / "77175.terr", "cut");
  flyTo({0.05, 0.5}, 6000);
  EXPECT_TRUE(terrain.getActiveMesh().hasGaps);

  writeFile(folder / "77175.terr", whole);  // as when a stick is plugged in again
  terrain.readAgain();
  flyTo({0.05, 0.5}, 6000);
  EXPECT_FALSE(terrain.getActiveMesh().hasGaps);
}

// Peaks of a single sample, which no mesh has. A degree has 1200 samples, and 111.2 km.
TEST_F(TerrainManagerTest, TheHighestGroundNearbyIsAPeakAsItWasMeasured) {
  struct Peak {
    int row, column, metres;
  };
  const auto fly = [&](ChartPosition place, const std::vector<Peak>& peaks) {
    writeTerrainTile(folder, 55428, [&](int row, int column) {
      for (const Peak& peak : peaks)
        if (peak.row == row && peak.column == column) return peak.metres;
      return 1000;
    });
    writeFile(folder / "dirty.ini", "dirty = 1\n");
    terrain.rebuildLevelsIfDirty(true);
    flyTo(place, 4000);
    return terrain.getActiveMesh().highestMeasured;
  };
  // A sample is 92.7 m, so 107 of them are inside the searched range and 125 outside it: the
  // higher peak must not win.
  EXPECT_EQ(fly({0.5, 0.5}, {{600 - 107, 600, 1900}, {600, 600 + 125, 2900}}), 1900) << "9.9 and 11.6 km off";
  EXPECT_EQ(fly({0.5, 0.5}, {{600, 600 - 112, 1800}, {600 + 3, 600 + 5, 1700}}), 1800) << "10.4 km off";
  // The highest place is on longitude 0, with 2000 m and 2 m for each of 718 samples north of the
  // equator. The aircraft is at sample 600, so the search reaches 118 samples or 10.9 km.
  EXPECT_NEAR(fly({0.05, 0.5}, {}), 800 + 1200 + 2 * 718, 2) << "the next tile is a plane";
}

TEST_F(TerrainManagerTest, BothMeshesLieOnTheGroundAndFollowTheAircraft) {
  writeFile(folder / "dirty.ini", "dirty = 1\n");
  terrain.rebuildLevelsIfDirty(true);
  EXPECT_EQ(flyTo({0, 0.5}, 4000), "-near wide ");
  const TerrainMesh &near = terrain.getActiveMesh(), &wide = terrain.getActiveWideMesh();
  EXPECT_EQ(near.buffer->getVertexCount(), 128 * 128);
  for (const TerrainMesh* mesh : {&near, &wide}) {
    EXPECT_FALSE(mesh->isUndefined);
    // 97 has no factor in common with 128, so the steps wander over the columns. The first rows
    // are left out, as the wide mesh's first vertex is lowered below the ground.
    for (irr::u32 i = 460; i < 128 * 128; i += 97) {  // the wide one up to 34 km
      const irr::video::S3DVertex& vertex = mesh->buffer->Vertices[i];
      EXPECT_NEAR(vertex.Pos.Y, planeAt(fromLocalFrameFloat({0, 0.5}, vertex.Pos)), 2) << i;
      EXPECT_GT(vertex.Normal.Y, 0.99) << i;
    }
  }
  EXPECT_EQ(wide.buffer->Vertices[0].Pos.Y, -wide.highest);

  constexpr double metre = 1 / 111194.94;
  // Here 290 m of way and 99 m of climb change nothing; with 101 m of climb the near mesh alone is
  // made anew.
  EXPECT_EQ(flyTo({0, 0.5 + 290 * metre}, 4099), "");
  EXPECT_EQ(flyTo({0, 0.5 + 290 * metre}, 4101), "-near ");
  EXPECT_EQ(flyTo({0, 0.5 + 5100 * metre}, 4101), "-near wide ");
  // New centres lie ahead in the direction of flight, the near one 150 m and the wide one 2500 m
  // from the aircraft.
  EXPECT_NEAR(near.centre.latitude, 0.5 + 5250 * metre, metre);
  EXPECT_NEAR(wide.centre.latitude, 0.5 + 7600 * metre, metre);
  EXPECT_EQ(flyTo({0, 0.5 + 3000 * metre}, 4101), "-near wide ") << "after turning back";

  altitudeMetres.reset();
  settle();
  EXPECT_TRUE(near.isUndefined && wide.isUndefined);
  // Place and altitude are those from before the loss, yet both meshes have to be made again.
  EXPECT_EQ(flyTo({0, 0.5 + 3000 * metre}, 4101), "-near wide ");
  EXPECT_FALSE(near.isUndefined || wide.isUndefined);
  flyTo({40, 0.5}, 4101);
  EXPECT_TRUE(near.isUndefined && wide.isUndefined);
  EXPECT_EQ(near.highest, 1);
}

// Looks for the triangle at each place among all of them.
TEST_F(TerrainManagerTest, TheNearMeshTellsTheHeightThatItShows) {
  // Rough ground from 1000 to 1499 m, where a height from the wrong triangle stands out, as it
  // wouldn't on a plane. The first remainder keeps the product below 4 million, within an int.
  writeTerrainTile(folder, 55428, [](int row, int column) { return 1000 + row * column % 500 * 7919 % 500; });
  writeFile(folder / "dirty.ini", "dirty = 1\n");
  terrain.rebuildLevelsIfDirty(true);
  flyTo({0.5, 0.5}, 4000);
  const irr::scene::SMeshBuffer& mesh = *terrain.getActiveMesh().buffer;
  // Seen from above, toB and toC are the shares of the edges b and c that lead from corner a to
  // the place. It is inside if neither is negative and their sum is at most 1, and the same shares
  // of the edges' rise give the height.
  const auto findHeight = [&](float x, float z) -> std::optional<float> {
    for (irr::u32 i = 0; i < mesh.Indices.size(); i += 3) {
      const auto corner = [&](int number) { return mesh.Vertices[mesh.Indices[i + number]].Pos; };
      const irr::core::vector3df a = corner(0), b = corner(1) - a, c = corner(2) - a;
      const float area = b.X * c.Z - b.Z * c.X, toB = ((x - a.X) * c.Z - (z - a.Z) * c.X) / area,
                  toC = (b.X * (z - a.Z) - b.Z * (x - a.X)) / area;
      if (toB >= 0 && toC >= 0 && toB + toC <= 1) return a.Y + toB * b.Y + toC * c.Y;
    }
    return std::nullopt;
  };
  for (const auto& [x, z] : {std::pair{0.1f, 0.1f},
                             {-40.0f, 33.0f},
                             {210.0f, -350.0f},
                             {-4321.0f, -1234.0f},
                             {9000.0f, 9500.0f},
                             {-9990.0f, 20.0f}})
    EXPECT_NEAR(getDrawnHeight(terrain.getActiveMesh(), {x, 0, z}).value(), findHeight(x, z).value(), 2) << x;
  EXPECT_FALSE(getDrawnHeight(terrain.getActiveMesh(), {10001, 0, 0}));
}

TEST_F(TerrainManagerTest, TheGridLiesStillOnTheGround) {
  terrain.setTerrain3DGridSize(926);
  for (const double latitude : {0.5, 0.53, 0.6}) {
    flyTo({0.01, latitude}, 4000);
    const irr::video::S3DVertex& vertex = terrain.getActiveMesh().buffer->Vertices[5000];
    const double north = terrain.getActiveMesh().centre.latitude * 111194.94 + vertex.Pos.Z;
    // Counted in cells of 926 m, the vertex's distance from the equator and its texture coordinate
    // may differ by whole cells only, so the lines stay in place while the mesh's centre moves.
    EXPECT_NEAR(std::remainder(north / 926 - vertex.TCoords.Y * 100, 1), 0, 0.001);
  }
}

TEST_F(TerrainManagerTest, ItIsFreedCancelledPausedAndClosedInTheMiddleOfTheWork) {
  flyTo({0, 0.5}, 4000);
  // Each round moves the aircraft and asks for a large image, so there is work for the worker when
  // the interruption comes. The last round has none: the fixture then closes the manager, perhaps
  // with its worker still busy.
  for (int round = 0; round < 4; ++round) {
    position->longitude += 0.1;
    request(receiver, 0, createImage(300).get());
    updateTerrainUntil(terrain, [] { return true; });
    delay(5);  // the worker has begun
    if (round == 0) terrain.OnMustFreeMemory();
    if (round == 1) terrain.cancelTerrainImages(&receiver);
    if (round == 2) {
      terrain.pauseThread(true);
      EXPECT_TRUE(terrain.isThreadPaused());
      terrain.pauseThread(false);
    }
    EXPECT_FALSE(terrain.isThreadPaused());
  }
}

}  // namespace
