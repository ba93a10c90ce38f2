/*
 * Checks the renderers of airports, radio aids, waypoints, obstacles, airways, ground lines and
 * points of interest through their common interface. A test reads an element from a short form
 * text, looks up its renderer and asks whether it passes the quick filter, is hit by a finger, or
 * which labels and titles it gets. The fixture holds one map view, whose scale, layers and
 * conditions a test sets before it asks. The last two tests check the wrapping of names and the
 * parting of boxes directly.
 */
#include <gtest/gtest.h>

#include "chart/elements/ElementTypes.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "support/Contrast.h"
#include "support/TestApp.h"
#include "support/TestSymbols.h"
#include "symbols/SymbolRules.h"
#include "symbols/airport/OverlapPreventer.h"
#include "symbols/points/POIRenderer.h"

namespace {

// Creates an element from the lines of its form, which are separated by "|". Without a position it lies in
// the middle of the map.
std::unique_ptr<IChartElement> element(const std::string& lines) {
  IniFile form;
  // The kind comes first and without a key, because Type= is put in front: "VOR|Ident=FAR" becomes
  // the lines Type=VOR and Ident=FAR.
  form.setFromString("Type=" + replaceString(lines, "|", "\n") + "\n");
  return readChartElement(form);
}

// A line of 3 km through the middle of the map.
std::string ground(const std::string& fields) {
  // The fields stand before the first section header, as in an ini text they would otherwise
  // belong to [p0].
  return "GROUNDGEOMETRY|" + fields + "|posCount=2|[p0]|Long=-0.01|Lat=-0.01|[p1]|Long=0.01|Lat=0.01";
}

class RenderersTest : public testing::Test {
 protected:
  bool passes(const IChartElement& element, int index = 0) {
    return renderers.of(element).isPotentiallyRenderable(index, map.conditions, staticRecordOf(element));
  }
  bool isHit(const IChartElement& element, int right = 0, int down = 0) {
    // {400, 240} is the middle of the 800 by 480 map. Pixels count downwards, so a point above it
    // has a negative value for down.
    return renderers.of(element).isMouseOver2D(map, element, 0, {400 + right, 240 + down});
  }
  // The labels that the element asks for, each followed by "|".
  std::wstring labelsOf(const std::string& form, double area) {
    const auto drawn = element(form);
    map.conditions.screenSquareDegrees = area;
    map.forgetLabels();
    // Drawn three times, once selected and twice not, so an element that asks again for a label it
    // already has shows up with a repeated text.
    for (const bool selected : {true, false, false}) renderers.of(*drawn).render2D(*drawn, map, 0, selected);
    std::wstring texts;
    for (const TextLabel& label : map.texts) texts += label.text + L"|";
    return texts;
  }

  TestApp app;
  TestRenderers renderers{app};
  TestMapView map{{800, 480}};
  MapLayers& layers = map.conditions.layers;
};

}  // namespace

TEST_F(RenderersTest, EachKindIsShownUpToItsZoomLimit) {
  const std::pair<std::string, double> limits[] = {{"AIRPORT", 55},
                                                   {"AIRWAY_SEGMENT|lowAltUsage=1", 30},
                                                   {"OBSTRUCTION|AGL=100", 15},
                                                   {"VOR", 13.5},
                                                   {"VOR|usedByAirways=1|lowAltUsage=1", 30},
                                                   {"VOR|usedByAirways=1|highAltUsage=1", 13.5},
                                                   {"NDB", 2.5},
                                                   {"WAYPOINT|pub=1", 0.3},
                                                   {"WAYPOINT|pub=1|rp=1", 0.99999},
                                                   {"WAYPOINT|usedByAirways=1|lowAltUsage=1", 15},
                                                   {"POI|type=city", 0.87},
                                                   {"POI|type=village", 0.044},
                                                   {"POI|type=peak", 0.5},
                                                   {"POI|type=LAKE_400", 2.5},
                                                   {ground("type=1"), 0.085},
                                                   {ground("type=9"), 4.21},
                                                   {ground("type=10"), 0.44},
                                                   {ground("type=11"), 0.085},
                                                   {ground("type=11|additionalData=300"), 27},
                                                   {ground("type=12"), 12},
                                                   {ground("type=14"), 11},
                                                   {ground("type=20"), 0.085}};
  // With airways switched on, the zoom alone decides for them too.
  layers.airways = true;
  for (const auto& [form, limit] : limits) {
    const auto shown = element(form);
    // At the limit itself the element is still shown, a thousandth beyond it is hidden. Ground
    // geometry can be seen at its limit but not tapped.
    for (const double area : {limit, limit * 1.001}) {
      map.conditions.screenSquareDegrees = area;
      EXPECT_EQ(passes(*shown), area == limit) << form;
      const bool isTooFarToTap = shown->getType() == IChartElement::GROUNDGEOMETRY;
      EXPECT_EQ(isHit(*shown), area == limit && !isTooFarToTap) << form;
    }
  }
}

TEST_F(RenderersTest, EachSwitchRemovesItsKinds) {
  const std::pair<std::string, bool MapLayers::*> switches[] = {
      {"AIRPORT|Prv=1", &MapLayers::privateAirports},
      {"AIRPORT|Gldr=1", &MapLayers::glider},
      {"AIRPORT|Clsd=1", &MapLayers::closed},
      {"AIRPORT|Heli=1", &MapLayers::heliports},
      {"AIRPORT|Heli=1|RunCnt=1|[Run0]|Len=150", &MapLayers::heliports},
      {"MARK", &MapLayers::marks},
      {"OBSTRUCTION|AGL=100", &MapLayers::terrainEnable},
      {"AIRWAY_SEGMENT|lowAltUsage=1", &MapLayers::airways},
      {"AIRWAY_SEGMENT|lowAltUsage=1", &MapLayers::lowIFR},
      {"AIRWAY_SEGMENT|highAltUsage=1", &MapLayers::highIFR},
      {"POI|type=country", &MapLayers::pois},
      {"POI|type=town", &MapLayers::cities},
      {"POI|type=volcano", &MapLayers::peaks},
      {ground("type=19"), &MapLayers::taxiways},
      {ground("type=9"), &MapLayers::highways},
      {ground("type=10"), &MapLayers::railways},
      {ground("type=13"), &MapLayers::water},
      {ground("type=12"), &MapLayers::coastlines},
      {ground("type=14"), &MapLayers::countryborders}};
  map.show({0, 0}, 10);
  for (const auto& [form, own] : switches)
    for (const auto& [ignored, off] : switches) {
      // All of the listed switches are on but one. Members are compared, not entries, so one that
      // is listed twice, like heliports, gets the same value both times.
      for (const auto& each : switches) layers.*each.second = each.second != off;
      // An element also needs the switches above its own: a POI needs pois, an airway needs
      // airways, and a low one lowIFR, whichever entry it comes from.
      const bool needsIt =
          off == own || (off == &MapLayers::pois && form.starts_with("POI")) ||
          (form.starts_with("AIRWAY") &&
           (off == &MapLayers::airways || (off == &MapLayers::lowIFR && form.find("low") != form.npos)));
      const auto shown = element(form);
      EXPECT_EQ(isHit(*shown), !needsIt) << form << " without the switch of " << ignored;
      // The quick filter may let through what the hit test rejects, but it must not hold back
      // something visible.
      EXPECT_TRUE(needsIt || passes(*shown)) << form;
    }
}

TEST_F(RenderersTest, WhatThePilotFliesToOrHasMadeIsShownAllTheSame) {
  // Wider than the 13.5 of a VOR and the 2.5 of an NDB. An airport may be seen up to 55, so this
  // one is hidden by its kind, not by the zoom.
  map.conditions.screenSquareDegrees = 14;
  for (const char* form : {"AIRPORT|Prv=1|Clsd=1|Heli=1", "VOR", "NDB", "WAYPOINT"}) {
    renderers.context.target = 7;
    EXPECT_FALSE(passes(*element(form), 6)) << form;
    EXPECT_TRUE(passes(*element(form), 7)) << form;
  }
  // The index -1 passes without being the target, which is still 7.
  EXPECT_TRUE(passes(*element("WAYPOINT"), -1));
}

TEST_F(RenderersTest, KindsOutsideTheTablesAreNeitherShownNorHarmful) {
  map.show({0, 0}, 10);
  for (const std::string& form : {ground("type=21"), ground("type=41"), std::string("POI|type=nonsense")}) {
    const auto odd = element(form);
    EXPECT_FALSE(isHit(*odd)) << form;
    // Drawing must get by without an entry in the tables: it neither fails nor asks for a label.
    renderers.of(*odd).render2D(*odd, map, 0, false);
    renderers.of(*odd).renderSketch(*odd, {0, 0, 100, 100});
    EXPECT_LT(renderers.of(*odd).getPriority(*odd), 300);
  }
  EXPECT_TRUE(map.texts.empty());
}

TEST_F(RenderersTest, SmallWatersGoFirst) {
  const auto lake = element(ground("type=13|geotype=1|additionalData=100"));  // 1.5 square kilometres
  // 1.5e6 of 1.4e10 square metres is a little more than a ten-thousandth of the panel, 1.5e6 of
  // 1.6e10 a little less. The lake disappears between the two.
  map.conditions.panelSquareMetres = 1.4e10;
  EXPECT_TRUE(passes(*lake));
  map.conditions.panelSquareMetres = 1.6e10;
  EXPECT_FALSE(passes(*lake));
}

TEST_F(RenderersTest, AFingerHitsWithinTheSymbolsReach) {
  ASSERT_EQ(map.conditions.mapElementSize, 24);
  map.show({0, 0}, 10);
  const struct {
    std::string form;
    int right, down;  // the last pixel that hits, going that way
  } cases[] = {{"VOR", 12, 0},
               {"VOR", 0, -12},
               {"AIRPORT", -15, 0},
               {"POI|type=city", 9, 0},
               {"OBSTRUCTION|AGL=100", 7, 0},
               {"OBSTRUCTION|AGL=100", 0, -14},
               {ground("type=9"), 16, 0}};
  for (const auto& [form, right, down] : cases) {
    EXPECT_TRUE(isHit(*element(form), right, down)) << form;
    // One pixel further must miss. The ground line runs diagonally, so 16 pixels to the right are
    // 11.3 away from it, 17 are just about 12 and 18 are 12.7. It therefore gets one pixel more,
    // to be clearly beyond its reach.
    EXPECT_FALSE(
        isHit(*element(form), right + (right > 0) - (right < 0) + (form[0] == 'G'), down - (down < 0)))
        << form;
  }
  // At 10 metres per pixel, 0.01 degrees are about 111 pixels, so the triangle ends where right
  // and up add up to 111: 30 + 30 lies inside, 80 + 80 outside, though still within its box.
  const auto apron = element(
      "GROUNDGEOMETRY|type=4|geotype=1|posCount=3|[p0]|Long=0|Lat=0|[p1]|Long=0.01|Lat=0|[p2]|Long=0|Lat=0."
      "01");
  EXPECT_TRUE(isHit(*apron, 30, -30));
  EXPECT_FALSE(isHit(*apron, 80, -80));
}

TEST_F(RenderersTest, AnObstacleWarnsUntilItIsFarBelow) {
  const auto mast = element("OBSTRUCTION|AGL=300|MSL=1900");
  IChartElementRenderer& renderer = renderers.of(*mast);
  EXPECT_TRUE(passes(*mast)) << "the altitude isn't known";
  // From 3000 ft the mast's top at 1900 is 1100 ft below and still shown. With a top at 1899 it is
  // one foot too far down.
  map.conditions.altitudeMetres = 3000 * 0.3048;
  EXPECT_TRUE(passes(*mast));
  EXPECT_FALSE(passes(*element("OBSTRUCTION|AGL=300|MSL=1899")));

  // 1100 ft above the mast is 914.4 m. Crossing that height either way shows or hides it, and
  // staying above it changes nothing. Below it the mast is visible, and a change of more than 20 m
  // counts.
  for (const auto& [from, to, changes] :
       {std::array{700, 720, 0}, {700, 721, 1}, {910, 920, 1}, {920, 910, 1}, {920, 2000, 0}})
    EXPECT_EQ(renderer.will2DMapChange(map.conditions, *mast, from, to), changes) << from << " to " << to;
  // Now the mast also matters from far above, so the climb from 920 to 2000 changes the map.
  layers.lowObstacles = true;
  EXPECT_TRUE(renderer.will2DMapChange(map.conditions, *mast, 920, 2000));
  EXPECT_FALSE(renderer.will2DMapChange(map.conditions, *element("OBSTRUCTION|AGL=19"), 0, 100));
}

TEST_F(RenderersTest, EachAsksOnceForTheLabelThatFitsTheZoom) {
  layers.marks = layers.privateAirports = true;
  // Up to 0.2 the name joins the ident, beyond that the ident stands alone. The umlauts take two
  // bytes each in UTF-8, and shortening a name must not split one.
  const std::string airport = "AIRPORT|Ident=XXAB|Name=Überlingen am Bodensee";
  EXPECT_EQ(labelsOf(airport, 0.21), L"XXAB|");
  EXPECT_EQ(labelsOf(airport, 0.2), L"Überlingen am..\nXXAB|");
  EXPECT_EQ(labelsOf("AIRPORT|Name=ÄÖÜäöüÄÖÜäöüÄÖÜä", 0.2), L"ÄÖÜäö..|");
  // The layer for private airports is on, so it is the zoom at which this one gets no label.
  EXPECT_EQ(labelsOf(airport + "|Prv=1", 0.2), L"");
  EXPECT_EQ(labelsOf("MARK|Name=Grüße aus Überlingen", 0.2), L"Grüße aus Überlingen|");
  EXPECT_EQ(labelsOf("MARK|Name=Grüße aus Überlingen", 0.25), L"Grüße aus|");
  EXPECT_EQ(labelsOf("MARK|Name=Home", 0.3), L"");
  EXPECT_EQ(labelsOf("WAYPOINT|Ident=LORAM|pub=1", 0.1), L"");
  EXPECT_EQ(labelsOf("WAYPOINT|Ident=LORAM|pub=1", 0.075), L"LORAM|");
  EXPECT_EQ(labelsOf("WAYPOINT|Ident=LORAM|usedByAirways=1", 0.075), L"");
  EXPECT_EQ(labelsOf("POI|type=peak|name=Horn|Alt=8461", 0.095), L"Horn\n8461|");
  EXPECT_EQ(labelsOf("POI|type=peak|name=Horn|Alt=8461", 0.1), L"");
  EXPECT_EQ(labelsOf("VOR|Ident=FAR|Long=5", 1), L"");
}

TEST_F(RenderersTest, EachNameStandsOutFromItsPlate) {
  constexpr double readable = 4.5;
  layers.marks = true;
  for (const Style2D style : {Style2D::DARK, Style2D::LIGHT})
    for (const bool hasBackground : {false, true})
      for (const char* form :
           {"AIRPORT|Ident=XXAB|Towered=1", "AIRPORT|Ident=XXAB", "VOR|Ident=FAR", "NDB|Ident=FA",
            "WAYPOINT|Ident=LORAM|pub=1", "WAYPOINT|Ident=LORAM|pub=1|rp=1", "MARK|Name=barn",
            "AIRPORT|Ident=XXAB|RunCnt=1|[Run0]|Dir=90|Len=6000|Name1=27R"}) {
        map.conditions.style = style;
        map.conditions.hasBackground = hasBackground;
        // Without a label the loop below would have nothing to check.
        EXPECT_NE(labelsOf(form, 0.01), L"") << form;
        for (const TextLabel& label : map.texts) {
          const double contrast = getContrast(label.colour, label.backgroundColour.value_or(0));
          // Only a label with a plate is judged, since the other kind has no ground of its own.
          EXPECT_TRUE(!label.drawBackground || contrast >= readable) << form;
        }
      }
}

TEST_F(RenderersTest, AnAirportNamesItsRunwaysWhenTheyAreDrawnOrFlownTo) {
  // Only one end of the runway has a name. The other one, 09, follows from the direction 90.
  const std::string airport = "AIRPORT|Ident=XXAB|RunCnt=1|[Run0]|Dir=90|Len=6000|Name1=27R";
  EXPECT_EQ(labelsOf(airport, 1), L"XXAB|");
  map.show({0, 0}, 20);
  EXPECT_EQ(labelsOf(airport, 0.01), L"09|27R|");

  map.show({0, 0}, 100);
  renderers.context.target = 0;
  renderers.context.skies[0] = {};
  ASSERT_EQ(labelsOf(airport, 1), L"09|27R|XXAB|");
  // Half of the runway's 6000 ft is 914.4 m, and the label lies 18520 m, which is 10 nautical
  // miles, beyond that end. At 100 metres per pixel this is 194.3 pixels to the left of the
  // middle, at 205.7.
  EXPECT_NEAR(map.view.toPanel(map.texts[0].anchor.position).X, 400 - (914.4 + 18520) / 100, 0.1);
  EXPECT_EQ(map.callbacks.size(), 1u);
}

TEST_F(RenderersTest, ListsAndTitlesNameTheElementAndWhatToTune) {
  // The label is joined with its details, and the title with its subtitle, by "|". The kHz are
  // filled up to three digits, so 118 and 5 give 118.005, and a negative or empty frequency reads
  // n/a. An airport is called (water) when both runways are water; one of grass is enough to drop
  // the word.
  const struct {
    std::string form, list;
    std::wstring titles;
  } cases[] = {
      {"AIRPORT|Ident=XXAB|Name=Hofen|FreqCnt=1|[Freq0]|Name=TWR|Count=2|MHZ0=118|KHZ0=5|MHZ1=121|KHZ1=900",
       "XXAB|Hofen|TWR|118.005, 121.900", L"XXAB Hofen|118.005, 121.900 TWR\n"},
      {"AIRPORT|Prv=1|Heli=1", "", L"Private Heliport|"},
      {"AIRPORT|Ident=A|Name=Bay|Clsd=1", "A (closed)", L"A (closed) Bay|"},
      {"AIRPORT|Name=Bay|Clsd=1", "(closed) Bay", L"(closed) Bay|"},
      {"AIRPORT|Clsd=1", "(closed)", L"(closed) Airport|"},
      {"AIRPORT|Ident=A|Name=Bay|RunCnt=2|[Run0]|Type=WATER|[Run1]|Type=WATER", "A (water)",
       L"A (water) Bay|"},
      {"AIRPORT|Ident=A|Name=Bay|RunCnt=2|[Run0]|Type=WATER|[Run1]|Type=GRASS", "A", L"A Bay|"},
      {"VOR|Ident=ABC|Name=Süd|VORType=VORDME|MHZ=112|KHZ=50|Tacan=57Y", "VOR/DME: ABC|112.050 / 57Y",
       L"ABC Süd|VORDME: 112.050 / 57Y"},
      {"VOR|Name=Base|VORType=TACAN|Tacan=82X", "TACAN: |82X", L"Base|TACAN: 82X"},
      {"NDB|Ident=AB|Name=Town|Freq=375", "NDB: AB|375 kHz", L"AB Town|NDB: 375 kHz "},
      {"VOR|Ident=A|MHZ=113|KHZ=-1", "VOR: A|n/A", L"A |VOR: n/A"},
      {"NDB|Ident=A", "NDB: A|n/A", L"A |NDB: n/A "},
      {"AIRPORT|Ident=A|FreqCnt=1|[Freq0]|Name=TWR|Count=1|MHZ0=|KHZ0=", "A|TWR|n/A", L"A |n/A TWR\n"},
      {"WAYPOINT|Ident=LORAM", "WPT: LORAM", L"LORAM|Waypoint"},
      {"OBSTRUCTION|MSL=1250", "1250 ft MSL", L"Obstruction|"},
      {"POI|type=peak|name=Alpha|Alt=8461", "Peak: Alpha\n(8461ft)", L"Alpha|"}};
  for (const auto& each : cases) {
    const auto named = element(each.form);
    const IChartElementRenderer& renderer = renderers.of(*named);
    std::string list = renderer.getSelectionListLabel(*named, renderers.context.units);
    for (const std::string& line : renderer.getSelectionListDetails(*named, renderers.context.units, true))
      list += "|" + line;
    EXPECT_EQ(list, each.list);
    const auto [title, subtitle] = renderer.getTitles(*named, renderers.context.units);
    EXPECT_EQ(title + L"|" + subtitle, each.titles);
  }
}

TEST_F(RenderersTest, TheFrequencyShownIsTheOneThatAPilotCalls) {
  // The first choice of each list is the best one.
  const std::vector<std::string> choices[] = {{"Z-Twr", "Tower", "Info"},  {"Tower", "Hofen Tower"},
                                              {"Radio", "ATIS", "Towers"}, {"Hofen", "Radio"},
                                              {"xxab (1)", "RDO"},         {"Approach", "Ground"}};
  // Tower counts as a whole word, so Towers isn't one. The airport's own name or ident counts as
  // well, even in small letters.
  for (const std::vector<std::string>& names : choices) {
    // The count says 9, but only two or three sections follow. Those that are absent must not be
    // chosen.
    std::string form = "AIRPORT|Ident=XXAB|Name=Bad Hofen|FreqCnt=9";
    for (std::size_t i = 0; i < names.size(); ++i)
      form += "|[Freq" + std::to_string(i) + "]|Name=" + names[i];
    const auto airport = element(form);
    // With the last argument false the airport's name is left out, so the first line is the name
    // of the frequency.
    EXPECT_EQ(renderers.of(*airport).getSelectionListDetails(*airport, renderers.context.units, false).at(0),
              names[0]);
  }
}

TEST(POIRenderer, WrapsANameNearItsThirteenthCharacter) {
  // The break goes to the space or hyphen nearest to the thirteenth character, and a hyphen gives
  // way to it. In the fourth name the spaces follow 4 and 15 characters, and 15 is nearer. A long
  // word without such a place is cut after 18 characters.
  const std::pair<const wchar_t*, const wchar_t*> cases[] = {
      {L"Thirteen long", L"Thirteen long"},
      {L"Garmisch-Partenkirchen", L"Garmisch\nPartenkirchen"},
      {L"Aaaaaaaaaaa bbb cccc", L"Aaaaaaaaaaa\nbbb cccc"},
      {L"Aaaa bbbbbbbbbb cccc", L"Aaaa bbbbbbbbbb\ncccc"},
      {L"Llanfairpwllgwyngyllgogery", L"Llanfairpwllgwyngy.."},
      {L"Sankt Maria im Tale der langen Namen", L"Sankt Maria im\nTale der lang.."}};
  for (const auto& [name, wrapped] : cases) EXPECT_EQ(POIRenderer::wrapName(name), wrapped);
}

TEST(OverlapPreventer, PartsBoxesTheShortWayAndLeavesOthersAlone) {
  OverlapPreventer boxes{{{{0, 0, 40, 20}}, {{5, 14, 45, 34}}, {{100, 0, 140, 20}}}};
  // With 0 nothing moves, although the first two boxes overlap.
  boxes.pushApart(0);
  EXPECT_EQ(toPixelRectangle(boxes.records[0].rectangle), irr::core::recti(0, 0, 40, 20));
  // The first two boxes share 35 pixels across but only 6 down, from 14 to 20. So they part
  // vertically by 3 pixels each and meet at 17. The third touches neither and stays.
  boxes.pushApart(5);
  EXPECT_EQ(toPixelRectangle(boxes.records[0].rectangle), irr::core::recti(0, -3, 40, 17));
  EXPECT_EQ(toPixelRectangle(boxes.records[1].rectangle), irr::core::recti(5, 17, 45, 37));
  EXPECT_EQ(toPixelRectangle(boxes.records[2].rectangle), irr::core::recti(100, 0, 140, 20));
}
