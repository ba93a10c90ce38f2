/*
 * Flies a simulated aircraft over practice terrain, past a mast, targets and a runway, and checks
 * the 800 x 480 picture by colour and place. A test typically loads the views, sets the aircraft's
 * state with fly, waits for the terrain if it needs it, and calls look, so a changed sensor record
 * shows only in a picture taken afterwards. Expected places come from perspective: the view's
 * middle plus focus times the offset divided by the distance ahead. The tests of options and
 * buttons use taps and dialogs, and read the stored file or the messages.
 */
#include "aircraft/AircraftManager.h"
#include "core/ini/IniFile.h"
#include "procedures/ProcedureManager.h"
#include "sensors/data/Acceleration_Data.h"
#include "sensors/data/AirSpeed_Data.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/AngleOfAttack_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/LandingBeam_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/TrafficElement.h"
#include "sensors/data/TurnRate_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"
#include "support/Finger.h"
#include "support/Program.h"
#include "support/View3DApp.h"
#include "terrain/TerrainManager.h"
#include "terrain/tree/TerrainNode.h"

namespace {

using irr::core::recti;
using irr::video::IImage;
using irr::video::SColor;
using IsColour = std::function<bool(SColor)>;

// The view's middle is the point 400, 240. A point 1 ahead and x aside appears x times this many pixels from
// there.
constexpr double focus = 285.63;
// Fills the view below the horizon where no terrain is drawn, so this colour amid loaded ground
// means a gap.
constexpr int earth = 0x3D250F;

// Shading changes the brightness, so the channels are compared with each other. The plain earth
// colour has a red of only 61 and doesn't count.
bool isRed(SColor c) {
  return c.getRed() > 90 && c.getRed() > 2 * c.getGreen() && c.getRed() > 2 * c.getBlue();
}
// Red must exceed green, so neither green ground nor a yellow with equal red and green counts.
bool isYellow(SColor c) {
  return c.getGreen() > 90 && c.getRed() > c.getGreen() && c.getGreen() > 2 * c.getBlue();
}
bool isSky(SColor c) { return c.getBlue() > 190 && c.getBlue() > c.getRed() + 40 && c.getGreen() > 100; }
// Compares without the alpha byte, so it suits flat colours that no light or blending has changed.
IsColour is(int colour) {
  return [=](SColor c) { return (c.color & 0xFFFFFF) == irr::u32(colour); };
}

// The smallest rectangle with all such pixels in that part of the picture, edges included.
std::optional<recti> find(const IImage& image, const IsColour& isWanted, recti part = {0, 40, 800, 440}) {
  // Stays empty if no pixel matches. The part's lower right corner is excluded, but the result's
  // is included, so a single pixel has a width of 0. The default part leaves out 40 rows at the
  // top and at the bottom.
  std::optional<recti> found;
  for (int y = part.UpperLeftCorner.Y; y < part.LowerRightCorner.Y; ++y)
    for (int x = part.UpperLeftCorner.X; x < part.LowerRightCorner.X; ++x)
      if (isWanted(image.getPixel(x, y))) (found ? *found : found.emplace(x, y, x, y)).addInternalPoint(x, y);
  return found;
}

class View3D : public testing::Test, public View3DApp {
 protected:
  // With two views side by side, x decides which of them gets the tap and shows its buttons.
  void wakeButtons(int x = 300) {
    look();
    tap(device.get(), x, 100);
    handleEvents();
  }
  // A failed ASSERT here leaves only this helper, and the calling test goes on.
  void press(const std::wstring& caption, int x = 300) {
    wakeButtons(x);
    ASSERT_TRUE(click(caption));
    handleEvents();
  }
  void editOptions(std::vector<std::wstring> clicks) {
    // The hook must be set before the button is pressed, because the dialog calls it. Each call
    // makes one click, and once the list is used up it presses the back key.
    onDialogFrame = [&] {
      if (clicks.empty()) return pressKey(device.get(), irr::KEY_BROWSER_BACK);
      EXPECT_TRUE(click(clicks.front()));
      clicks.erase(clicks.begin());
    };
    press(L"Options");
  }
  // Reads the file from disk each time, so it tells what was really saved and not what a view
  // holds in memory.
  std::string getStored(const char* section, const char* key) {
    return IniFile(home / "data/config.ini").get(section, key);
  }
};

TEST_F(View3D, TheHorizonFollowsPitchAndBank) {
  loadViews();
  fly(at(-200, 0), 1000, 77, 10, 30);
  const auto picture = look();
  // The right wing is down, so the horizon rises to the right.
  for (const int x : {250, 650}) {
    // The factors are tan 10 = 0.1763, cos 30 = 0.866 and tan 30 = 0.5774. The nose is up, so the
    // horizon is 58 pixels below the middle at x = 400. It is at y = 384 for x = 250 and at y =
    // 153 for x = 650.
    const int y = int(240 + focus * 0.1763 / 0.866 - (x - 400) * 0.5774);
    EXPECT_TRUE(isSky(picture->getPixel(x, y - 6))) << x;
    EXPECT_EQ(pixel(*picture, x, y + 6), earth) << x;
  }
}

TEST_F(View3D, APeakStandsInItsPlaceAndGroundIsColouredByItsClearance) {
  addPracticeTerrain();
  loadViews();
  fly(at(14, 17.8), 950);  // Mount Corvay is 6 km ahead, 1 km to the right, and 1189 m high
  ASSERT_TRUE(waitForTerrain());
  const auto picture = look();
  // The topmost red row is the summit's. It is 239 m above the aircraft at 6000 m, thus 11 pixels
  // above the middle.
  const int top = find(*picture, isRed)->UpperLeftCorner.Y;
  EXPECT_NEAR(top, 240 - focus * (1189 - 950) / 6000, 5);  // the mesh is coarser than the tiles
  // Only the summit's row is searched, since the red slopes below it would shift the centre. 1 km
  // aside at 6 km gives x = 448.
  EXPECT_NEAR(find(*picture, isRed, {0, top, 800, top + 1})->getCenter().X, 400 + focus / 6, 15);
  EXPECT_TRUE(find(*picture, isYellow, {0, 245, 800, 300}));
  EXPECT_FALSE(find(*picture, isRed, {0, 300, 800, 440}));
  EXPECT_FALSE(find(*picture, is(earth))) << "a gap in the ground";

  // A low ground speed alone must not switch the warning colours off. The cases further down show
  // that it does so near the ground, unless the airspeed is high.
  sensor.put(GroundSpeed_Data(14, 1));
  EXPECT_TRUE(find(*look(), isRed, {0, 40, 800, 260})) << "in a strong headwind, far above the ground";

  // Between the runways of Practice Intl the ground is flat, and 18.3 m high.
  sensor.put(GroundSpeed_Data(80, 1));
  // Looks at flat ground 1 km ahead, where the clearance is exactly the given height. For 60 m
  // that is row 257, for 140 m row 279, searched with 3 rows on either side.
  const auto isGround = [&](double metresBelow, const IsColour& isWanted) {
    fly(at(8.7, 7), 18.3 + metresBelow, 90);
    EXPECT_TRUE(waitForTerrain());
    const int oneKilometreAhead = int(240 + focus * metresBelow / 1000);
    return find(*look(), isWanted, {390, oneKilometreAhead - 3, 410, oneKilometreAhead + 4}).has_value();
  };
  EXPECT_TRUE(isGround(60, isRed));
  EXPECT_TRUE(isGround(140, isYellow));
  EXPECT_FALSE(isGround(200, isYellow));
  sensor.put(GroundSpeed_Data(14, 1));
  EXPECT_FALSE(isGround(60, isRed)) << "taxiing";
  sensor.put(AirSpeed_Data(48, 1));
  EXPECT_TRUE(isGround(60, isRed)) << "in a strong headwind";
}

TEST_F(View3D, AMountainSideBesideTheAircraftStaysInSight) {
  const TempFolder folder;
  // A ridge along column 650, 2400 m high. A column is about 93 m wide, so a fall of 55.6 m for
  // each makes the slope of 31 degrees. At column 620 the ground is 2400 - 30 * 55.6 = 732 m high.
  const auto getMetres = [](double column) { return std::max(2400 - 55.6 * std::abs(column - 650), 1.0); };
  writeTerrainTile(folder, TerrainNode::at(TerrainNode::leafLevel, {10.5, 0.5}).getId(),
                   [&](int, int column) { return int(getMetres(column)); });  // 31 degrees steep
  writeFile(folder / "dirty.ini", "dirty = 1\n");
  loadTerrain(folder / "");
  loadViews();
  // The light circles, and may leave the slope in the shade.
  const auto isRedInAnyLight = [](SColor c) {
    return c.getRed() > 60 && c.getRed() > 4 * std::max(c.getGreen(), c.getBlue());
  };
  // The aircraft is west of the ridge and looks north, so the slope rises on its right. Column
  // 627.5 lies between two samples of the tile, and -20 puts the aircraft below the surface.
  for (const double column : {620.0, 627.5})
    for (const int metresAbove : {21, 15, 3, -20}) {
      fly({10 + column / 1200, 0.5}, getMetres(column) + metresAbove);
      ASSERT_TRUE(waitForTerrain());
      const auto picture = look();
      // Three points on the rising side and one at the lower right of the middle have to be
      // ground, while the upper left stays sky.
      for (const auto& [x, y] : {std::pair{700, 100}, {600, 160}, {700, 400}, {450, 260}})
        EXPECT_TRUE(isRedInAnyLight(picture->getPixel(x, y))) << column << " " << metresAbove << " " << x;
      EXPECT_TRUE(isSky(picture->getPixel(200, 100)));
    }
}

TEST_F(View3D, NoLightMakesSafeGroundLookLikeAWarning) {
  addPracticeTerrain();
  loadViews();
  // Wider than isYellow: equal red and green count too, and blue need only be 50 lower. Bright,
  // washed out slopes would be caught by this.
  const auto isNearlyYellow = [](SColor c) {
    const int yellow = std::min(c.getRed(), c.getGreen());
    return yellow > 160 && yellow - int(c.getBlue()) > 50;
  };
  // The light circles. From one of these four headings it falls on the slopes in view. They end at 1189 m.
  for (const double heading : {0, 90, 180, 270}) {
    // The aircraft is set back 5 km against its heading from the same point, so that the point is
    // straight ahead each time. At 1700 m it is 511 m above the highest summit, and the pitch of
    // -10 brings the slopes into view.
    const double east = std::sin(heading * irr::core::DEGTORAD64),
                 north = std::cos(heading * irr::core::DEGTORAD64);
    fly(at(20 - 5 * east, 18 - 5 * north), 1700, heading, -10);
    ASSERT_TRUE(waitForTerrain());
    EXPECT_FALSE(find(*look(), isNearlyYellow)) << heading;
  }
}

TEST_F(View3D, NothingThatHasAPlaceOutlivesItsPositionAltitudeOrDirection) {
  addPracticeTerrain();
  loadViews();
  for (const ISensorData::Type lost : {ISensorData::POSITION, ISensorData::ALTITUDE, ISensorData::HEADING}) {
    // Flying anew in each round brings back the record erased in the round before, so just one is
    // absent at a time. At 600 m the summit of 1189 m would be red if the terrain were still
    // drawn.
    fly(at(14, 17.8), 600);
    ASSERT_TRUE(waitForTerrain());
    sensor.records.erase(lost);
    const auto picture = look();
    EXPECT_FALSE(find(*picture, isRed)) << lost;
    EXPECT_EQ(pixel(*picture, 100, 400), earth) << lost;
    EXPECT_TRUE(isSky(picture->getPixel(100, 200))) << lost;
  }
}

TEST_F(View3D, AFailedAttitudeLeavesOnlyTheTapesWhateverIsTurnedMeanwhile) {
  addPracticeTerrain();
  loadViews({withTapes, "Page = 1"});
  fly(at(14, 17.8), 1000, 0, 0, 25);
  addTarget(at(14, 20), 3000);
  ASSERT_TRUE(waitForTerrain());
  sensor.records.erase(ISensorData::ATTITUDE);
  sensors.Update();
  // The three parts normally show sky, ground or the target. They have to be entirely black, while
  // something white in the middle, the notice, has to be there.
  const auto expectBlack = [&](const char* when) {
    const auto picture = look();
    for (const recti& part : {recti(240, 60, 560, 210), recti(240, 270, 560, 300), recti(0, 60, 110, 200)})
      EXPECT_FALSE(find(
          *picture, [](SColor c) { return (c.color & 0xFFFFFF) != 0; }, part))
          << when;
    EXPECT_TRUE(find(*picture, is(0xFFFFFF), {360, 220, 440, 260})) << when;
  };
  expectBlack("at once");
  // The clearance marker on the altitude tape doesn't depend on the attitude and must stay.
  EXPECT_TRUE(find(*look(), is(0xFF0000), {600, 70, 650, 410})) << "the ground is as near as before";
  panels.nextPage();
  expectBlack("on the next page");
  loadViews({withTapes});  // as at a turn of the screen
  expectBlack("in a new view");
  // Changes to the view from outside. The buttons are hidden again, as they would be found in the
  // parts that must be black.
  press(L"-");
  panels.hideAllPanelGUI();
  expectBlack("from outside");
}

TEST_F(View3D, SensorsThatNeverTellAnAttitudeKeepALevelViewThatSaysSo) {
  const auto isBlue = [](SColor c) { return c.getBlue() > c.getRed(); };
  const auto isAmber = is(0xFFB000);
  loadViews();
  EXPECT_FALSE(find(*look(), isBlue)) << "a sky without sensors";
  // The mast is 1 km east of this place, so with a heading of 90 it has to appear at x = 400.
  const ChartPosition besideTheMast = at(-0.5, 15.5);
  sensor.put(Position_Data(besideTheMast.longitude, besideTheMast.latitude, 0));
  sensor.put(Altitude_Data(300, 0));
  EXPECT_FALSE(find(*look(), isBlue)) << "a sky without a direction";
  sensor.put(Heading_Data(90, 0));
  sensors.Update();
  // Position, altitude and heading are enough for a picture, with a level attitude assumed. The
  // amber notice says so, and no pitch ladder pretends to a measured pitch.
  const auto assumed = look();
  EXPECT_NEAR(find(*assumed, isRed)->getCenter().X, 400, 2);
  EXPECT_TRUE(find(*assumed, isAmber, {300, 220, 500, 260}));
  EXPECT_FALSE(find(*assumed, is(0xDCDCDC), {0, 270, 800, 440})) << "a pitch ladder";

  // Once an attitude is measured the notice goes. The mast stays in the middle, so the heading
  // still comes from its own sensor.
  sensor.put(Attitude_Data(Matrix3x3()));  // of a device that knows no direction
  const auto measured = look();
  EXPECT_NEAR(find(*measured, isRed)->getCenter().X, 400, 2);
  EXPECT_FALSE(find(*measured, isAmber, {300, 220, 500, 260}));
}

TEST_F(View3D, AMastAndATargetStandAtTheirPixels) {
  loadViews();
  fly(at(0, 14.5), 300);
  addTarget(at(-2, 18.5), 2625).trackDegrees = 90;  // 800 m
  addTarget(at(1, 10), 2625);                       // behind
  addTarget(at(20, 60), 2625);                      // too far
  const auto picture = look();
  // The mast is 1 km ahead and 0.5 km to the right, so its centre is at 400 + 143 = 543.
  const recti mast = find(*picture, isRed).value();
  EXPECT_NEAR(mast.getCenter().X, 400 + focus * 0.5, 3);
  EXPECT_NEAR(mast.UpperLeftCorner.Y, 240 - focus * 0.142, 9);  // its symbol has a margin
  EXPECT_NEAR(mast.LowerRightCorner.Y, 240 + focus * 0.056, 8);
  const auto isLilac = [](SColor c) { return c.getBlue() > 240 && c.getRed() < 150; };
  // The rectangle spans all lilac pixels, so a drawn target behind or too far away could shift its
  // centre. The near one is 2 km left at 4 km and 500 m higher, thus at 257, 204.
  const recti target = find(*picture, isLilac).value();
  EXPECT_NEAR(target.getCenter().X, 400 - focus * 0.5, 2);
  EXPECT_NEAR(target.getCenter().Y, 240 - focus * 0.125, 2);
  const auto isWhite = [](SColor c) { return c.getRed() > 150 && c.getGreen() > 150 && c.getBlue() > 150; };
  // With a track of 90 the target flies to the right, so the white fin has to be left of its
  // centre.
  const irr::core::vector2di middle = target.getCenter();
  EXPECT_LT(find(*picture, isWhite, {middle - 10, middle + 10}).value().LowerRightCorner.X, middle.X)
      << "the fin is at the tail";
}

TEST_F(View3D, ATargetsHeightStepsOutFromUnderATape) {
  loadViews({withTapes});
  fly(at(-200, 0), 1000);
  // Starts just right of the speed tape. It is searched once without a target, to show that the
  // white found later belongs to the target's height.
  const recti besideTape(232, 150, 330, 225);
  EXPECT_FALSE(find(*look(), is(0xFFFFFF), besideTape));
  addTarget(at(-202.5, 4), 5250);  // at 221, 197
  const recti height = find(*look(), is(0xFFFFFF), besideTape).value();
  EXPECT_GT(height.UpperLeftCorner.X, 234);
  EXPECT_GT(height.getWidth(), 35) << "all five signs";
}

TEST_F(View3D, OnFinalTheRunwayLiesAhead) {
  loadViews();
  fly(at(8.1, 7.25), 18.3 + 100, 90);  // 500 m before 09L, which is 2800 m long and drawn 96 m wide
  // The near end is 100 m below at 500 m, row 297. The far end is at 500 + 2800 = 3300 m, row 249.
  // The part starts at row 245 to include it.
  const recti runway = find(*look(), is(0x262A30), {350, 245, 450, 440}).value();
  EXPECT_NEAR(runway.LowerRightCorner.Y, 240 + focus * 100 / 500, 3);
  EXPECT_NEAR(runway.UpperLeftCorner.Y, 240 + focus * 100 / 3300, 4);
  EXPECT_NEAR(runway.UpperLeftCorner.X, 400 - focus * 44 / 500, 3);
}

TEST_F(View3D, TheGatesAreSingleOnesUntilTheirMeshIsThere) {
  loadViews();
  ProcedureManager& plan = getProcedureManager();
  fly(at(0, -8), 500);
  plan.addProcedure(plan.createDirectTo(at(0, 0)));
  plan.calculateCourseList();
  const IProcedure& leg = *plan.getCurrentProcedure();
  // The last but one point of the course. From there on it runs straight to the target, so the
  // gates stand behind each other in the middle of the view.
  const ChartPosition startOfStraight = leg.getCourseList().end()[-2].position;
  fly({0, startOfStraight.latitude + at(0, 0.1).latitude}, 500);
  plan.getCurrentProcedure()->settings.checkCourse = plan.getCurrentProcedure()->settings.checkAltitude =
      true;
  // Tolerances count to either side, so a gate is 600 m wide and 300 m high.
  plan.getCurrentProcedure()->settings.positionToleranceMetres = 300;
  plan.getCurrentProcedure()->settings.altitudeToleranceMetres = 150;
  // Further gates look smaller and lie within the nearest one, so the width is that of the
  // nearest, 900 m ahead: 190 pixels.
  EXPECT_NEAR(find(*look(), is(0xFF00FF)).value().getWidth(), focus * 600 / 900, 3);

  // The mesh becomes active only after some updates of the plan. Its gates have another colour, so
  // the two kinds can't be mistaken for each other.
  ASSERT_TRUE(waitUntil([&] {
    plan.Update();
    return plan.getCorridor().getActiveMesh(leg) != nullptr;
  }));
  // The nearest gate of the mesh is 700 m ahead, which makes it 245 x 122 pixels.
  const recti gate = find(*look(), is(0xFF50FF)).value();
  EXPECT_NEAR(gate.getWidth(), focus * 600 / 700, 3);
  EXPECT_NEAR(gate.getHeight(), focus * 300 / 700, 3);
  plan.deleteAllProcedures();
  EXPECT_FALSE(find(*look(), is(0xFF50FF)));
}

TEST_F(View3D, TheSpeedTapeShowsTheLimitsWhereItsScaleHasThem) {
  loadViews({withTapes});
  fly(at(-200, 0), 1000);
  const recti tape(114, 40, 229, 440);
  const auto findRedLine = [&](double knots) {
    sensor.put(AirSpeed_Data(knots, 1));
    return find(*look(), isRed, tape);
  };
  EXPECT_NEAR(findRedLine(200).value().getCenter().Y, 240, 2);
  // The number of pixels for 7 knots, as the limit is at 200. It serves as the measure for the
  // checks below, so none of them needs the tape's scale.
  const int above = 240 - findRedLine(193).value().getCenter().Y;
  EXPECT_GT(above, 40);
  // 214 is 14 knots above the limit, so the line is twice as far from the middle, and below it.
  EXPECT_NEAR(findRedLine(214).value().getCenter().Y, 240 + 2 * above, 4);
  // The limit would be 21 knots up, beyond the end of the tape.
  EXPECT_FALSE(findRedLine(179));

  getAircraftManager().addAircraft(Aircraft());  // 105 knots with flaps, and 145 in rough air
  sensor.put(AirSpeed_Data(112, 1));
  const auto isGreen = [](SColor c) {
    return c.getGreen() > c.getRed() + 80 && c.getGreen() > c.getBlue() + 80;
  };
  // The coloured bands are split into two halves. In the right one green starts where white ends,
  // at 105 knots, which is 7 below the speed of 112.
  const recti rightHalfOfBands(208, 70, 211, 410);
  EXPECT_NEAR(find(*look(), isGreen, rightHalfOfBands).value().LowerRightCorner.Y, 240 + above, 4)
      << "where the flaps' white band ends";
  getAircraftManager().getCurrentAircraft()->vso = 40;
  getAircraftManager().getCurrentAircraft()->vs = 60;
  sensor.put(AirSpeed_Data(60, 1));
  // In the left half green reaches down to vs, here 60 and equal to the speed, so it ends in the
  // middle.
  const recti leftHalfOfBands(204, 70, 207, 410);
  EXPECT_NEAR(find(*look(), isGreen, leftHalfOfBands).value().LowerRightCorner.Y, 240, 8)
      << "the clean stall";
  units = units::UnitConverter(false);
  // The sensor's value is still in knots, so the line has to stay in the middle when only the
  // shown unit changes.
  EXPECT_NEAR(findRedLine(200).value().getCenter().Y, 240, 4) << "in km/h";
  sensor.records.erase(ISensorData::AIR_SPEED);
  EXPECT_FALSE(find(
      *look(), [](SColor c) { return c.getGreen() > c.getBlue() + 80; }, tape))
      << "bands without a speed";
}

TEST_F(View3D, TheAngleOfAttackIsRedOnlyNearTheStall) {
  loadViews({withTapes});
  fly(at(-200, 0), 1000);
  const auto shows = [&](int colour) { return find(*look(), is(colour), {0, 240, 114, 440}).has_value(); };
  constexpr int green = 0x5CB700, red = 0xFF2D1C;
  EXPECT_FALSE(shows(green));
  // The critical angle is 16 degrees. Red is absent at 13 and present at 15, and 40 is far beyond
  // it and must not empty the scale.
  for (const float degrees : {5, 13, 15, 40}) {
    sensor.put(AngleOfAttack_Data(degrees, 16, AngleOfAttack_Data::DEGREES, 1));
    EXPECT_TRUE(shows(green)) << degrees;
    EXPECT_EQ(shows(red), degrees >= 15) << degrees;
  }
}

TEST_F(View3D, TheClearanceMarkerNeedsTerrain) {
  loadViews({withTapes});
  const recti tape(580, 70, 660, 410);
  fly(at(14, 17.8), 3000);
  EXPECT_FALSE(find(*look(), is(0x00FF00), tape));
  addPracticeTerrain();
  ASSERT_TRUE(waitForTerrain());
  // High above the ground the marker is green and far down the tape. At 1000 m it is red and ends
  // in the upper part.
  EXPECT_GT(find(*look(), is(0x00FF00), tape).value().UpperLeftCorner.Y, 340);
  fly(at(14, 17.8), 1000);
  EXPECT_LT(find(*look(), is(0xFF0000), {600, 70, 650, 410}).value().LowerRightCorner.Y, 140);

  // The figure stays in sight beside the altitude's box, on the side where it belongs.
  const double clear = getTerrainManager()->getActiveMesh().highestMeasured + 110;
  for (const int side : {1, -1}) {
    // Flying 15 m higher moves the marker down, to a larger y. The factor side lets one comparison
    // serve both directions.
    fly(at(14, 17.8), clear + 15 * side);
    const recti marker = find(*look(), isRed, {600, 70, 650, 410}).value();
    EXPECT_GT(marker.getHeight(), 20) << side;
    EXPECT_GT(side * (marker.getCenter().Y - 240), 20) << side;
  }

  fly(at(215, 17.8), 3000);  // the last tile ends 7.4 km ahead
  // Waits for a mesh around the new place, as the one from the earlier place could still be
  // active. 215 km east is a longitude of about 1.9 degrees.
  ASSERT_TRUE(updateTerrainUntil(*getTerrainManager(),
                                 [&] { return getTerrainManager()->getActiveMesh().centre.longitude > 1; }));
  EXPECT_FALSE(find(*look(), is(0x00FF00), tape));
  EXPECT_TRUE(find(*look(), is(0xFFB000), {580, 380, 660, 410})) << "No terrain data";
}

TEST_F(View3D, TheHeightAboveGroundCountsFromTheGroundBelow) {
  addPracticeTerrain();
  loadViews({withTapes});
  // The first flight only loads the terrain, whose elevation can't be read before. The second is
  // 500 m above that elevation, so both places have to show the same figure.
  const auto lookFromAbove = [&](ChartPosition place) {
    fly(place, 2000);
    EXPECT_TRUE(waitForTerrain());
    fly(place, getTerrainManager()->getCurrentElevation().value() + 500);
    return look();
  };
  const auto lowland = lookFromAbove(at(10, 7)), mountain = lookFromAbove(at(15, 23.8));
  const recti field(590, 418, 785, 436);
  EXPECT_TRUE(find(*lowland, is(0xFFFFFF), field));
  // Compares the two texts pixel by pixel. The tolerance of 60 allows for different ground behind
  // them but not for other digits.
  for (int y = field.UpperLeftCorner.Y; y < field.LowerRightCorner.Y; ++y)
    for (int x = field.UpperLeftCorner.X; x < field.LowerRightCorner.X; ++x)
      ASSERT_NEAR(lowland->getPixel(x, y).getRed(), mountain->getPixel(x, y).getRed(), 60) << "another text";
}

// A climbing turn to the right, with the ball and the target there too, and its mirror image.
TEST_F(View3D, EachInstrumentPointsToItsOwnSide) {
  const auto isWhite = [](SColor c) { return std::min({c.getRed(), c.getGreen(), c.getBlue()}) > 200; };
  const auto isBlue = [](SColor c) { return c.getBlue() > 150 && c.getRed() < 60; };
  const struct {
    const char* name;
    IsColour colour;
    int right, y;  // of the view's middle
  } marks[] = {{"the arrow of the turn", isWhite, 150, 369},
               {"the slip under the track", isBlue, 118, 393},
               {"the slip under the bank", isWhite, 52, 120},
               {"the bearing", is(0xB400B4), 100, 335},
               {"the far end of the bank's scale", isWhite, -102, 190}};
  // The negative round flips every input, so each mark has to change sides. A mark with a fixed
  // place would pass only one round.
  for (const int side : {1, -1}) {
    loadViews({withTapes});
    sensor.put(TurnRate_Data(3 * side, 1));
    sensor.put(Acceleration_Data(3 * side, -9, 0));
    sensor.put(VerticalSpeed_Data(5.08 * side, 20000 + 10000 * side));
    fly(at(-200, 0), 1000, 0, 0, 30 * side);
    ProcedureManager& plan = getProcedureManager();
    plan.deleteAllProcedures();
    // The target is 10 km east or west of an aircraft that heads north, so the bearing points
    // straight to one side.
    plan.addProcedure(plan.createDirectTo(at(-200 + 10 * side, 0)));
    plan.calculateCourseList();
    plan.Update();
    const auto picture = look();
    // Each mark must be on its side and absent from the mirrored place. For the arrow and side =
    // -1 it is expected at 250 and not at 550.
    for (const auto& mark : marks)
      for (const int right : {mark.right, -mark.right}) {
        const int x = 400 + side * right;
        EXPECT_EQ(find(*picture, mark.colour, {x - 3, mark.y - 3, x + 3, mark.y + 3}).has_value(),
                  right == mark.right)
            << mark.name << " at " << x;
      }
    // 5.08 m/s are 1000 feet a minute. A climb puts the black box 65 pixels above the middle, a
    // descent as far below.
    const recti climb = find(*picture, is(0x000000), {697, 110, 760, 370}).value();
    EXPECT_NEAR(climb.getCenter().Y, 240 - 65 * side, 3) << "1000 feet a minute";
  }
}

TEST_F(View3D, TheIlsBarsPointToTheBeams) {
  loadViews();
  fly(at(-200, 0), 1000);
  const auto isCyan = [](SColor c) { return c.getRed() < 40 && c.getGreen() > 190; };
  EXPECT_FALSE(find(*look(), isCyan));
  LandingBeam_Data& localizer = sensor.put(LandingBeam_Data(true));
  // put returns the stored record, so changing it here changes what the next picture shows. A
  // stronger 90 Hz signal moves the upright bar to the right.
  localizer.amplitude90Hz = 3 * 1.24f;
  localizer.amplitude150Hz = 1;
  EXPECT_NEAR(find(*look(), isCyan).value().getCenter().X, 500, 1);
  // Without any signal the first bar has to vanish. Otherwise it would pull the centre of the cyan
  // area down from the top edge, where the second bar is expected.
  localizer.amplitude90Hz = localizer.amplitude150Hz = 0;
  sensor.put(LandingBeam_Data(false)).amplitude150Hz = 1;
  EXPECT_LT(find(*look(), isCyan).value().getCenter().Y, 45);
}

TEST_F(View3D, TheChasedAircraftIsTintedByItsSensorsAndNoViewChangesAnother) {
  // Two views share the screen, the first in the right half and the second in the left half.
  loadViews({"ViewPortTX = 0.5", "ViewPortSX = 0.5"});
  fly(at(0, 14.5), 300, 0, 20);
  const auto before = look();
  // The tap at x = 300 reaches the left view, so only that one changes to the view from outside.
  // Its buttons are hidden before the comparison.
  press(L"-");
  panels.hideAllPanelGUI();
  const auto after = look();
  EXPECT_GT(countDifferences(*before, *after), 1000);
  // Samples the right half, which must be the same to the pixel.
  for (int y = 45; y < 435; y += 3)
    for (int x = 405; x < 795; x += 3) ASSERT_EQ(pixel(*before, x, y), pixel(*after, x, y)) << x << " " << y;

  const auto isLemon = [](SColor c) {
    return c.getRed() > 120 && c.getGreen() == c.getRed() && c.getBlue() == 0;
  };
  EXPECT_FALSE(find(*after, isLemon));
  sensor.warning = ISensor::WarningLevel(1);
  // A width of 17.6 seen from 41 away gives 123 pixels.
  EXPECT_NEAR(find(*look(), isLemon).value().getWidth(), focus * 17.6 / 41, 6);  // without its dark tips
}

TEST_F(View3D, OptionsAreStoredForOneViewOrForAll) {
  loadViews({"", "Page = 1"});
  fly(at(0, 14.5), 300);
  editOptions({L"Terrain & Obstacles", L"Cancel"});
  EXPECT_TRUE(find(*look(), isRed));

  editOptions({L"Terrain & Obstacles", L"Ok"});
  EXPECT_FALSE(find(*look(), isRed));
  // The first view has stored terrain as off and the second still has it on.
  EXPECT_EQ(getStored("P0", "terrain") + getStored("P1", "terrain"), "01");
  EXPECT_TRUE(messages.getText().starts_with(L"Changes successfully saved"));
  // Another flying profile has terrain switched on, whatever was stored for this one.
  panels.applyFlyingProfile(IPanel::VFR);
  EXPECT_TRUE(find(*look(), isRed));
  panels.applyFlyingProfile(IPanel::DEFAULT);

  editOptions({L"Heliports", L"High IFR Fixes", L"Apply all"});
  // Apply all gives the second view the whole set of the first, including the terrain that was
  // switched off earlier, and not just the two options clicked now.
  EXPECT_EQ(getStored("P1", "terrain") + getStored("P1", "heliports"), "01");
  EXPECT_EQ(getStored("P1", "lowIFR") + getStored("P1", "highIFR"), "01");

  std::filesystem::remove(home / "data/config.ini");
  // A folder with the file's name makes writing fail, which has to be reported.
  std::filesystem::create_directory(home / "data/config.ini");
  editOptions({L"Ok"});
  EXPECT_TRUE(messages.getText().starts_with(L"The changes could not be saved"));
}

TEST_F(View3D, ItsButtonsComeAtATapAndGoWithThePage) {
  loadViews({"", "Page = 1"});
  press(L"QNH /\nAlt.");
  EXPECT_NE(calls.find("altimeter"), std::string::npos);
  // Pressing a button hides them all again, so they have to be woken before the change of page can
  // be tested.
  EXPECT_FALSE(click(L"+"));
  wakeButtons();
  panels.nextPage();
  EXPECT_FALSE(click(L"+"));
}

}  // namespace
