/*
 * Checks which airspaces a side profile crosses and between which samples. A profile is a row of
 * positions; the search compares them with the outlines of a chart and lists, for each crossing,
 * the element's number and its first and last sample. The search can run at once or in slices that
 * another profile takes over halfway. The later tests place short routes deep inside or just
 * within the corner of an airspace, where no edge is near or the chart's index doesn't list it.
 */
#include <gtest/gtest.h>

#include "chart/elements/AirspaceElement.h"
#include "procedures/profile/SideProfile.h"
#include "support/TestChart.h"

namespace {

AirspaceElement createAirspace(const char* kind, std::vector<ChartPosition> outline) {
  AirspaceElement airspace;
  airspace.Class = kind;
  airspace.vertices = std::move(outline);
  // The box is derived from the vertices, so it must be computed after they are set.
  airspace.recalculateBoundingBox();
  return airspace;
}

// The latitudes 0.1 to 0.3 enclose the profile, which runs along 0.2.
AirspaceElement createBox(const char* kind, double west, double east) {
  return createAirspace(kind, {{west, 0.3}, {east, 0.3}, {east, 0.1}, {west, 0.1}});
}

// The profile's sample i lies at longitude i / 10 - 1.
class AirspaceCrossings : public testing::Test {
 protected:
  static SideProfile createCall() {
    SideProfile call(21, 1, 222000);
    // Longitudes run from 359 over 0 to 1, while the outlines use negative values west of 0.
    // Sample 4 is at 359.4, which is -0.6.
    for (int i = 0; i <= 20; ++i) call.positions[i] = {std::fmod(359 + i / 10.0, 360), 0.2};
    return call;
  }
  void expectAllFound(SideProfile& call) {
    // Crossings may be found in any order of elements. The stable sort keeps the two of the
    // horseshoe in the order of their samples.
    std::ranges::stable_sort(call.airspaceCrossings, {}, &AirspaceCrossing::element);
    // The range ends with the first sample outside: the horseshoe's western arm covers -0.65 to
    // -0.35, so samples 4 to 6 are inside and 7, at -0.3, ends it. At the profile's end it is the
    // last sample, 20.
    EXPECT_EQ(call.airspaceCrossings,
              (std::vector<AirspaceCrossing>{{0, 0, 3}, {1, 4, 7}, {1, 14, 17}, {2, 18, 20}}));
    EXPECT_TRUE(call.isAirspaceSearchFinished());
  }

  const AirspaceElement atStart = createBox("CTR", -1.2, -0.75), atEnd = createBox("D", 0.75, 1.3);
  // The base lies south of the profile, which therefore meets the two arms separately.
  const AirspaceElement horseshoe = createAirspace("C", {{-0.65, 0.3},
                                                         {-0.35, 0.3},
                                                         {-0.35, 0.1},
                                                         {0.35, 0.1},
                                                         {0.35, 0.3},
                                                         {0.65, 0.3},
                                                         {0.65, 0.05},
                                                         {-0.65, 0.05}});
  // These three cover the whole profile but must not be listed. The filter below names FIR and
  // ZONE; TP is left out by the search itself.
  const AirspaceElement pattern = createBox("TP", -1, 1), region = createBox("FIR", -1, 1),
                        zone = createBox("ZONE", -1, 1);
  // Uses the addresses of the airspaces above, so they have to be declared first. Their order
  // gives the element numbers in the crossings.
  TestChart chart{{&atStart, &horseshoe, &atEnd, &pattern, &region, &zone}};
  const IsIrrelevantAirspace isIrrelevant = [](const std::string& kind) {
    return kind == "FIR" || kind == "ZONE";
  };
};

TEST_F(AirspaceCrossings, AreFoundAcrossLongitude0OnceEach) {
  SideProfile call = createCall();
  call.findAllAirspaces(*chart, isIrrelevant);
  // Going on after a complete search reports the end and adds nothing twice.
  EXPECT_TRUE(call.continueAirspaceSearch(*chart, isIrrelevant, 0));
  expectAllFound(call);
}

TEST_F(AirspaceCrossings, AreFoundOneASliceAlsoWhenAnotherProfileTakesOver) {
  SideProfile first = createCall(), second = createCall();
  first.startAirspaceSearch(*chart);
  // With a time of 0 each call does one slice. The six elements need six: three here and three in
  // the second profile, the last of which returns true.
  for (int slice = 0; slice < 3; ++slice) EXPECT_FALSE(first.continueAirspaceSearch(*chart, isIrrelevant, 0));
  second.takeOverAirspaces(first);
  EXPECT_TRUE(second.isAirspaceSearchRunning());
  for (int slice = 3; slice < 6; ++slice)
    EXPECT_EQ(second.continueAirspaceSearch(*chart, isIrrelevant, 0), slice == 5);
  second.finishAirspaceSearch();
  expectAllFound(second);
}

// A leg of 10 NM in the middle of a terminal area: all edges are 20 NM and more away.
TEST(AirspacesAroundAWholeRoute, AreFoundAlsoAcross180DegreesAndAmongThePilotsOwn) {
  for (const double longitude : {8.25, 0.1, 179.9}) {
    // The corners are 10 degrees apart. 0.766 degrees of longitude at latitude 49.25 are as long
    // as 0.5 of latitude, which makes a circle of 30 NM radius.
    std::vector<ChartPosition> circle;
    for (int corner = 0; corner < 36; ++corner)
      circle.push_back({std::remainder(longitude + 0.766 * std::sin(corner / 5.73), 360),
                        49.25 + 0.5 * std::cos(corner / 5.73)});
    // Wraps at 180 degrees: 179.9 + 2 becomes -178.1.
    const auto at = [=](double east, double latitude) {
      return ChartPosition{std::remainder(longitude + east, 360), latitude};
    };
    const AirspaceElement area = createAirspace("C", circle);
    // The route runs between the two arms, inside the bounding box but outside the outline, so
    // this element must not be found.
    const AirspaceElement neighbour = createAirspace(  // open to the south
        "D", {at(-2, 50), at(2, 50), at(2, 48), at(1.5, 48), at(1.5, 49.9), at(-1.5, 49.9), at(-1.5, 48),
              at(-2, 48)});
    TestChart chart({&neighbour, &area});
    // The same outline is added as the pilot's own under the number returned here, which is
    // expected to sort before element 1.
    const int own = chart->addCustomChartElement(area);

    SideProfile call(512, 1, 18500);
    for (int i = 0; i < 512; ++i) call.positions[i] = at(0, 49.03 + i / 3066.0);
    call.findAllAirspaces(*chart, [](const std::string&) { return false; });
    std::ranges::sort(call.airspaceCrossings, {}, &AirspaceCrossing::element);
    EXPECT_EQ(call.airspaceCrossings, (std::vector<AirspaceCrossing>{{own, 0, 511}, {1, 0, 511}}))
        << longitude;
  }
}

// The airspace's edge cuts off a corner of the leaf from 9/49 to 9.5/49.5. Its points, 10 km apart, lie on
// both sides of that leaf, which therefore doesn't list it.
TEST(AirspacesAroundAWholeRoute, AreFoundInTheCornerOfALeafThatDoesNotListThem) {
  const AirspaceElement area =
      createAirspace("C", {{9.058, 49.508}, {8.458, 48.908}, {8.2, 50.2}, {9.058, 50.2}});
  TestChart chart({&area});
  SideProfile call(3, 1, 2000);
  // At longitude 9.005 the airspace's edge is at latitude 49.455, so all three samples, from
  // 49.475 to 49.495, are inside.
  for (int i = 0; i < 3; ++i) call.positions[i] = {9.005, 49.475 + 0.01 * i};
  call.findAllAirspaces(*chart, [](const std::string&) { return false; });
  EXPECT_EQ(call.airspaceCrossings, (std::vector<AirspaceCrossing>{{0, 0, 2}}));
}

}  // namespace
