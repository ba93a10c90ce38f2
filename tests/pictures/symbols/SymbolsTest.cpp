/*
 * Draws the practice chart, single symbols and sketches in a real window and judges the captured
 * images by counting pixels of expected colours. The fixture gathers the chart's elements once, in
 * the order of drawing; `drawChart` then renders symbols, gathers labels and lets these settle
 * before they are painted. Tests set `map.conditions` and `renderers.context` before they draw a
 * frame. Pixel coordinates are written out for a window of 1280 by 720, whose middle is at 640,
 * 360.
 */
#include <gtest/gtest.h>

#include "chart/elements/AirportElement.h"
#include "chart/elements/ObstructionElement.h"
#include "core/Logger.h"
#include "map2d/labels/MapLabels.h"
#include "support/Pictures.h"
#include "support/Program.h"
#include "support/TestApp.h"
#include "support/TestChart.h"
#include "support/TestSymbols.h"
#include "symbols/weather/WeatherRenderer.h"

using irr::core::recti;
using irr::core::vector2di;
using irr::video::IImage;

namespace {

// These have no alpha: `frame` adds an opaque one, and `count` compares red, green and blue only.
constexpr int darkGround = 0x25311B, lightGround = 0xE8FFDB, window = 0x283C4E;

// Counts the pixels whose three channels each differ from `colour` by at most `tolerance`. The
// right and lower edges of `part` are excluded, so {600, 361, 680, 371} covers 80 * 10 = 800
// pixels.
int count(const IImage& image, const recti& part, int colour, int tolerance = 0) {
  const auto isNear = [&](int other) {
    return std::ranges::all_of(std::array{0, 8, 16}, [&](int bit) {
      return std::abs((other >> bit & 255) - (colour >> bit & 255)) <= tolerance;
    });
  };
  int found = 0;
  for (int y = part.UpperLeftCorner.Y; y < part.LowerRightCorner.Y; ++y)
    for (int x = part.UpperLeftCorner.X; x < part.LowerRightCorner.X; ++x)
      found += isNear(pixel(image, x, y));
  return found;
}

// With the far edges excluded, the sides are 2 * reach long: a reach of 4 gives 8 * 8 = 64 pixels.
recti around(const vector2di& point, int reach) {
  return {point - vector2di(reach), point + vector2di(reach)};
}

class SymbolsTest : public testing::Test {
 protected:
  // Takes the indices 0, 1, 2 and so on until the chart returns null, then drops the airspaces and
  // sorts the rest by the priority that their renderers give them.
  SymbolsTest() {
    MapLayers& layers = map.conditions.layers;
    layers.airways = layers.highIFR = layers.marks = layers.privateAirports = layers.heliports =
        layers.glider = layers.closed = true;
    while (chart->getChartElement(int(indices.size()))) indices.push_back(int(indices.size()));
    std::erase_if(indices, [&](int index) { return at(index).getType() == IChartElement::AIRSPACE; });
    // The sort is stable, so elements of equal priority keep the chart's order and overlap in the
    // same way in each run.
    std::ranges::stable_sort(indices, {},
                             [&](int index) { return renderers.of(at(index)).getPriority(at(index)); });
  }

  const IChartElement& at(int index) { return *chart->getChartElement(index); }
  vector2di pixelOf(const ChartPosition& position) { return map.getProjection().toWholePixel(position); }
  engine::Ref<IImage> frame(int ground, const std::function<void()>& draw) {
    return drawFrame(app.device.get(), 0xFF000000 | ground, draw);
  }

  // Draws the whole practice region, with the labels at their final places.
  engine::Ref<IImage> drawChart(std::optional<int> selected = std::nullopt) {
    return frame(map.conditions.style == Style2D::DARK ? darkGround : lightGround, [&] {
      // The map gathers labels in `texts` and `callbacks`. Those of an earlier frame, perhaps at
      // another scale, must not come up again.
      map.forgetLabels();
      for (const int index : indices) renderers.of(at(index)).render2D(at(index), map, index, false);
      for (const int index : indices) renderers.of(at(index)).render2DText(at(index), map, index);
      // The selected element is drawn a second time, after all others, so that their symbols don't
      // cover its highlight.
      if (selected) renderers.of(at(*selected)).render2D(at(*selected), map, *selected, true);
      MapLabels labels(app);
      for (const TextLabel& label : map.texts) labels.addTextLabel(label, map.conditions);
      for (const CallbackLabel& label : map.callbacks) labels.addCallbackLabel(label);
      // Labels need several draws to reach their places. These draws go to a panel 5000 pixels
      // further right, outside the window, so that only the settled labels get into the picture.
      MapView unseen = map.view;
      unseen.setPanel(map.view.getPanel() + vector2di(5000, 0));
      waitUntil([&] { return labels.draw(unseen), labels.isSettled(); });
      labels.draw(map.view);
    });
  }

  // Members are built in this order: `app` has to stand before the renderers that take it. The
  // constructor's body then uses them all.
  TestApp app{createWindowDevice(1280, 720)};
  TestRenderers renderers{app};
  TestMapView map{{1280, 720}};
  TestChart chart;
  std::vector<int> indices;  // in the order of drawing
};

}  // namespace

TEST_F(SymbolsTest, EachStyleShowsAirportsAndBeaconsInItsColoursWithTheirNames) {
  const int airport = chart.find("XXIN"), vor = chart.find("XNW");
  renderers.context.skies[chart.find("XXSK")] = {.cover = SkyCondition::BROKEN,
                                                 .ceilingFeet = 1200,
                                                 .windDirection = 320,
                                                 .windKnots = 15,
                                                 .rain = true};
  const struct {
    Style2D style;
    int airport, vor, airportName;
  } looks[] = {{Style2D::DARK, 0x0F5FB4, 0xFFFFFF, 0xBDDFFF},
               {Style2D::LIGHT, 0x0012B4, 0x0019B4, 0x0012B4},
               {Style2D::LIGHT_TILES, 0x0012B4, 0x0019B4, 0x0012B4}};
  for (const auto& look : looks) {
    map.conditions.style = look.style;
    map.show({0, 0.02}, 92);
    const auto image = drawChart();
    // The tolerance of 30 also accepts pixels that are slightly blended with the ground. The name
    // below must have its exact colour.
    EXPECT_GT(count(*image, around(pixelOf(at(airport).getPosition()), 18), look.airport, 30), 50);
    EXPECT_GT(count(*image, around(pixelOf(at(vor).getPosition()), 18), look.vor, 30), 20);
    EXPECT_GT(count(*image, around(pixelOf(at(airport).getPosition()), 100), look.airportName), 50);
  }
}

TEST_F(SymbolsTest, AnAirportGrowsIntoItsRunwaysAndTheTargetGetsCentreLines) {
  const int index = chart.find("XXIN");
  const Runway runway = elementAs<AirportElement>(&at(index))->runways[0];
  for (const Style2D style : {Style2D::DARK, Style2D::LIGHT})
    for (const double metresPerPixel : {35., 12., 3.5}) {
      // At 35 and 12 metres per pixel the airport is the target and not selected; at 3.5 it is
      // selected and no longer the target. So 35 shows only the centre line, 12 the centre line
      // and the lights, 3.5 the lights and the highlight.
      map.conditions.style = style;
      map.show(at(index).getPosition(), metresPerPixel);
      renderers.context.target = metresPerPixel > 5 ? index : -1;
      const auto image = drawChart(metresPerPixel > 5 ? std::nullopt : std::optional(index));
      const vector2di threshold = pixelOf(*runway.threshold0);
      EXPECT_EQ(count(*image, around(threshold + vector2di(20, 0), 8), 0xFFFF00) > 0, metresPerPixel < 20)
          << "lights";
      EXPECT_EQ(count(*image, around(threshold - vector2di(150, 0), 12), 0x00FF00) > 0, metresPerPixel > 5)
          << "centre line";
      // The map is centred on the airport, so its highlight must lie around the middle of the
      // window.
      EXPECT_EQ(count(*image, around({640, 360}, 60), 0x00E5FF) > 0, metresPerPixel < 5) << "highlight";
    }
}

TEST_F(SymbolsTest, AMastGoesFromRedByYellowToGreenAndThenAway) {
  const auto& mast = *elementAs<ObstructionElement>(&at(chart.find(IChartElement::OBSTRUCTION, "1450")));
  map.show(mast.position, 20);
  for (const auto& [metresAbove, colour] : {std::pair{-300., 0xFF0000},
                                            {50., 0xFF0000},
                                            {137.5, 0xFFFF00},
                                            {300., 0x00FF00},
                                            {340., darkGround}}) {
    // The mast's height is in feet, the altitude in metres, hence the factor 0.3048.
    map.conditions.altitudeMetres = mast.MSL * 0.3048 + metresAbove;
    const auto image = frame(darkGround, [&] { renderers.of(mast).render2D(mast, map, 0, false); });
    // The part has 24 * 22 = 528 pixels. At 340 metres above the top, more than 527 must show the
    // ground, which means all of them: the mast is gone.
    EXPECT_GT(count(*image, {628, 338, 652, 360}, colour), colour == darkGround ? 24 * 22 - 1 : 10)
        << metresAbove;
    // The mast's position is at y = 360. Nothing may be painted in the ten rows from 361 on.
    EXPECT_EQ(count(*image, {600, 361, 680, 371}, darkGround), 800) << "it stands on its place";
  }
}

TEST_F(SymbolsTest, EverySketchStaysInItsPlace) {
  std::vector<int> sketched;
  std::set<std::string> seen;
  for (const int index : indices) {
    const IChartElement::Type type = at(index).getType();
    // Elements are of one kind if they share the type and the start of their label: four
    // characters for airports and VORs, one for the others. The first element of each kind gets a
    // sketch.
    const std::string kind =
        renderers.of(at(index))
            .getSelectionListLabel(at(index), renderers.context.units)
            .substr(0, type == IChartElement::AIRPORT || type == IChartElement::VOR ? 4 : 1);
    if (type != IChartElement::GROUNDGEOMETRY && seen.insert(std::to_string(type) + kind).second)
      sketched.push_back(index);
  }
  // Eight columns of 160 and four rows of 180 pixels fill the window, hence the limit of 32 below.
  // A place is 2 pixels smaller each way, which leaves a gap to its neighbours. Number 9, for
  // example, starts at 160, 180.
  const auto placeOf = [](std::size_t i) {
    return recti(vector2di(i % 8 * 160, i / 8 * 180), irr::core::dimension2di(158, 178));
  };
  ASSERT_LE(sketched.size(), 32u);
  const auto image = frame(window, [&] {
    for (std::size_t i = 0; i < sketched.size(); ++i)
      renderers.of(at(sketched[i])).renderSketch(at(sketched[i]), placeOf(i));
  });
  for (std::size_t i = 0; i < sketched.size(); ++i) {
    const recti place = placeOf(i);
    // A place has 158 * 178 = 28124 pixels; more than 200 of them must be painted.
    EXPECT_LT(count(*image, place, window), place.getArea() - 200) << i;
    // The column of pixels just right of the place lies in the gap. It must keep the window's
    // colour over its whole height, or the sketch has run over its edge.
    EXPECT_EQ(
        count(*image,
              {{place.LowerRightCorner.X, place.UpperLeftCorner.Y}, place.LowerRightCorner + vector2di(1, 0)},
              window),
        place.getHeight())
        << i;
  }
}

// Both circuits lie north of an east-west runway: left from 09, right from 27.
TEST_F(SymbolsTest, ASketchTellsTheCircuitAndHowWellThresholdsAreKnown) {
  AirportElement airport;
  Runway& runway = airport.runways.emplace_back();
  runway.Type = Runway::GRASS, runway.direction = 90, runway.lengthFeet = 3000,
  runway.patternSide0 = Runway::LEFT, runway.patternSide1 = Runway::RIGHT;
  // 3000 feet are 914.4 metres. Half of that, 457.2, divided by 111195 metres per degree puts this
  // threshold west of 0, 0, so that the runway's middle lies there. The other threshold is not
  // set, and its end must get another colour.
  runway.threshold0 = {-457.2 / 111195, 0};
  airport.refresh();
  const auto image = frame(window, [&] { renderers.of(airport).renderSketch(airport, {0, 0, 800, 600}); });
  EXPECT_TRUE(shows(*image, {{250, 300, 0x008000}}));
  EXPECT_GT(count(*image, around({120, 300}, 15), 0xFFFF21), 100);
  EXPECT_GT(count(*image, around({680, 300}, 15), 0xFF5858), 100);
  // North is up: the white of the circuits must be above the runway's line at y = 300 at both
  // ends, and none below it.
  for (const int x : {70, 680}) {
    EXPECT_GT(count(*image, {x, 260, x + 50, 288}, 0xFFFFFF), 30);
    EXPECT_EQ(count(*image, {x, 312, x + 50, 340}, 0xFFFFFF), 0);
  }
}

TEST_F(SymbolsTest, AMissingPictureIsLeftOutAndLoggedOnce) {
  const TempFolder folder;
  const Logger log(folder / "");
  testing::internal::CaptureStdout();
  // Both pictures have the same name, so the second one must not log again.
  const SymbolPicture first(app, "noSuchSymbol"), second(app, "noSuchSymbol");
  const std::string logged = testing::internal::GetCapturedStdout();
  EXPECT_NE(logged.find("Missing picture: media/noSuchSymbol.png"), logged.npos);
  // The first and the last place of the message are the same only if it stands there once.
  EXPECT_EQ(logged.find("Missing picture"), logged.rfind("Missing picture"));
  EXPECT_TRUE(shows(*frame(window, [&] { second.draw({50, 50}, 40); }), {{50, 50, window}}));
}

TEST_F(SymbolsTest, WeatherShowsSkyAndWindAndItsBarbTurnsWithTheMap) {
  std::map<int, SkyCondition>& skies = renderers.context.skies;
  // Twelve skies mix the covers with the other conditions. The wind grows by 5.2 knots from one to
  // the next, from calm at 0 to 57.2 at 11, and comes from north throughout.
  for (int i = 0; i < 12; ++i) {
    SkyCondition& sky = skies[i];
    sky.cover = SkyCondition::Cover(i % 5);
    if (sky.cover >= SkyCondition::BROKEN) sky.ceilingFeet = i * i * 150 - 1000;
    sky.windDirection = 0, sky.windKnots = i * 5.2f, sky.night = i % 3 == 2;
    sky.fog = i == 6 || i == 9, sky.rain = i >= 7, sky.heavy = i >= 9, sky.freezing = i == 8,
    sky.snow = sky.thunderstorm = i == 9 || i == 11;
  }
  WeatherRenderer weather(renderers.context);
  // Each sky has its column, 100 pixels wide. Row 0 is drawn with the map unturned, row 1 with a
  // turn of 90 degrees, and row 2 is for the index without a report.
  const auto middleOf = [](int i, int row) { return vector2di(90 + i * 100, 150 + row * 200); };
  for (const int ground : {darkGround, lightGround}) {
    const auto image = frame(ground, [&] {
      for (int i = 0; i < 12; ++i)
        for (const int row : {0, 1})
          weather.render(i, around(middleOf(i, row), 20), {0, 0, 1280, 720}, row * 90);
      weather.render(99, around(middleOf(0, 2), 20), {0, 0, 1280, 720}, 0);
    });
    // The part has 64 pixels, so a single one that differs from the ground counts as paint.
    const auto isPainted = [&](const vector2di& point) {
      return count(*image, around(point, 4), ground) < 64;
    };
    EXPECT_FALSE(isPainted(middleOf(0, 0) - vector2di(0, 30))) << "calm";
    EXPECT_TRUE(isPainted(middleOf(1, 0) - vector2di(0, 30)) &&
                !isPainted(middleOf(1, 0) - vector2di(30, 0)));
    // With the turn of 90 degrees, the barb that pointed up in row 0 must point left.
    EXPECT_TRUE(isPainted(middleOf(1, 1) - vector2di(30, 0)) &&
                !isPainted(middleOf(1, 1) - vector2di(0, 30)));
    // 57.2 knots paint the spot 52 pixels above the middle, 52 knots leave it bare.
    EXPECT_TRUE(isPainted(middleOf(11, 0) - vector2di(0, 52)) &&
                !isPainted(middleOf(10, 0) - vector2di(0, 52)))
        << "the speed";
    // Neither sky 0 nor sky 4 is at night, so the sun's absence in the latter comes from its
    // cover.
    EXPECT_GT(count(*image, around(middleOf(0, 0), 20), 0xFFE14D), 50) << "the sun";
    EXPECT_EQ(count(*image, around(middleOf(4, 0), 20), 0xFFE14D), 0) << "overcast";
    EXPECT_FALSE(isPainted(middleOf(0, 2))) << "no report";
  }
}
