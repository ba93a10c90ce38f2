#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "procedures/CruiseAltitude.h"

namespace {

constexpr double feet = 0.3048;

// An aircraft on a leg without an altitude of its own. All in feet and seconds; the receiver counts in steps
// of 25 ft, five times a second.
struct Flight {
  static constexpr double step = 0.2;

  explicit Flight(double altitude) : planned(altitude), altitude(altitude) { beginLeg(); }

  void beginLeg() {
    leg = altitude * feet;
    hasPlan = true;
  }

  void fly(double seconds, double climbPerMinute, bool isTaxiing = false) {
    for (const double end = now + seconds; now < end; now += step) {
      altitude += climbPerMinute / 60 * step;
      const double seen = std::round(altitude / 25) * 25;
      cruise.watchGround(seen * feet, isTaxiing);
      const double followed = cruise.follow(leg, seen * feet, hasAutopilot && hasPlan, now);
      if (leg) leg = followed;
      planned = followed / feet;
      mostAbove = std::max(mostAbove, altitude - planned);
    }
  }
  // The autopilot holds the planned altitude by an altimeter that reads so much more.
  void letAutopilotFly(double minutes, double altimeterError) {
    for (const double end = now + minutes * 60; now < end;) {
      const double wanted = std::clamp(6 * (planned - altitude * (1 + altimeterError)), -500.0, 500.0);
      climb += (wanted - climb) * step / 3;
      fly(step, climb + current * std::sin(now / 12));
    }
  }

  CruiseAltitude cruise;
  std::optional<double> leg;  // its altitude in metres
  bool hasPlan = true;
  double planned, altitude;
  bool hasAutopilot = true;  // even while the pilot flies by hand
  double current = 300;      // at its strongest, in ft a minute
  double now = 1000, climb = 0, mostAbove = 0;
};

}  // namespace

TEST(CruiseAltitude, AnAutopilotWithAnotherAltimeterSettlesCloseBy) {
  for (const double error : {-0.07, -0.01, 0.0, 0.01, 0.07}) {
    SCOPED_TRACE(error);
    for (const bool isOnBefore : {false, true}) {  // or he switches it on when he has made the leg
      Flight level(5000);
      level.hasAutopilot = isOnBefore;
      level.leg.reset();
      level.fly(60, 0);
      level.beginLeg();
      level.fly(5, 0);
      level.hasAutopilot = true;
      level.letAutopilotFly(60, error);
      EXPECT_EQ(level.planned, 5000);
    }

    Flight climbing(1640);
    climbing.fly(288, 700);
    climbing.climb = 700;
    climbing.letAutopilotFly(60, error);
    EXPECT_NEAR(climbing.altitude, 5000, 150 + 5000 * std::abs(error));
  }
}

TEST(CruiseAltitude, AfterAClimbItDoesntSinkWithAnAutopilotThatSettlesLower) {
  for (const bool isNewLeg : {false, true}) {
    SCOPED_TRACE(isNewLeg);
    Flight flight(4000);
    flight.fly(60, 0);
    flight.fly(47, 700);
    if (isNewLeg) flight.beginLeg();
    const double reached = flight.planned;
    flight.letAutopilotFly(10, 0.05);
    EXPECT_GE(flight.planned, reached);
  }
}

TEST(CruiseAltitude, RisesFromTheGroundAndEndsWhereTheClimbDoes) {
  for (const double ground : {-1200, 1640, 9000})
    for (const double climb : {200, 700}) {
      SCOPED_TRACE(testing::Message() << ground << ", " << climb);
      Flight flight(ground);
      flight.fly(60, 0, true);
      flight.fly(30, 0);
      flight.fly(480 / climb * 60, climb);
      EXPECT_LT(flight.mostAbove, 40);
      flight.fly(3000 / climb * 60, climb);
      flight.fly(30, 0);
      EXPECT_NEAR(flight.planned, flight.altitude, 100);
    }
}

// Its gates and its lamp would be of no use in a climb.
TEST(CruiseAltitude, WithoutAnAutopilotItRisesInTheWholeClimbAndStandsStillAfterIt) {
  for (const double climb : {100, 700}) {
    SCOPED_TRACE(climb);
    Flight flight(1640);
    flight.hasAutopilot = false;
    flight.fly(60, 0, true);
    flight.fly(4000 / climb * 60, climb);
    EXPECT_LT(flight.mostAbove, 40);
    flight.fly(40, 0);
    const double cruise = flight.planned;
    EXPECT_NEAR(cruise, 5640, 26);
    for (int gust = 0; gust < 20; ++gust) flight.fly(20, gust % 2 ? -900 : 900);
    EXPECT_EQ(flight.planned, cruise);
  }
}

// In thermic air he may fly by its gates, as an autopilot does.
TEST(CruiseAltitude, DoesntClimbAwayWithAPilotWhoFollowsIt) {
  Flight flight(5000);
  flight.hasAutopilot = false;
  flight.letAutopilotFly(2, 0);
  flight.beginLeg();
  flight.letAutopilotFly(30, 0);
  EXPECT_NEAR(flight.planned, 5000, 100);
}

TEST(CruiseAltitude, ALegBegunInAClimbOrDescentFollowsToItsEnd) {
  for (const bool hasAutopilot : {false, true})
    for (const bool isFirstLeg : {false, true})
      for (const double climb : {-500, 500}) {
        SCOPED_TRACE(testing::Message() << hasAutopilot << isFirstLeg << ", " << climb);
        Flight flight(3000);
        flight.hasAutopilot = hasAutopilot;
        if (isFirstLeg) flight.leg.reset(), flight.hasPlan = false;
        flight.fly(60, 0);
        flight.fly(12, climb);
        flight.beginLeg();
        flight.fly(36, climb);
        flight.fly(40, 0);
        EXPECT_NEAR(flight.planned, flight.altitude, 30);
      }
}

TEST(CruiseAltitude, ByHandALegFollowsAlsoSoonAfterAnotherOneOrTheStartOfTheProgram) {
  for (const int legsBefore : {0, 1}) {
    SCOPED_TRACE(legsBefore);
    Flight flight(3000);
    flight.hasAutopilot = false;
    if (legsBefore == 0) flight.leg.reset();
    flight.fly(legsBefore * 10, 0);
    flight.fly(20, 500);
    flight.beginLeg();
    flight.fly(30, 500);
    flight.fly(40, 0);
    EXPECT_NEAR(flight.planned, flight.altitude, 30);
  }
}

TEST(CruiseAltitude, ByHandALegFollowsOnWhenTheSensorsWereSilentInTheClimb) {
  Flight flight(3000);
  flight.hasAutopilot = false;
  flight.fly(30, 400);
  flight.now += 45;
  flight.altitude += 300;
  flight.fly(30, 400);
  flight.fly(40, 0);
  EXPECT_NEAR(flight.planned, flight.altitude, 30);
}

// The autopilot is on its way from one leg's altitude, as it reads it, when the next leg begins.
TEST(CruiseAltitude, EachNewLegLeadsAnAutopilotAwayOnlyOnce) {
  for (const double error : {-0.05, 0.05})
    for (const auto& [seconds, current] : {std::pair(15., 300.), {15, 0}, {60, 300}}) {
      SCOPED_TRACE(testing::Message() << error << ", " << seconds << ", " << current);
      Flight flight(5000);
      flight.current = current;
      flight.letAutopilotFly(5, error);
      for (int leg = 0; leg < 3; ++leg) {
        flight.beginLeg();
        flight.letAutopilotFly(seconds / 60, error);
      }
      const double planned = flight.planned;
      flight.letAutopilotFly(5, error);
      EXPECT_EQ(flight.planned, planned);
    }
}

// It climbs or descends along a leg with an altitude of its own, and settles on the next.
TEST(CruiseAltitude, ALegBehindAClimbingOneStaysWhereTheAutopilotCameToIt) {
  for (const double error : {-0.05, 0.05}) {
    SCOPED_TRACE(error);
    Flight flight(5000);
    flight.leg.reset();
    flight.letAutopilotFly(2, error);
    flight.beginLeg();
    const double begun = flight.altitude;
    flight.letAutopilotFly(5, error);
    EXPECT_NEAR(flight.planned, begun, 1);
  }
}

TEST(CruiseAltitude, AfterATouchAndGoItDoesntLeadBackToTheRunway) {
  for (const double start : {4000, 4150, 4300, 4450}) {
    SCOPED_TRACE(start);
    Flight flight(start);
    flight.fly((start - 500) / 600 * 60, -600);
    flight.fly(20, 0);
    flight.fly(30, 700);
    flight.climb = 700;
    for (int i = 0; i < 60; ++i) {
      flight.letAutopilotFly(0.1, 0);
      ASSERT_GT(flight.altitude, 500 + 200);
    }
  }
}
