/*
 * Checks the invented practice region from two sides. Tests with a TestChart look at the finished
 * elements: their types, their distance from the centre, the largest airport, and a region laid
 * elsewhere on the globe. The others read region.txt and test its geometry in kilometres east and
 * north, where land is what lies within a coast but not within a lake. The helpers at the top
 * supply the polygon and line tests for these.
 */
#include <gtest/gtest.h>

#include "chart/elements/AirportElement.h"
#include "chart/elements/AirspaceElement.h"
#include "core/math/Geodesy.h"
#include "core/math/InsidePolygon.h"
#include "practice/description/Landscape.h"
#include "support/Paths.h"
#include "support/TestChart.h"

namespace {

// A point with the member names that isInsidePolygon is given here; region points call theirs
// eastKm and northKm.
struct Flat {
  double X, Y;
};

bool isWithinOneOf(const std::vector<RegionLine>& outlines, const RegionPoint& point) {
  return std::ranges::any_of(outlines, [&](const RegionLine& line) {
    std::vector<Flat> outline;
    for (const RegionPoint& corner : line) outline.push_back({corner.eastKm, corner.northKm});
    return isInsidePolygon(Flat{point.eastKm, point.northKm}, outline);
  });
}

// Whether c and d lie on different sides of the line through a and b.
bool parts(RegionPoint a, RegionPoint b, RegionPoint c, RegionPoint d) {
  // The sign of the cross product tells the side. With a = (0, 0) and b = (2, 0), the point (1, 1)
  // gives 2 and (1, -1) gives -2. A point on the line gives 0, so mere touching does not count as
  // parting.
  const auto side = [&](RegionPoint p) {
    return (b.eastKm - a.eastKm) * (p.northKm - a.northKm) - (b.northKm - a.northKm) * (p.eastKm - a.eastKm);
  };
  return side(c) * side(d) < 0;
}

Description readRegion() { return readDescription(sourceFolder() + "tools/practice/region.txt"); }

}  // namespace

TEST(PracticeRegion, HasAllTypesNearItsCentreAndSaysThatItIsInvented) {
  TestChart chart;
  EXPECT_EQ(chart->getCurrentVendorName(), "practice");
  EXPECT_TRUE(chart.host.told.empty());
  std::set<int> types, references;
  for (int index = 0; index < chart->getStaticElementCount(); ++index) {
    const IChartElement* element = chart->getChartElement(index);
    // Has to end the test on null, as the element is used right below.
    ASSERT_TRUE(element) << index;
    types.insert(element->getType());
    for (int i = 0; i < element->getOutlinePointCount(); ++i)
      ASSERT_LT(calcDistance({0, 0}, element->getOutlinePoint(i)), 40e3) << index;
    // Collects the distinct references of the upper limits; three are expected across the
    // airspaces.
    if (const auto* airspace = elementAs<AirspaceElement>(element)) references.insert(airspace->topReference);
    if (const auto* airport = elementAs<AirportElement>(element)) {
      EXPECT_TRUE(airport->Ident.starts_with("XX") && airport->Name.starts_with("Practice")) << airport->Name;
      EXPECT_EQ(airport->remarks, "Invented. Not for navigation.");
    }
  }
  EXPECT_EQ(types.size(), 10u);
  EXPECT_EQ(references.size(), 3u);
  EXPECT_EQ(chart->findChartElementsInVicinity({0, 0}, 22, true).size(), 8u);
}

TEST(PracticeRegion, ItsLargestAirportHasParallelRunwaysAndAnIls) {
  TestChart chart;
  const auto& airport = *elementAs<AirportElement>(chart->getChartElement(chart.find("XXIN")));
  ASSERT_EQ(airport.runways.size(), 2u);
  const Runway& runway = airport.runways[0];
  EXPECT_NEAR(calcDistance(*runway.threshold0, *runway.threshold1), 2804, 1);  // 9200 feet
  EXPECT_NEAR(calcBearing(*runway.threshold0, *runway.threshold1), 90, 0.01);
  // Looking east along the runway, north is on the left, hence the L.
  EXPECT_GT(runway.threshold0->latitude, airport.runways[1].threshold0->latitude)
      << "09L is the northern one";
  EXPECT_EQ(airport.getNavFrequencies().count("RWY 09L ILS"), 1u);
  EXPECT_EQ(airport.frequencyGroups.size(), 4u);
}

TEST(PracticeRegion, WhatBelongsOnLandIsOnLand) {
  const Description region = readRegion();
  const Landscape land = getLandscape(region);
  const auto isDry = [&](RegionPoint at) {
    return isWithinOneOf(land.coasts, at) && !isWithinOneOf(land.lakes, at);
  };
  // The centre lies in water. This also shows that isDry can say no, without which the checks
  // below would prove little.
  EXPECT_FALSE(isDry({0, 0}));
  const std::set<std::string> onLand{"peak", "obstacle", "vor", "ndb", "highway", "railway"};
  // Of each statement the points 0, 4, 8 and so on are tested; those between may lie over water.
  for (const Statement& statement : region)
    for (std::size_t i = 0; onLand.contains(statement.kind) && i < statement.points.size(); i += 4)
      EXPECT_TRUE(isDry(statement.points[i])) << statement.name << " " << i;
  // A runway end must be on land exactly if its elevation is above 0, so an end on water needs 0
  // feet.
  for (const Landscape::Airfield& airfield : land.airfields)
    for (const Landscape::Strip& runway : airfield.runways)
      for (const RegionPoint& end : {runway.from, runway.to})
        EXPECT_EQ(isDry(end), end.feet > 0) << end.eastKm << "," << end.northKm;
}

TEST(PracticeRegion, NoCoastCrossesItself) {
  // Segments cross if each parts the ends of the other; one test alone would also hit a segment
  // that only meets the other's extension. j starts at i + 2 because neighbouring segments share a
  // corner.
  for (const RegionLine& coast : getLandscape(readRegion()).coasts)
    for (std::size_t i = 1; i < coast.size(); ++i)
      for (std::size_t j = i + 2; j < coast.size(); ++j)
        if (parts(coast[i - 1], coast[i], coast[j - 1], coast[j]) &&
            parts(coast[j - 1], coast[j], coast[i - 1], coast[i]))
          ADD_FAILURE() << coast[i].eastKm << "," << coast[i].northKm;
}

TEST(PracticeRegion, CanBeLaidAcrossTheDateLineInTheFarNorth) {
  const auto chart = TestChart::around({180, 60});
  // -180 and 180 are the same meridian, so the search must find the 8 elements that it finds
  // around {0, 0}, although a degree of longitude is only half as long at 60 degrees north.
  EXPECT_EQ((*chart)->findChartElementsInVicinity({-180, 60}, 22, true).size(), 8u);
}
