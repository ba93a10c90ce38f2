/*
 * Feeds NMEA sentences to the parser one character at a time and checks which ones it accepts,
 * what they leave in the fix and what it passes on to a second parser. The fixture is that second
 * parser itself and writes down the name of each sentence it is given. One parser, its fix and a
 * clock set by hand live through a whole test, so each step builds on the sentences before it, and
 * time passes only where a test adds to it.
 */
#include <gtest/gtest.h>

#include "protocols/nmea/NMEA_Parser.h"
#include "support/NMEASentence.h"

namespace {

// 08:15:02.25 is 29702250 ms after midnight, 4730.000 N is 47 + 30/60 = 47.5 degrees, and
// 00815.600 W is -(8 + 15.6/60) = -8.26.
const std::string gga = "GPGGA,081502.25,4730.000,N,00815.600,W,1,08,0.9,612.5,M,46.9,M,,";
const std::string rmc = "GPRMC,081503,A,3345.000,S,15106.000,E,097.4,284.5,260326,003.1,W";

struct NMEAParser : testing::Test, IAdditionalParser {
  NMEAParser() { parser.setAdditionalParser(this); }
  bool parse(const NMEAFields& fields, bool isChecksumValid) override {
    // Notes the name with a + for a good checksum and a - for a wrong or absent one, in the order
    // of arrival.
    others += fields[0] + (isChecksumValid ? "+ " : "- ");
    return fields[0] == "OWN";
  }
  bool hasNewData() override { return false; }
  // doStep gives true once for an accepted sentence, so the sum counts the accepted ones.
  static int feed(NMEA_Parser& parser, const std::string& text) {
    int accepted = 0;
    for (const char character : text) accepted += parser.doStep(character);
    return accepted;
  }
  int feed(const std::string& text) { return feed(parser, text); }

  // In milliseconds, like the time-out of 5000. It stands before the parser, whose clock reads it,
  // and the fix refers into the parser, so this order must stay.
  std::uint64_t now = 100;
  NMEA_Parser parser{NMEA_Parser::NMEA_ANY, 5000, [this] { return now; }};
  const GPS_Data& fix = parser.getGPSData();
  std::string others;
};

TEST_F(NMEAParser, PutsAFixTogether) {
  const std::string fiveSatellites = nmeaSentence("GNGSA,A,3,04,05,,09,12,,,24,,,,,2.5,1.3,2.1");
  EXPECT_EQ(feed("noise" + fiveSatellites), 1);
  EXPECT_FALSE(fix.positionAvailable || fix.altitudeAvailable) << "nobody has told them yet";

  EXPECT_EQ(feed(nmeaSentence(gga)), 1);
  EXPECT_EQ(fix.timeStamp, 29702250u);
  EXPECT_DOUBLE_EQ(fix.latitude, 47.5);
  EXPECT_DOUBLE_EQ(fix.longitude, -8.26);
  EXPECT_EQ(fix.altitudeMetres, 612.5);
  EXPECT_TRUE(fix.positionAvailable && fix.altitudeAvailable && !fix.speedAvailable);

  // Three more satellites of the same round make 5 + 3 = 8. The GGA said 08 too, so only the five
  // after the next RMC shows that the lists are counted and that the count starts anew.
  EXPECT_EQ(feed(nmeaSentence("GNGSA,A,3,65,66,70,,,,,,,,,,2.5,1.3,2.1") + nmeaSentence(rmc)), 2);
  EXPECT_EQ(fix.satellites, 8);
  EXPECT_EQ(std::tie(fix.fixType, fix.pdop, fix.hdop, fix.vdop), std::tuple(3, 2.5, 1.3, 2.1));
  // The RMC time 081503 has no fraction, so the 250 ms of the GGA must be gone.
  EXPECT_EQ(std::tie(fix.day, fix.month, fix.year, fix.milliseconds), std::tuple(26, 3, 26, 0));
  EXPECT_EQ(std::tie(fix.status, fix.groundSpeedKnots, fix.groundTrack), std::tuple(1, 97.4, 284.5));
  EXPECT_DOUBLE_EQ(fix.latitude, -33.75);
  EXPECT_DOUBLE_EQ(fix.longitude, 151.1);
  feed(fiveSatellites + nmeaSentence(rmc));
  EXPECT_EQ(fix.satellites, 5);
  EXPECT_EQ(others, "");
}

TEST_F(NMEAParser, HandsOnWhatIsNoSoundFix) {
  // The second has the checksum of the first, but doesn't say so.
  EXPECT_EQ(feed(nmeaSentence("OWN,1") + "$OWN,1\n" + "$" + gga + "*00\r\n$" + gga + "\n"), 2);
  // The first has a good checksum but too few fields and is passed on with a +. The second is too
  // long and is dropped before it reaches the other parser, which would have accepted an OWN.
  EXPECT_EQ(feed(nmeaSentence("GPGGA,1,2") + nmeaSentence("OWN," + std::string(1024, '1'))), 0);
  EXPECT_EQ(others, "OWN+ OWN- GPGGA- GPGGA- GPGGA+ ");
  EXPECT_FALSE(fix.positionAvailable);
  // A new $ begins a new sentence even if the old one hasn't ended.
  EXPECT_EQ(feed("$GPGGA,0815" + nmeaSentence(gga)), 1) << "a cut-off sentence costs no later one";
}

TEST_F(NMEAParser, BelievesALostFixOnlyAfterTheTimeOut) {
  const std::string lost = nmeaSentence("GPGGA,081504,,,,,0,00,,,,,,,");
  feed(nmeaSentence(gga) + nmeaSentence(rmc));
  // The fix is now 4999 ms old, one less than the time-out, so the report of quality 0 is refused
  // and the old fix stays. At exactly 5000 ms the same sentence is believed and takes the flags
  // back.
  now += 4999;
  EXPECT_EQ(feed(lost), 0);
  EXPECT_EQ(fix.fixQuality, 1);
  now += 1;
  EXPECT_EQ(feed(lost), 1);
  EXPECT_EQ(fix.fixQuality, 0);
  EXPECT_FALSE(fix.positionAvailable || fix.altitudeAvailable || fix.speedAvailable ||
               fix.groundTrackAvailable);
  EXPECT_EQ(feed(nmeaSentence("GPRMC,081504,V,,,,,,,260326,,")), 1);
  EXPECT_FALSE(fix.status);
  EXPECT_EQ(feed(nmeaSentence("GPGSA,A,3,04,05,09,12,,,,,,,,,2.5,1.3,2.1")), 1);
  EXPECT_FALSE(fix.positionAvailable || fix.altitudeAvailable) << "the old place is not the new fix's";
}

TEST_F(NMEAParser, NothingStandsStillWhileOtherSentencesGoOn) {
  const std::string noMotion = "RMC,081504,V,,,,,,,260326,,";
  const auto available = [this] {
    return std::tuple(fix.positionAvailable, fix.altitudeAvailable,
                      fix.speedAvailable && fix.groundTrackAvailable && fix.status);
  };
  feed(nmeaSentence(gga) + nmeaSentence(rmc));
  now += 1000;
  EXPECT_EQ(feed(nmeaSentence("GL" + noMotion)), 0) << "only this system has no fix";
  EXPECT_EQ(available(), std::tuple(true, true, true));
  // The motion came from the GP talker, so a V from GP takes it back after only 1000 ms, without
  // waiting for the time-out.
  EXPECT_EQ(feed(nmeaSentence("GP" + noMotion) + nmeaSentence(gga)), 2);
  EXPECT_EQ(available(), std::tuple(true, true, false)) << "taken back";

  feed(nmeaSentence(rmc));
  EXPECT_EQ(available(), std::tuple(true, true, true));
  // The last GGA comes 5000 ms after the last RMC. It keeps position and altitude fresh but
  // carries no motion. In the next loop the RMC does the same for position and motion, and the
  // altitude runs out.
  for (int second = 0; second < 5; ++second) now += 1000, feed(nmeaSentence(gga));
  EXPECT_EQ(available(), std::tuple(true, true, false)) << "not told any more";
  for (int second = 0; second < 5; ++second) now += 1000, feed(nmeaSentence(rmc));
  EXPECT_EQ(available(), std::tuple(true, false, true));
}

TEST_F(NMEAParser, AnEmptyFieldIsAMissingValue) {
  const std::string dilutions = "GPGSA,A,3,04,05,09,12,,,,,,,,,2.5,1.3,2.1";
  feed(nmeaSentence(gga) + nmeaSentence(dilutions) + nmeaSentence(rmc));
  // The position is given again, but altitude, dilutions, speed and track are empty. That
  // withdraws them at once, although no time has passed since they were told.
  feed(nmeaSentence("GPGGA,081504,4730.0,N,00815.6,W,1,08,,,M,,M,,") +
       nmeaSentence("GPGSA,A,3,04,05,09,12,,,,,,,,,,,") +
       nmeaSentence("GPRMC,081504,A,4730.0,N,00815.6,W,,,260326,,"));
  EXPECT_TRUE(fix.positionAvailable);
  EXPECT_FALSE(fix.altitudeAvailable || fix.dopAvailable || fix.speedAvailable || fix.groundTrackAvailable);
  // Now the altitude is given and the position is empty, so after five seconds only the altitude
  // is left.
  for (int second = 0; second < 5; ++second)
    now += 1000, feed(nmeaSentence("GPGGA,081505,,,,,1,08,0.9,600,M,,M,,"));
  EXPECT_TRUE(fix.altitudeAvailable && !fix.positionAvailable);
}

TEST_F(NMEAParser, KeepsToItsTalker) {
  NMEA_Parser gpsOnly(NMEA_Parser::NMEA_GP, 5000);
  // GN is another talker than the GP asked for, and the added comma makes one field too many.
  EXPECT_EQ(feed(gpsOnly, nmeaSentence("GN" + gga.substr(2)) + nmeaSentence(gga + ",")), 0);
  EXPECT_EQ(feed(gpsOnly, nmeaSentence(gga)), 1);
  // The XOR leaves out $ and *. The two V cancel out, the odd numbers of commas and dashes leave
  // one 0x2c and one 0x2d, and GPRMB gives 0x4a: 0x4a ^ 0x2c ^ 0x2d = 0x4b.
  EXPECT_EQ(calculateNMEAChecksum("$GPRMB,V,,,---,,,,,,,,,V*"), 0x4b);
}

}  // namespace
