/*
 * Checks how airspaces are styled, filtered, ranked, hit and listed. create makes a small box
 * around the position 0, 0 with a given class, floor and name, and the tests ask the style table
 * or the renderer about it. Two filters must agree: isEnabled2D sees the whole airspace,
 * isPotentiallyRenderable only a static record written from it. The record may let too much
 * through, but must not hide what the exact filter shows.
 */
#include <gtest/gtest.h>

#include "chart/elements/AirspaceElement.h"
#include "chart/elements/RemarksExtension.h"
#include "map2d/cycle/MapCanvas.h"
#include "support/Contrast.h"
#include "support/MapApp.h"
#include "symbols/airspace/AirspaceRenderer.h"
#include "symbols/airspace/AirspaceStyles.h"

namespace {

AirspaceElement create(const std::string& kind, std::optional<int> floor = 2500,
                       const std::string& name = "") {
  AirspaceElement airspace = createBoxAirspace(-0.1, 0.1, 0.1, -0.1);
  airspace.Class = kind;
  airspace.bottomFeet = floor;
  airspace.name = name;
  return airspace;
}

struct Airspaces : testing::Test {
  bool passesRecord(const AirspaceElement& airspace) {
    StaticRecord record;
    airspace.writeStaticData(record);
    return renderer.isPotentiallyRenderable(0, map, record);
  }

  MapApp app{createNullDevice()};  // its blacklist holds "FIR"
  AirspaceRenderer renderer{app.renderers.getContext()};
  MapConditions map;
};

TEST(AirspaceStyle, FollowsClassNameAndFloor) {
  // A missing floor gives a dashed line. Class F is told apart by codes in the name, of which a
  // bare CY is none, and RAS by the word after a space, so TMZ alone keeps the general line.
  const struct {
    AirspaceElement airspace;
    Style2D style;
    irr::u32 colour;
    std::string strip;
  } cases[] = {
      {create("C", 0), Style2D::DARK, 0xFFF700F7, "airspaceLine"},
      {create("C", std::nullopt), Style2D::LIGHT, 0xFF122484, "airspaceLineDashed"},
      {create("C"), Style2D::LIGHT_TILES, 0xFF122484, "icao_CD"},
      {create("MRT"), Style2D::DARK, 0xFFFFFFFF, "airspaceLine"},
      {create("F", 0, "CYA 1 CYR 2"), Style2D::DARK, 0xFFFF3C3C, "dashedStrong"},
      {create("F", 0, "CYR 1 CYD"), Style2D::DARK, 0xFFFFFF00, "dashed"},
      {create("F", 0, "CY"), Style2D::DARK, 0xFF004080, "airspaceLine"},
      {create("RAS", 0, "Bremen TMZ"), Style2D::DARK, 0xE6101112, "icaoTMZ"},
      {create("RAS", 0, "TMZ"), Style2D::DARK, 0xC400A5A5, "airspaceLine"},
  };
  for (const auto& [airspace, style, colour, strip] : cases) {
    EXPECT_EQ(AirspaceStyle::of(airspace, style).color.color, colour) << airspace.Class << airspace.name;
    EXPECT_EQ(AirspaceStyle::of(airspace, style).strip, strip) << airspace.Class << airspace.name;
  }
  // The local type may have up to 19 characters. A longer word, a space at the end or an empty
  // name gives none.
  EXPECT_EQ(extractRASLocalType("a " + std::string(19, 'x')).size(), 19u);
  for (const std::string& name : {"a " + std::string(20, 'x'), std::string("abc "), std::string()})
    EXPECT_EQ(extractRASLocalType(name), "");
}

TEST(AirspaceStyle, NoLineVanishesOnItsGround) {
  constexpr double leastContrast = 1.5;
  const std::vector<irr::u32> dark{0xFF11190F, 0xFF25311B, 0xFF393820, 0xFF58472F, 0xFF00326C},
      light{0xFFE8FFDB, 0xFFA1CFE6};
  for (const char* kind : {"A",   "B",   "C",   "CTR", "D",   "E",    "F",       "G",   "WA",  "DA",  "AA",
                           "RA",  "PA",  "TSA", "TRA", "MOA", "ADIZ", "NSA",     "RAS", "CTA", "FIS", "FIR",
                           "RMZ", "ATZ", "TMZ", "UTA", "TMA", "OCA",  "PROTECT", "AMA", "AWY", "TP",  "XYZ"})
    for (const Style2D map : {Style2D::DARK, Style2D::LIGHT}) {
      const AirspaceStyle& style = AirspaceStyle::of(create(kind), map);
      // Either the line's colour or its keyline has to stand out. Without a keyline the ground is
      // compared with itself, which can't help the line to pass.
      for (const irr::u32 ground : map == Style2D::DARK ? dark : light)
        EXPECT_GT(
            std::max(getContrast(style.color, ground), getContrast(style.keyline.value_or(ground), ground)),
            leastContrast)
            << kind << std::hex << ground;
    }
  EXPECT_TRUE(AirspaceStyle::of(create("RA"), Style2D::DARK).keyline) << "it may lie on red ground";
}

TEST_F(Airspaces, TheRecordNeverHidesWhatIsJustBelowThePilotsLimit) {
  for (int floor = 9980; floor <= 10020; ++floor) {
    // A floor equal to the limit is still shown, one foot above it isn't. The record is rougher,
    // so it is asked only at 20 feet above. Trying 41 limits in a row catches a rounding that
    // fails at just some of them.
    map.airspacesBelowFeet = floor;
    EXPECT_TRUE(renderer.isEnabled2D(create("C", floor), map) && passesRecord(create("C", floor))) << floor;
    EXPECT_FALSE(renderer.isEnabled2D(create("C", floor + 1), map)) << floor;
    EXPECT_FALSE(passesRecord(create("C", floor + 20))) << floor;
  }
}

TEST_F(Airspaces, TheBlacklistAndTheZoomHideTheirClasses) {
  EXPECT_FALSE(renderer.isEnabled2D(create("FIR"), map) || passesRecord(create("FIR")));
  EXPECT_FALSE(renderer.isEnabled2D(create("TP"), map) || passesRecord(create("TP")));
  map.layers.irrelevant = true;
  map.screenSquareDegrees = 0.3;
  EXPECT_TRUE(renderer.isEnabled2D(create("FIR"), map) && passesRecord(create("FIR")));
  EXPECT_TRUE(renderer.isEnabled2D(create("TP", 20000), map) && passesRecord(create("TP", 20000)));
  // The same settings don't bring back a RAS whose name ends in FIR.
  EXPECT_FALSE(renderer.isEnabled2D(create("RAS", 0, "Some FIR"), map));
}

TEST_F(Airspaces, StricterOnesLieOnTopAndSmallerOnesAreListedFirst) {
  const std::pair<const char*, int> priorities[] = {{"A", 433}, {"OTHER", 401}, {"XYZ", 437}, {"", 434}};
  for (const auto& [kind, priority] : priorities)
    EXPECT_EQ(renderer.getPriority(create(kind)), priority) << kind;
  AirspaceElement airspace = create("C", 4400);
  // A square with a side of 20.5 km. The half makes sure that a fraction of a kilometre leaves no
  // trace in the sum.
  airspace.boxSquareMetres = 20.5 * 20.5 * 1e6;
  EXPECT_EQ(renderer.getSelectPriority(airspace), 800 + 400 + 89 + 79000);
}

TEST_F(Airspaces, AreHitInsideWhileSomeOfTheirEdgeIsInThePanel) {
  // The panel spans 1 degree to the left and right of the centre and 0.5 up and down. The finger
  // at {100, 50} is on the centre.
  const MapCanvas canvas(
      map, {.centre = {0, 0}, .longitudePerPixel = 0.01, .latitudePerPixel = 0.01, .size = {200, 100}});
  // In the third case the edge at longitude 0.9 is within the panel's 1.0, so it hits. In the
  // fifth, longitude and latitude add up to 2 along the edges, but only to 1.5 at the panel's
  // corners, so no edge is seen.
  const struct {
    std::vector<ChartPosition> outline;
    bool isHit;
  } cases[] = {
      {{{-0.1, 0.1}, {0.1, 0.1}, {0, -0.1}}, true},
      {{{-0.1, 0.1}, {0.1, 0.1}, {0.1, -0.1}, {0.05, 0.05}}, false},  // beside it, but in its box
      {{{-5, 5}, {0.9, 5}, {0.9, -5}, {-5, -5}}, true},               // an edge passes, no corner is seen
      {{{-5, 5}, {5, 5}, {5, -5}, {-5, -5}}, false},
      {{{-2, 0}, {0, 2}, {2, 0}, {0, -2}}, false},  // its edges pass just outside the corners
      {{}, false},
  };
  for (const auto& [outline, isHit] : cases) {
    AirspaceElement airspace = create("C");
    airspace.vertices = outline;
    // create has made the box for its own corners, so it must be made anew for this outline.
    airspace.recalculateBoundingBox();
    EXPECT_EQ(renderer.isMouseOver2D(canvas, airspace, 0, {100, 50}), isHit) << &outline - &cases[0].outline;
  }
}

TEST_F(Airspaces, AreListedWithTheirLimitsInThePilotsUnit) {
  using Lines = std::vector<std::string>;
  AirspaceElement airspace = create("D", 1500, "Corvay");
  airspace.topReference = AirspaceElement::FL;
  airspace.remarks = addExtensionsToRemark("", {{"t", "7000"}, {"fn", "Tower"}, {"fr", "118.325"}});
  EXPECT_EQ(renderer.getSelectionListLabel(airspace, app.units), "Class D");
  EXPECT_EQ(renderer.getSelectionListDetails(airspace, app.units, false), Lines{"1500MSL - FL65"});
  EXPECT_EQ(renderer.getSelectionListDetails(airspace, app.units, true),
            (Lines{"Corvay", "1500MSL - FL65", "Code: 7000", "Tower: ", "118.325"}));
  // 1500 ft are 457.2 m. The flight level stays as it is in either unit.
  EXPECT_EQ(renderer.getSelectionListDetails(airspace, units::UnitConverter(false), false),
            Lines{"457MSL - FL65"});
  airspace.bottomFeet = 0;
  airspace.topFeet.reset();
  EXPECT_EQ(renderer.getSelectionListDetails(airspace, app.units, false), Lines{"SFC - UNL"});
}

}  // namespace
