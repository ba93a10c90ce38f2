/*
 * Checks when two chart elements count as the same and what one takes over from the other. The
 * first two tests probe equals just below and just above its distance limits; the others call
 * merge and look at the receiving element. As a rule what is known stays and gaps are filled, but
 * flags, remarks and equipment follow rules of their own.
 */
#include <gtest/gtest.h>

#include "chart/elements/AirportElement.h"
#include "chart/elements/NDBElement.h"
#include "chart/elements/VORElement.h"
#include "chart/elements/WaypointElement.h"

// A position this many metres due north of {0, 0}, where elements lie by default.
static ChartPosition north(double metres) { return {0, metres / 111194.94}; }

TEST(ElementMerge, BeaconsAreTheSameByTypeIdentifierAndPlace) {
  VORElement vor, other;
  other.position = north(2999);
  EXPECT_TRUE(vor.equals(&other));
  other.position = north(3001);
  EXPECT_FALSE(vor.equals(&other));
  // Back to the defaults, so that the identifier is the only difference.
  other = {};
  other.Ident = "ABC";
  EXPECT_FALSE(vor.equals(&other));
  const NDBElement ndb;
  EXPECT_FALSE(vor.equals(&ndb));
}

TEST(ElementMerge, AirportsAreTheSameWithinADistanceThatGoesWithWhatIsKnown) {
  // The limit is 3000 m if the identifiers agree, 1500 m if one is missing, and 100 m between
  // heliports. Different identifiers, a different name next to a missing identifier, or a heliport
  // against an airport rule it out even at 0 m. The first element is always named "Hofen"; an
  // empty name contradicts nothing.
  const struct {
    const char *ident, *otherIdent, *otherName;
    bool heli, otherHeli;
    double metres;
    bool isSame;
  } cases[] = {{"A", "A", "", false, false, 2999, true},    {"A", "A", "", false, false, 3001, false},
               {"A", "B", "Hofen", false, false, 0, false}, {"", "", "", false, false, 1499, true},
               {"", "", "", false, false, 1501, false},     {"", "B", "Hofen", false, false, 1499, true},
               {"", "B", "Other", false, false, 0, false},  {"A", "A", "", true, true, 99, true},
               {"A", "A", "", true, true, 101, false},      {"A", "A", "", true, false, 0, false}};
  for (const auto& each : cases) {
    AirportElement own, other;
    own.Name = "Hofen", own.Ident = each.ident, own.isHeliport = each.heli;
    other.Name = each.otherName, other.Ident = each.otherIdent, other.isHeliport = each.otherHeli;
    other.position = north(each.metres);
    EXPECT_EQ(own.equals(&other), each.isSame) << &each - cases;
  }
}

TEST(ElementMerge, AnAirportTakesWhatItLacks) {
  AirportElement own, other;
  own.frequencyGroups = {{"TWR", {{122, 800}}}};
  other.frequencyGroups = {{"INFO", {{122, 800}}}, {"TWR", {{118, 5}}}};
  other.elevationFeet = 300, other.Accuracy = GOOD_ACCURACY, other.isTowered = other.isClosed = true,
  other.remarks = "PPR";
  other.runways.emplace_back().lengthFeet = 2000;
  own.merge(&other);
  // Groups are joined by name. "INFO" is not added, since its only frequency is already known
  // under "TWR".
  EXPECT_EQ(own.frequencyGroups, (FrequencyGroups{{"TWR", {{122, 800}, {118, 5}}}}));
  // isTowered is taken over, but isClosed is not: one source that says closed does not close the
  // airport.
  EXPECT_TRUE(own.elevationFeet == 300 && own.Accuracy == GOOD_ACCURACY && own.isTowered && !own.isClosed);
  // Remarks are appended after a space, even to empty ones.
  EXPECT_EQ(own.remarks, " PPR");
  // The sketch must point to the airport's own copy of the runway, as the other element may be
  // gone later.
  EXPECT_EQ(own.sketch->getRunwaySketch(0)->runway, &own.runways[0]);
}

TEST(ElementMerge, BeaconsJoinTheirEquipmentAndKeepWhatTheyKnow) {
  using enum VORElement::Kind;
  // The third kind is the result of the first two: a VOR and a TACAN make a VORTAC, and the richer
  // kind is never reduced.
  const VORElement::Kind kinds[][3] = {{VOR, TACAN, VORTAC},
                                       {TACAN, VORDME, VORTAC},
                                       {VOR, VORDME, VORDME},
                                       {TACAN, TACAN, TACAN},
                                       {VOR, VOR, VOR}};
  for (const auto& [first, second, joined] : kinds) {
    VORElement own, other;
    // The -1 makes this frequency incomplete, so the other's takes its place.
    own.VORType = first, own.frequency = {113, -1};
    other.VORType = second, other.frequency = {112, 300}, other.Name = "Sample",
    other.magneticVariation = 2.5f;
    own.merge(&other);
    EXPECT_EQ(own.VORType, joined);
    EXPECT_TRUE(own.frequency == other.frequency && own.Name == "Sample" && own.magneticVariation == 2.5f);
  }

  NDBElement ndb, otherNdb;
  ndb.kilohertz = 385, otherNdb.kilohertz = 400, otherNdb.Name = "Sample", otherNdb.lowAltUsage = true;
  ndb.merge(&otherNdb);
  // The NDB keeps its frequency, and even its default name, but takes the usage flag.
  EXPECT_TRUE(ndb.kilohertz == 385 && ndb.Name == "unnamed" && ndb.lowAltUsage);

  WaypointElement point, otherPoint;
  otherPoint.isReportingPoint = true;
  // An element of another type adds nothing: the NDB has lowAltUsage set by now, and the waypoint
  // must not get it.
  point.merge(&ndb);
  point.merge(&otherPoint);
  EXPECT_TRUE(point.isReportingPoint && !point.lowAltUsage);
}
