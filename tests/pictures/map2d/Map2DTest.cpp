// What a map shows of the flight. Places are worked out from 640 pixels a degree, round the point 400, 240.
#include <gtest/gtest.h>

#include "chart/elements/AirportElement.h"
#include "chart/elements/AirspaceElement.h"
#include "chart/elements/WaypointElement.h"
#include "chart/raster/BgFile.h"
#include "core/images/ConcurrentImageLoader.h"
#include "sensors/data/AirSpeed_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "support/MapApp.h"
#include "support/Program.h"
#include "terrain/TerrainManager.h"

namespace {

constexpr int ground = 0x518949, sea = 0x00326C, edge = 0xE0B400, white = 0xFFFFFF, target = 0x87A3FF;

struct Map : testing::Test, MapApp {
  // The vector is sized beforehand, so the pointers into it stay valid while they are collected.
  // The waypoints die on return, so setChart() has to take what it needs during the call.
  void putWaypoints(const std::vector<ChartPosition>& places) {
    std::vector<WaypointElement> waypoints(places.size());
    std::vector<const IChartElement*> elements;
    for (std::size_t i = 0; i < places.size(); ++i) {
      waypoints[i].position = places[i];
      elements.push_back(&waypoints[i]);
    }
    setChart(elements);
  }
  // The reference leads into the sensor's own record, so a test can move the target or change its
  // height between pictures without putting it again.
  TrafficElement& putTarget(ChartPosition place) {
    TrafficElement& element = sensor.put(Traffic_Data()).targets[7];
    element.icaoAddress = 7;
    element.position = place;
    element.trackDegrees = 0;
    return element;
  }
  // Of the height below a target on the map's middle line, which has it between these columns.
  int measureGreenInk(int left = 430, int right = 500) {
    const auto picture = look();
    // Pixels with neither red nor blue count with their green value, so a smoothed rim adds its
    // share: 0x00FF00 gives 255, 0x008000 gives 128. The ground has red and blue in it and gives
    // nothing.
    int ink = 0;
    for (int y = 245; y < 285; ++y)
      for (int x = left; x < right; ++x)
        if (const int colour = pixel(*picture, x, y); (colour & 0xFF00FF) == 0) ink += colour >> 8;
    return ink;
  }
  void tapCompass() { tap(20, 420); }
};

// The parameter goes into options.useTiles: such a test runs once with tiles, once without.
struct BothWaysOfDrawing : Map, testing::WithParamInterface<bool> {};
INSTANTIATE_TEST_SUITE_P(, BothWaysOfDrawing, testing::Values(true, false));

TEST_P(BothWaysOfDrawing, AirspacesAndTrafficLieWhereTheyAreAlsoAcross180Degrees) {
  options.useTiles = GetParam();
  // At 179.95 the box reaches from 179.75 to 180.35, which remainder() turns into -179.65, so its
  // east edge has a smaller longitude than its west edge.
  for (const double longitude : {0.0, 179.95}) {
    const auto east = [&](double degrees) { return std::remainder(longitude + degrees, 360); };
    const AirspaceElement airspace = createBoxAirspace(east(-0.2), 0.1, east(0.4), -0.3);
    setChart({&airspace});
    fly({longitude, 0}, 90);
    putTarget({east(0.1), -0.2});
    loadMaps();
    const auto expectSeen = [&](const std::vector<Dot>& dots) {
      EXPECT_TRUE(shows(*look(), dots, 12)) << longitude;
    };
    // The edges lie at x = 272 and 656 and y = 176, with the dots a pixel or two inside. The
    // target is at 464, 368, and 270 is just outside the box.
    expectSeen({{273, 300, edge},
                {654, 300, edge},
                {500, 177, edge},
                {270, 300, ground},
                {464, 366, target},
                {464, 361, target},
                {400, 240, white},
                {418, 240, white}});
    tapCompass();  // east is up now, and the aircraft at 400, 340
    // With east up, a place e degrees east and n north lies at x = 400 - 640n, y = 340 - 640e. The
    // target at 0.1, -0.2 comes to 528, 276.
    expectSeen({{450, 85, edge},
                {337, 200, edge},
                {590, 200, edge},
                {526, 276, target},
                {521, 276, target},
                {400, 340, white},
                {400, 322, white}});
  }
}

TEST_F(Map, TrafficFarAheadIsSeenInTrackUp) {
  putTarget({0, 0.43});  // beyond the edge of a map that is north up
  loadMaps();
  tapCompass();
  // 0.43 degrees are 275 pixels. From y = 240 that leaves the picture, but from the aircraft's
  // place in track up, y = 340, it ends at 65.
  EXPECT_TRUE(shows(*look(), {{400, 64, target}}));
}

TEST_F(Map, TrafficIsLeftOutOnlyWhenItIsKnownToBeFarOffOrTheOwnAircraft) {
  fly({0, 0}, 0, 0);
  loadMaps({"trafficFilterAlt = 2000"});
  TrafficElement& other = putTarget({0.1, 0});
  const auto isShown = [&] {
    sensors.Update();
    return pixel(*look(), 464, 239) == target;
  };
  EXPECT_TRUE(isShown()) << "without altitude and call sign";
  other.altitudeFeet = 1990;
  EXPECT_TRUE(isShown());
  other.altitudeFeet = 2010;
  EXPECT_FALSE(isShown());
  // Back within the limit of 2000 ft, so that nothing but the address 7, now the own aircraft's,
  // can hide the target.
  other.altitudeFeet = 0;
  sensors.setOwnAircraft("", 7);
  EXPECT_FALSE(isShown());
}

TEST_F(Map, TrafficCloseAheadLiesOverTheOwnAircraftAndItsHeightOverAll) {
  fly({0, 0}, 0, 0);
  putTarget({0, 0.0125}).altitudeFeet = 80;
  loadMaps({"drawNose = 1\nnoseLength = 10"});
  sensors.Update();
  const auto picture = look();
  EXPECT_TRUE(shows(*picture, {{400, 232, target}}));
  const irr::core::recti height(392, 208, 408, 217);
  // middleOf() gives NaN when it finds no pixel of that colour in the rectangle: red must be
  // there, white, the nose line's colour, must not.
  EXPECT_FALSE(std::isnan(middleOf(*picture, height, 0xFF0000).X));
  EXPECT_TRUE(std::isnan(middleOf(*picture, height, white).X)) << "the line ahead shines through";
}

// The sign is told by its size: a plus has more white pixels than a minus.
TEST_F(Map, ATargetsHeightTellsAboveFromBelow) {
  fly({0, 0}, 0, 500);  // 1640 ft
  TrafficElement& other = putTarget({0.1, 0});
  loadMaps();
  const auto measureInk = [&](int feet) {
    other.altitudeFeet = feet;
    sensors.Update();
    return measureGreenInk();
  };
  // 640 and 2640 ft are both 1000 ft away from the own height, so the digits are alike and the
  // sign alone makes the difference. The margin of 255 is one full green pixel.
  const int below = measureInk(640);
  EXPECT_GT(below, 0);
  EXPECT_GT(measureInk(2640), below + 255);
}

// Two targets in one place: a red height at the own level, and a green one far above that has the higher
// address.
TEST_F(Map, ATargetsHeightLiesOverThatOfAHarmlessOne) {
  fly({0, 0}, 0, 500);  // 1640 ft
  putTarget({0.1, 0}).altitudeFeet = 6140;
  auto& targets = static_cast<Traffic_Data*>(sensor.getData(ISensorData::TRAFFIC))->targets;
  targets[3] = targets[7];
  targets[3].icaoAddress = 3;
  targets[3].altitudeFeet = 1640;
  loadMaps();
  sensors.Update();
  const auto isSeen = [this](int colour) {
    return !std::isnan(middleOf(*look(), {430, 245, 500, 275}, colour).X);
  };
  EXPECT_TRUE(isSeen(0xFF0000));
  EXPECT_FALSE(isSeen(0x00FF00)) << "+4[0]00";
  // 0.03 degrees are 19 pixels, which puts the red target at y = 259, among the rows of the green
  // height. With 0.2 degrees it is 128 pixels away and the height is free.
  targets[3].position = {0.1, -0.03};
  EXPECT_FALSE(isSeen(0x00FF00)) << "an arrowhead lies on it";
  targets[3].position = {0.1, -0.2};
  EXPECT_TRUE(isSeen(0x00FF00));
}

TEST_F(Map, AtTheMapsEdgeATargetsHeightIsWhole) {
  fly({0, 0}, 0, 500);  // 1640 ft
  TrafficElement& other = putTarget({0.1, 0});
  other.altitudeFeet = 6140;
  loadMaps({"", "ViewPortSX = 0.92\nViewPortTX = 0.93"});  // the narrow map takes the zoom strip's place
  sensors.Update();
  const int whole = measureGreenInk();
  ASSERT_GT(whole, 0);
  // 0.62 degrees are 397 pixels, so the target stands 3 pixels from the screen's left edge, later
  // from its right one. A height centred on it would be cut; equal ink shows that it has been
  // moved inwards.
  other.position = {-0.62, 0};
  EXPECT_EQ(measureGreenInk(0, 100), whole);
  other.position = {0.62, 0};
  constexpr int rounding = 255;  // a digit has some 6000
  EXPECT_NEAR(measureGreenInk(750, 800), whole, rounding);
}

// The call sign of a red target passes over the green height of another one.
TEST_F(Map, NoCallSignCoversPartOfATargetsHeight) {
  fly({0, 0}, 0, 500);  // 1640 ft
  putTarget({0.1, 0}).altitudeFeet = 6140;
  loadMaps();
  sensors.Update();
  const int whole = measureGreenInk();
  ASSERT_GT(whole, 0);
  auto& targets = static_cast<Traffic_Data*>(sensor.getData(ISensorData::TRAFFIC))->targets;
  TrafficElement& other = targets[3] = targets[7];
  other.icaoAddress = 3;
  other.altitudeFeet = 1640;
  other.name = "D-EXYZ";
  for (int pixels = 0; pixels < 50; ++pixels) {
    // One pixel farther north in each round. The red target's height isn't green and doesn't
    // count, so an ink between 0 and whole means that some digits are covered.
    other.position = {0.1, pixels / 640.0};
    const int ink = measureGreenInk();
    EXPECT_TRUE(ink == 0 || ink == whole) << pixels;
  }
  const auto named = look();
  // A map that shows no call sign at all would pass the loop, so at the last place, 49 pixels
  // north, taking the name away has to change the picture.
  other.name.clear();
  EXPECT_GT(countDifferences(*named, *look()), 20) << "it has room";
}

TEST_F(Map, WithoutAPositionItStaysAndTheAircraftIsRed) {
  putWaypoints({{1.1, 1}});
  fly({1, 1});
  loadMaps();
  // This warning stays for the rest of the test: it makes the aircraft yellow, and the missing
  // position then outranks it with red.
  sensor.warnings[ISensorData::HEADING] = ISensor::UNRELIABLE;
  EXPECT_TRUE(shows(*look(), {{400, 240, 0xFFFF00}}));
  sensor.records.erase(ISensorData::POSITION);
  // The waypoint still stands 64 pixels right of the middle, so the map has kept 1, 1 as its
  // centre, even after the reload below.
  EXPECT_TRUE(shows(*look(), {{400, 240, 0xFF0000}, {464, 240, white}}));
  reload();  // maps that have never seen a position
  EXPECT_TRUE(shows(*look(), {{400, 240, 0xFF0000}, {464, 240, white}}));
}

TEST_F(Map, TheNoseEndsAtItsLengthHoweverLongThatIs) {
  fly({0, 0}, 90);
  loadMaps({"drawNose = 1\nnoseLength = 10"});  // 106.6 pixels
  const auto picture = look();
  // The line ends at 506.6, so 504 is on it and 508 isn't. The fifth tick is at half the length,
  // 453, and reaches 7 pixels off the line.
  EXPECT_GT(pixel(*picture, 504, 240) >> 16, 200);
  EXPECT_EQ(pixel(*picture, 508, 240), ground);
  EXPECT_GT(pixel(*picture, 453, 233) >> 16, 200) << "the fifth tick is long";
  loadMaps({"drawNose = 1\nnoseLength = 2000000000"});
  EXPECT_GT(pixel(*look(), 700, 240) >> 16, 200);
}

TEST_F(Map, ASlowChartIsDrawnOverSeveralFramesEachElementOnceAndInOrder) {
  std::vector<ChartPosition> places;
  // Even numbers go east and odd ones west, all on y = 176. The outermost are 19 at x = 278 and 18
  // at 515, the two dots looked for at the end.
  for (int i = 0; i < 20; ++i) places.push_back({i % 2 ? -0.01 * i : 0.01 * i, 0.1});
  putWaypoints(places);
  // A fix costs 11 ms of the test's clock: after two, 22 ms are gone and a third still starts;
  // after it, 33 ms exceed the 30.
  squares->onDraw = [&] { now += 0.011; };
  loadMaps();
  EXPECT_EQ(squares->drawn.size(), 3u) << "in the first 30 ms";
  EXPECT_TRUE(shows(*look(), {{356, 140, 0xC4C9D8}}, 5)) << "the notice that it is drawing";
  for (int frame = 0; frame < 4; ++frame) runFrame();

  // The set shows that none of the 20 is missing, the plain count that none came twice.
  // Partitioned by odd index means that the western fixes were drawn before the eastern ones.
  EXPECT_EQ(std::set(squares->drawn.begin(), squares->drawn.end()).size(), 20u);
  EXPECT_EQ(squares->drawn.size(), 20u);
  EXPECT_TRUE(std::ranges::is_partitioned(squares->drawn, [](int index) { return index % 2; }));
  EXPECT_EQ(squares->passes, 1);
  EXPECT_TRUE(shows(*look(), {{356, 140, ground}, {278, 176, white}, {515, 176, white}}));
}

TEST_F(Map, WhileATremblingFingerHoldsItBeyondItsDrawnChartItSaysSo) {
  const Dot notice{356, 140, 0xC4C9D8};
  setChart({});
  loadMaps();
  const int minus = 420;
  for (int i = 0; i < 4; ++i) tap(770, minus);
  runFrame(1);
  EXPECT_FALSE(shows(*look(), {notice}, 5));
  finger.press(40, 300);
  for (int x = 40; x <= 740; x += 20) {
    finger.move(x, 300);
    runFrame();
  }
  // The finger swings between 740 and 741, so it doesn't count as resting and the notice has to
  // stay.
  for (int i = 0; i < 20; ++i) {
    finger.move(740 + i % 2, 300);
    EXPECT_TRUE(shows(*look(), {notice}, 5)) << i;
  }
  runFrame(0.4);
  EXPECT_FALSE(shows(*look(), {notice}, 5)) << "the finger rests";
}

TEST_P(BothWaysOfDrawing, NewWeatherAppearsOnTheChartAsItIsDrawn) {
  options.useTiles = GetParam();
  WaypointElement fix;
  AirportElement airport;
  airport.position = {0.1, 0.1};
  setChart({&fix, &airport});
  loadMaps({"descriptions = 0"});
  const auto before = look();
  const int drawings = squares->drawings;
  sky.emplace().cover = SkyCondition::OVERCAST;
  panels.OnFISDataChanged(true);
  EXPECT_GT(countDifferences(*before, *look()), 100);
  // With tiles the weather has to appear without a new drawing of the chart; without them the
  // count may rise.
  EXPECT_TRUE(squares->drawings == drawings || !options.useTiles);
}

TEST_F(Map, ItIsDrawnAnewOnlyWhenItHasMovedOffItsTilesOrTheHeightMatters) {
  putWaypoints({{0.1, 0}});
  loadMaps();
  // Height and place change together: 500 m at 0.25 degrees, 1000 m at 0.5. The first drawing has
  // to last for all of it.
  for (int metres = 500; metres <= 1000; metres += 20) {
    fly({metres / 2000.0, 0}, 0, metres);
    runFrame();
  }
  EXPECT_EQ(squares->drawings, 1);
  // The place stands still now, so the climb alone causes the second drawing, and just one in 17
  // steps.
  for (int metres = 1000; metres <= 1080; metres += 5) {
    fly({0.5, 0}, 0, metres);
    runFrame();
  }
  EXPECT_EQ(squares->drawings, 2) << "a slow climb";
  fly({1.5, 0}, 0, 1080);
  runFrame();
  EXPECT_EQ(squares->drawings, 3);
}

TEST_F(Map, TwoMapsOnAPageThatTakeTurnsEachShowEverything) {
  const AirspaceElement airspace = createBoxAirspace(-0.1, 0.1, 0.1, -0.1);
  WaypointElement slow;
  slow.position = {0, 0.2};
  setChart({&slow, &airspace});
  // A fix takes a second, far beyond the 30 ms a frame has for drawing, so neither map gets its
  // chart done within that time.
  squares->onDraw = [&] { now += 1; };
  loadMaps({"ViewPortTX = 0.5", "ViewPortSX = 0.5"});
  EXPECT_TRUE(shows(*look(), {{137, 240, edge}, {537, 240, edge}, {200, 112, white}, {600, 112, white}}, 12));
}

TEST_F(Map, PagesShareATextureAndNeverShowEachOthersChart) {
  putWaypoints({{0.1, 0}});
  loadMaps({"", "Page = 1\nchartElements = 0"});
  const unsigned textures = device->getVideoDriver()->getTextureCount();
  panels.nextPage();
  // Page 1 has its chart elements off, so a white dot here would be the other page's fix left in
  // the shared texture.
  EXPECT_EQ(pixel(*look(0), 464, 240), ground);
  panels.previousPage();
  EXPECT_EQ(pixel(*look(0), 464, 240), white);
  EXPECT_EQ(device->getVideoDriver()->getTextureCount(), textures);
}

TEST_F(Map, AProfileHidesThePilotsLayersAndTheDefaultBringsThemBack) {
  const AirspaceElement airspace = createBoxAirspace(-0.1, 0.1, 0.1, -0.1);
  setChart({&airspace});
  loadMaps();
  panels.applyFlyingProfile(IPanel::IFR);
  EXPECT_EQ(pixel(*look(), 337, 240), ground);
  panels.applyFlyingProfile(IPanel::DEFAULT);
  EXPECT_TRUE(shows(*look(), {{337, 240, edge}}, 12));
}

TEST_F(Map, TheCurrentLegIsMagentaAndLaterOnesPale) {
  loadMaps();
  plan.addProcedure(plan.createDirectTo(ChartPosition{0, 0.2}));
  plan.addProcedure(plan.createDirectTo(ChartPosition{0.4, 0.2}));
  plan.setCurrentProcedure(0);
  plan.calculateCourseList();
  // The first leg runs up x = 400 to y = 112, the second from there to 656, 112; there is one dot
  // on either.
  EXPECT_TRUE(shows(*look(), {{400, 170, 0xFF50FF}, {620, 111, 0xD9A0D9}}, 30));
}

TEST_F(Map, ARasterChartLiesOnItsCellInBothOrientationsAndAutomaticShowsItOnlyOverTiles) {
  ConcurrentImageLoader loader(device.get());
  setChart({});
  const int cell = chart->getOverlappingLeaves({0.2, 0.3}, {0.3, 0.2}).at(0);  // from 0, 0 to 0.5, 0.5
  const std::string images = testChart->setup.imagesFolder;
  std::filesystem::create_directories(images + "Sheets_Backgrounds");
  ASSERT_TRUE(writeBgFile(images + "Sheets.bg", {"Sheets", IArea::VFR, false, {cell}}));
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  const auto sheet = engine::adopt(driver->createImage(irr::video::ECF_A8R8G8B8, {64, 64}));
  // The left quarter is blue: 0.125 of the cell's 0.5 degrees, so x = 400 to 480 with north up,
  // and yellow from there to 720. A sheet turned or mirrored would be noticed.
  for (int i = 0; i < 64 * 64; ++i) sheet->setPixel(i % 64, i / 64, i % 64 < 16 ? 0xFF0000FF : 0xFFFFFF00);
  driver->writeImageToFile(sheet.get(),
                           (images + "Sheets_Backgrounds/vfr_" + std::to_string(cell) + ".png").c_str());
  testChart->setup.device = device.get();
  testChart->setup.imageLoader = &loader;
  testChart->reload();
  chart = testChart->getChart();

  fly({0, 0}, 90);
  loadMaps({"bgType = vfr"});
  EXPECT_TRUE(waitUntil([&] {
    // The image is loaded in the background and needs update() in each try before it can appear.
    loader.update();
    return bool(
        shows(*look(), {{398, 100, ground}, {402, 100, 0x0000FF}, {718, 238, 0xFFFF00}, {718, 242, ground}}));
  }));
  tapCompass();
  // East is up: the cell covers x = 80 to 400 and y = 20 to 340, with the blue quarter at the
  // bottom, from y = 260.
  EXPECT_TRUE(shows(*look(), {{300, 338, 0x0000FF}, {300, 342, ground}, {398, 100, 0xFFFF00}}));
  loadMaps({"bgType = auto"});
  EXPECT_EQ(pixel(*look(), 440, 100), ground);
  style2D = Style2D::LIGHT_TILES;
  EXPECT_EQ(pixel(*look(), 440, 100), 0x0000FF);

  // Terrain leaves it readable, and warns over it: Mount Corvay stands at 15 km east, 23.8 km north.
  addPracticeTerrain();
  EXPECT_TRUE(updateTerrainUntil(*chart->getTerrainManager(), [&] {
    loader.update();
    const auto picture = look();
    // The peak is on the sheet's yellow part. The warning keeps red high and takes green from 0xFF
    // down to about half, while the dot at 700, 100 stays yellow within 3.
    const irr::video::SColor peak = pixel(*picture, 486, 103);
    return peak.getRed() > 0x80 && peak.getGreen() < 0x90 && peak.getGreen() > 0x70 &&
           shows(*picture, {{700, 100, 0xFFFF00}}, 3);
  }));
  chart = nullptr;
  testChart.reset();  // before its loader
}

TEST_F(Map, ItsTerrainComesAtOnceAndUntilThenNothingLooksLikeLand) {
  constexpr int unknown = 0x1A1C22;
  setChart({});
  addPracticeTerrain();
  TerrainManager& terrain = *chart->getTerrainManager();
  // The thread is held before the map first asks for heights, so the colour of unknown ground is
  // certain to be seen.
  terrain.pauseThread(true);
  loadMaps();
  const auto comesWithoutAnUpdate = [&](int colour) {
    terrain.pauseThread(false);
    return waitUntil([&] { return pixel(*look(), 430, 260) == colour; });
  };
  EXPECT_EQ(pixel(*look(), 430, 260), unknown);
  EXPECT_TRUE(comesWithoutAnUpdate(sea));

  terrain.pauseThread(true);
  fly({100, 50});
  EXPECT_EQ(pixel(*look(), 430, 260), unknown);
  EXPECT_TRUE(comesWithoutAnUpdate(ground)) << "there is no terrain";
}

TEST_F(Map, GroundWithoutATileIsPlainAtEveryZoom) {
  setChart({});
  addPracticeTerrain();
  fly({0, 1.9});  // the tiles end at 2 degrees north
  loadMaps();
  const int plus = 60, minus = 420;
  for (const int zoom : {plus, minus, minus, minus, minus}) {
    tap(770, zoom);
    const auto colourAt = [&](double latitude) {
      // toPanel() counts from the map's upper edge, which lies 40 pixels below the screen's.
      return pixel(*look(), 200, 40 + int(getView().toPanel({0, latitude}).Y));
    };
    EXPECT_TRUE(waitUntil([&] { return colourAt(2.05) == ground && colourAt(1.85) == sea; }))
        << getView().getZoom();
  }
}

TEST_F(Map, WhileItIsDraggedOffItsHeightsCoarserOnesStandIn) {
  setChart({});
  loadMaps();
  const unsigned textures = device->getVideoDriver()->getTextureCount();
  addPracticeTerrain();
  ASSERT_TRUE(waitUntil([&] {
    runFrame();
    return device->getVideoDriver()->getTextureCount() == textures + 2;
  }));
  finger.press(300, 100);
  finger.move(600, 300);
  // The map goes 300 pixels right and 200 down in one step. The first three dots lie in the strips
  // this uncovers at the left and the top, the last one on ground seen before.
  EXPECT_TRUE(shows(*look(), {{100, 100, sea}, {150, 280, sea}, {500, 60, sea}, {350, 400, sea}}));
}

TEST_F(Map, GroundNearTheAircraftTurnsYellowAndRedInFlight) {
  setChart({});
  addPracticeTerrain();
  loadMaps();
  ASSERT_TRUE(waitUntil([&] { return pixel(*look(), 430, 260) == sea; }));

  // Practice Intl lies flat, 18 m high, 10 km east and 7 km north.
  const auto getAirport = [&](double altitude, double knots) {
    fly({0, 0}, 0, altitude);
    sensor.put(GroundSpeed_Data(knots, 0));
    return irr::video::SColor(pixel(*look(), 457, 199));
  };
  // The first, coarse heights mix it with the hills around.
  ASSERT_TRUE(waitUntil([&] { return getAirport(150, 80).getGreen() > 0x60; }));
  // Above the airport's 18 m these heights leave 982, 132 and 22 m.
  const irr::video::SColor plain = getAirport(1000, 80), yellow = getAirport(150, 80),
                           red = getAirport(40, 80);
  EXPECT_TRUE(plain.getGreen() > plain.getRed() && plain.getGreen() < 0x40) << std::hex << plain.color;
  EXPECT_TRUE(yellow.getRed() > 0x90 && yellow.getGreen() > 0x60) << std::hex << yellow.color;
  EXPECT_TRUE(red.getRed() > 0x90 && red.getGreen() < 0x10) << std::hex << red.color;
  // The same 22 m as for red: the warning comes on between 15 and 16 knots, and with 48 knots of
  // airspeed it stays on at 14.
  EXPECT_LT(getAirport(40, 15).getRed(), 0x40u) << "taxiing";
  EXPECT_GT(getAirport(40, 16).getRed(), 0x90u) << "in slow flight";
  sensor.put(AirSpeed_Data(48, 0));
  EXPECT_GT(getAirport(40, 14).getRed(), 0x90u) << "in a strong headwind";

  sensors.setForceAltimeterFallback(true);
  sensors.setFallbackSeaLevelPressure(1000);
  // 995 against a setting of 1000 reads as some 42 m, a height that would be red, though the
  // aircraft is at 1000 m. The warning has to stay off.
  sensor.put(Pressure_Data(995, false, 0));
  ASSERT_NEAR(sensors.getIndicatedAltitude().value(), 42, 2);
  EXPECT_LT(getAirport(1000, 80).getRed(), 0x40u) << "the altimeter isn't set to the day's pressure";
}

}  // namespace
