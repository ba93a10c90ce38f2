/*
 * Feeds weather reports to a FISDataManager and checks which of them it keeps, how they age and
 * what the page says about them. The fixture holds a chart with one airport, XXIN, a sensor for
 * uplinks, and a clock that moves when a test calls pass, which then lets the manager update.
 * Reports enter either as uplink payloads through OnSensorUpdate or as plain text through
 * addReports. The outcome shows in getText, in pageShows and in the counter of changes.
 */
#include <gtest/gtest.h>

#include <random>

#include "chart/elements/AirportElement.h"
#include "sensors/data/UATUplink_Data.h"
#include "support/GDL90Device.h"
#include "support/OneSensor.h"
#include "support/TestChart.h"
#include "weather/FISDataManager.h"
#include "weather/ReportPages.h"

namespace {

constexpr std::int64_t minute = 60, hour = 3600, firstOfMarch2027 = 1803859200;

AirportElement createAirport() {
  AirportElement airport;
  airport.Ident = "XXIN";
  airport.refresh();
  return airport;
}

class FISDataManagerTest : public testing::Test {
 protected:
  void pass(std::int64_t seconds) {
    now += seconds;
    weather.update();
  }
  // The text of the report; empty if there is no current one.
  std::string getText(Report::Type type = Report::METAR) {
    const StationReports* station = weather.getStationReports(0);
    return station && station->getReport(type) ? station->getReport(type)->text : "";
  }
  bool pageShows(const std::string& text) {
    return describeReports(weather.getStationReports(0), sensor.context.units, now).find(text) != text.npos;
  }

  AirportElement airport = createAirport();
  TestChart chart{{&airport}};
  OneSensor sensor;
  // The clock starts at 00:10 UTC on 1 March, so a report marked 282350Z is 20 minutes old and
  // comes from the month before.
  std::int64_t now = firstOfMarch2027 + 10 * minute;
  int changes = 0;
  // Declared last, so it is built last and destroyed first: it refers to the chart, and its
  // callbacks use the counter and the clock above.
  FISDataManager weather{chart, [this] { ++changes; }, [this] { return now; }};
};

TEST_F(FISDataManagerTest, TakesWholeTextProductsFromValidUplinks) {
  const auto receive = [&](const Bytes& payload) {
    sensor.get().put(UATUplink_Data()).packages = {{payload}};
    sensor.get().fresh = {ISensorData::UAT_UPLINK};
    weather.OnSensorUpdate(&sensor.manager);
  };
  const std::string metar = "METAR XXIN 282350Z 27010KT CAVOK";
  Bytes invalid = gdl90::uplinkPayload(gdl90::textProduct(metar));
  invalid[6] &= ~std::byte(0x20);
  receive(invalid);
  // Neither a product of another number nor one with the flag set may be taken, though both carry
  // the same good METAR.
  constexpr int radarPicture = 63, genericText = 413;
  receive(gdl90::uplinkPayload(gdl90::textProduct(metar, radarPicture) +
                               gdl90::textProduct(metar, genericText, true)));
  EXPECT_FALSE(weather.getStationReports(0));
  receive(gdl90::uplinkPayload(gdl90::textProduct("PIREP XXIN 282350Z") + gdl90::textProduct(metar)));
  EXPECT_EQ(getText(), metar);
  EXPECT_EQ(weather.getSkyCondition(0).value().windKnots, 10);
  EXPECT_FALSE(weather.getSkyCondition(1));

  // Stations break their lines at any group, with and without an indent.
  receive(gdl90::uplinkPayload(gdl90::textProduct(
      "METAR XXIN 282351Z AUTO 04012G22KT 1 3/4SM +TSRA BR FEW004 SCT007 \nOVC010 18/17 A2975 "
      "RMK AO2=\nMETAR XXSK 282351Z CAVOK\nTAF XXIN 282330Z 0100/0124 OVC005")));
  EXPECT_EQ(getText(),
            "METAR XXIN 282351Z AUTO 04012G22KT 1 3/4SM +TSRA BR FEW004 SCT007 OVC010 18/17 A2975 RMK AO2");
  // The ceiling comes from OVC010, 10 times 100 ft. FEW004 and SCT007 are lower but don't count as
  // one.
  EXPECT_EQ(weather.getSkyCondition(0).value().ceilingFeet, 1000);
  EXPECT_EQ(getText(Report::TAF), "TAF XXIN 282330Z 0100/0124 OVC005");
}

TEST_F(FISDataManagerTest, AFrameHoldsSeveralReportsOverSeveralLines) {
  weather.addReports(
      "WINDS XXIN 010000Z\n   2715\nSPECI XXIN 010005Z 27010KT\n     9999 FEW020= TAF.AMD XXIN 282330Z "
      "0100/0124 CAVOK\n"
      "   FM010600 18005KT PROB30 TEMPO 0108/0110 \"RA\\ BECMG 0112/0114 SCT030\x1EMETAR XXSK\x03METAR XXIN "
      "010009Z");
  // A SPECI is found under the type METAR. It stays current although a METAR of 00:09 follows
  // after the \x03.
  EXPECT_EQ(getText(), "SPECI XXIN 010005Z 27010KT 9999 FEW020");
  EXPECT_TRUE(pageShows("Issued on day 01 at 00:05 UTC, 5 min ago"));
  EXPECT_TRUE(
      pageShows("CAVOK\nFM010600 18005KT\nPROB30 TEMPO 0108/0110 \\\"RA\\\\\nBECMG 0112/0114 SCT030"));
}

TEST_F(FISDataManagerTest, ReportsAgeAcrossTheEndOfAMonth) {
  weather.addReports("METAR XXIN 282250Z CAVOK=TAF XXIN 281700Z 2818/0106 CAVOK");
  // The METAR of 22:50 is 1 h 59 min old at 00:49 and 2 h 1 min old at 00:51, so these two steps
  // enclose the limit.
  pass(39 * minute);
  EXPECT_TRUE(weather.getSkyCondition(0));
  EXPECT_TRUE(pageShows("1 h 59 min ago"));
  EXPECT_FALSE(pageShows("Outdated"));
  pass(2 * minute);
  EXPECT_EQ(changes, 2);
  EXPECT_FALSE(weather.getSkyCondition(0));
  EXPECT_TRUE(pageShows("Outdated") && pageShows("282250Z"));
  EXPECT_NE(getText(Report::TAF), "");
  // The forecast ends at 06:00 on the 1st, and the clock now shows 06:51.
  pass(6 * hour);
  EXPECT_EQ(getText(Report::TAF), "");
}

TEST_F(FISDataManagerTest, OnlyANewerReportIsNews) {
  const std::string current = "METAR XXIN 282350Z CAVOK", ahead = "METAR XXIN 011200Z OVC001";
  weather.addReports(ahead);
  EXPECT_EQ(getText(), "");
  EXPECT_TRUE(pageShows("Outdated") && pageShows("11 h 50 min ahead"));
  weather.addReports(current);
  pass(1);
  weather.addReports("TAF XXIN 0100/0124 CAVOK");
  pass(0);
  EXPECT_EQ(changes, 1) << "at most once a second";
  pass(1);
  weather.addReports(current + "=METAR XXIN 282320Z OVC005=" + ahead);
  pass(1);
  // The first METAR and the TAF account for both changes. The same METAR again, one that is 30
  // minutes older and one from the future add none.
  EXPECT_EQ(changes, 2);
  EXPECT_EQ(getText(), current);
}

TEST_F(FISDataManagerTest, KeepsTheStationsHeardLast) {
  const auto hearOthers = [&](int first, int count) {
    for (int i = first; i < first + count; ++i) weather.addReports("METAR " + std::to_string(i) + " 282350Z");
  };
  weather.addReports("METAR XXIN 282350Z CAVOK");
  hearOthers(1000, 1500);
  weather.addReports("METAR XXIN 282350Z CAVOK");
  hearOthers(3000, 1999);
  // Hearing XXIN again, even with the same report, moves it to the end of the queue. Since then
  // 1999 other stations were heard, and the next one pushes it out. Had its place stayed the old
  // one, 500 of the second batch would have been enough.
  EXPECT_TRUE(weather.getStationReports(0));
  hearOthers(6000, 1);
  EXPECT_FALSE(weather.getStationReports(0));
}

TEST_F(FISDataManagerTest, RandomTextsDoNoHarm) {
  const char* const pieces[] = {" ", " ",  "0",   "99", "360", "1/", "/", "M",  "SM", "KT", "G",
                                "V", "VV", "BKN", "+",  "TS",  "RE", "Q", "\"", "\\", "\n", "\xFF"};
  // The fixed seed gives the same texts in every run, so a failure can be repeated.
  std::mt19937 chance(1);
  for (int i = 0; i < 3000; ++i) {
    std::string text = i % 2 ? "METAR XXIN 010000Z " : "TAF XXIN 010000Z ";
    for (int count = chance() % 30; count > 0; --count) text += pieces[chance() % std::size(pieces)];
    weather.addReports(text);
    ASSERT_TRUE(pageShows("XXIN"));
  }
}

}  // namespace
