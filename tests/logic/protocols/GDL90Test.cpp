/*
 * Feeds byte streams to the GDL90 parser and checks the messages that come out, then decodes the
 * weather uplinks that such messages can carry. A stream is built from hexadecimal text, framed,
 * and parsed byte by byte; a finished frame becomes a message object of the type its first bytes
 * and its length call for. Expected values are worked out from single bits, including the codes
 * for missing data. Broken, short and random input must neither disturb later frames nor leave old
 * bytes in them.
 */
#include <gtest/gtest.h>

#include <random>

#include "protocols/gdl90/GDL90Parser.h"
#include "protocols/gdl90/StandardMessages.h"
#include "protocols/gdl90/TalosMessages.h"
#include "protocols/gdl90/VendorMessages.h"
#include "protocols/uat/FISBProducts.h"
#include "protocols/uat/Nexrad.h"
#include "protocols/uat/UATUplink.h"
#include "support/GDL90Device.h"

namespace {

using gdl90::frame;
using Type = GDL90MessageType;

// The parser returns true at the byte that completes a frame, and the message has to be fetched
// before the next byte goes in.
std::vector<std::unique_ptr<IGDL90Message>> parse(const Bytes& stream) {
  GDL90Parser parser;
  std::vector<std::unique_ptr<IGDL90Message>> messages;
  for (const std::byte byte : stream)
    if (parser.parse(byte)) messages.push_back(parser.createParsedMessage());
  return messages;
}

// Returns a copy, as the parsed messages are gone after this line. If nothing was parsed or the
// type differs, at() or the cast throws and the test fails.
template <class Message>
Message decode(const Bytes& message) {
  return dynamic_cast<Message&>(*parse(frame(message)).at(0));
}

// Whatever the callable writes to standard output is returned instead of shown.
template <class Print>
std::string printed(Print print) {
  testing::internal::CaptureStdout();
  print();
  return testing::internal::GetCapturedStdout();
}

TEST(GDL90Parser, ChecksAndUnescapes) {
  const auto messages =
      parse(bytes("11 7E 7E 00 81 41 DB D0 08 02 B3 8B 7E"
                  "7E 00 81 C1 7D 5E 7D 5D 7D 7E 00 00 00 7E"));
  ASSERT_EQ(messages.size(), 2u);
  EXPECT_EQ(printed([&] { messages[0]->print(); }),
            "HeartbeatGDL90Message: messageCount: 520 secondsSinceMidnight: 53467\n");
  // The second frame is delivered although its checksum field is 00 00. 7D flips bit 0x20 of the
  // next byte: 7D 5E gives 7E, 7D 5D gives 7D, and 7D 7E gives 5E instead of ending the frame. The
  // top bit of C1 is bit 16 of the time.
  const auto& unchecked = dynamic_cast<HeartbeatGDL90Message&>(*messages[1]);
  EXPECT_EQ(unchecked.secondsSinceMidnight, 0x17D7E);
  EXPECT_EQ(unchecked.messageCount, 0x5E);
}

TEST(GDL90Parser, ABrokenFrameCostsNoLaterOneAndIsToldOnce) {
  // The address consists of bytes that must be escaped, so cuts and damage also hit the escapes.
  const Bytes victim = frame(gdl90::traffic({.address = 0x7E7D7E})), sound = frame(gdl90::heartbeat());
  // The 70000 bytes without an end overflow the buffer; the sound frame after them must still
  // arrive.
  Bytes stream = bytes("7E") + Bytes(70000, std::byte(1)) + sound;
  // Leaves the first and last byte of the victim alone, so there are size - 2 rounds. Each sends a
  // cut victim and one with a flipped bit, both followed by a sound frame, which gives the 2 *
  // (size - 2) heartbeats expected below.
  for (std::size_t length = 1; length + 1 < victim.size(); ++length) {
    Bytes damaged = victim;
    damaged[length] ^= std::byte(1);
    stream = stream + std::span(victim).first(length) + sound + damaged + sound;
  }
  testing::internal::CaptureStderr();
  const auto messages = parse(stream);
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "GDL90 buffer overflow detected\n");
  EXPECT_EQ(std::ranges::count(messages, Type::HEARTBEAT, &IGDL90Message::getType),
            1 + 2 * (victim.size() - 2));
}

TEST(GDL90Parser, KnowsEachKindFromItsShortestLengthOn) {
  // The beginning, the shortest length in bytes and the type. The last row has a known first byte
  // but an unknown second one.
  const std::tuple<const char*, std::size_t, Type> kinds[] = {{"00", 5, Type::HEARTBEAT},
                                                              {"07", 432, Type::UAT_UPLINK},
                                                              {"0A", 26, Type::OWNSHIP},
                                                              {"0B", 3, Type::OWNSHIP_GEO_ALT},
                                                              {"14", 26, Type::TRAFFIC},
                                                              {"3D", 35, Type::TALOS_PRESSURE},
                                                              {"3E", 26, Type::TALOS_GYRO},
                                                              {"3F", 26, Type::TALOS_ACC},
                                                              {"41", 19, Type::TALOS_TEMPERATURE},
                                                              {"42", 34, Type::TALOS_GPS},
                                                              {"53", 46, Type::TALOS_AOA},
                                                              {"4C450101", 22, Type::STRATUX_AHRS},
                                                              {"4C450200", 8, Type::LEVIL_AOA},
                                                              {"4C4507", 10, Type::LEVIL_GPS_STATUS},
                                                              {"6500", 39, Type::FFID},
                                                              {"6501", 12, Type::FFAHRS},
                                                              {"CC", 2, Type::STRATUX_HEARTBEAT},
                                                              {"6502", 50, Type::UNKNOWN}};
  for (const auto& [beginning, length, type] : kinds) {
    Bytes message = bytes(beginning);
    // Fills up with zero bytes to exactly the shortest length. One byte less must give an unknown
    // message that still tells its first byte.
    message.resize(length);
    EXPECT_EQ(parse(frame(message)).at(0)->getType(), type) << beginning;
    message.pop_back();
    EXPECT_EQ(decode<UnknownGDL90Message>(message).id, int(message[0])) << beginning;
  }
}

TEST(GDL90Parser, AShortFrameBorrowsNothing) {
  const auto messages =
      parse(frame(bytes("4C450200") + Bytes(30, std::byte(9))) + frame(bytes("4C450200 32 FF 00 01")));
  const auto& levil = dynamic_cast<LevilAoAMessage&>(*messages.at(1));
  // The byte 32 is 50 hundredths, and 00 01, low byte first, is 256.
  EXPECT_EQ(std::tie(levil.aoa, levil.outsideTemp), std::tuple(0.5, std::nullopt));
  EXPECT_EQ(std::tie(levil.altitudeOffset, levil.turbineSpeed, levil.speedOffset), std::tuple(256, 0, 0));
}

TEST(GDL90Messages, AReportIsReadBitByBit) {
  const auto report = decode<TrafficGDL90Message>(
      bytes("14 19 3D1234 E00000 C00000 0F0D 9E 07BFFF 20 01 442D454120200000 50"));
  // 19 is alert 1 and address type 9, which is read as 6.
  EXPECT_EQ(std::tie(report.trafficAlertStatus, report.addressType, report.address),
            std::tuple(true, 6, 0x3D1234u));
  // A full 24-bit circle is 360 degrees: E00000 is -2097152, times 180 / 2^23 gives -45.
  EXPECT_EQ(std::tie(report.pos->latitude, report.pos->longitude), std::tuple(-45, -90));
  // The upper 12 bits of 0F0D are 240: 240 * 25 - 1000 = 5000 feet. The last four, D, hold the
  // three flags checked next.
  EXPECT_DOUBLE_EQ(*report.pressureAltitudeMetres, 1524);
  EXPECT_TRUE(report.trackKind == report.TRUE_TRACK && report.isExtrapolated && report.isAirborne);
  // 07BFFF is split in the middle: speed 07B is 123 knots, and FFF is -1 step of 64 feet per
  // minute, or -0.32512 m/s.
  EXPECT_DOUBLE_EQ(*report.verticalSpeedMetresPerSecond, -0.32512);
  // The track 20 is 32 / 256 of a circle. Blanks and zeros at the end of the call sign are cut
  // off.
  EXPECT_EQ(
      std::tie(report.groundSpeedKnots, report.trackDegrees, report.callSign, report.emergencyPriorityCode),
      std::tuple(123, 45, "D-EA", 5));

  // FFF for altitude and speed and 800 for the vertical speed mean no data, and the zero
  // coordinates here give no position either.
  const auto empty =
      decode<OwnShipGDL90Message>(bytes("0A 00 000000 000000 000000 FFF0 00 FFF800") + Bytes(11));
  EXPECT_FALSE(empty.pos || empty.pressureAltitudeMetres || empty.groundSpeedKnots ||
               empty.verticalSpeedMetresPerSecond);
}

TEST(GDL90Messages, VendorsValuesKeepTheirRanges) {
  // 39000 feet is more than a signed 16-bit number holds. The expected value is half a foot below
  // 39000 feet.
  EXPECT_NEAR(
      *decode<StratuxAHRSMessage>(gdl90::stratuxAttitude({.pressureAltitude = 39000})).pressureAltitudeMetres,
      11887.05, 0.01);
  const auto heartbeat = decode<StratuxHeartbeatMessage>(bytes("CC 06"));
  EXPECT_TRUE(heartbeat.isAHRSValid && !heartbeat.isGPSValid && heartbeat.protocolVersion == 1);
  // FF38 is -200 steps of 5 feet, or -304.8 m. The top bit of 800A is the warning, the rest the
  // 10.
  const auto altitude = decode<OwnShipGeoAltGDL90Message>(bytes("0B FF38 800A"));
  EXPECT_TRUE(altitude.altitudeMetres == -304.8 && altitude.vfom == 10 && altitude.vfomWarning);
  // 98 is accepted in either direction; -99 or a NaN in one axis makes the whole message invalid.
  EXPECT_TRUE(decode<TalosAccMessage>(gdl90::talos(0x3F, {98, -98, 0})).valid);
  EXPECT_FALSE(decode<TalosAccMessage>(gdl90::talos(0x3F, {0, -99, 0})).valid);
  EXPECT_FALSE(decode<TalosAccMessage>(gdl90::talos(0x3F, {0, 0, NAN})).valid);
}

TEST(GDL90Messages, AnAttitudeKeepsToItsRange) {
  struct Angles {
    std::optional<double> roll, pitch, heading;
    bool operator==(const Angles&) const = default;
  };
  const auto read = [](const auto& message) { return Angles{message.roll, message.pitch, message.heading}; };
  const Angles none;
  // Roll, pitch and heading come in tenths of a degree: 0708 is 180 and F8F8 is -180. The
  // heading's top bit is set when it isn't true, the other 15 are signed: 7C7C and FC7C are both
  // -90. If all 15 are set, only the heading is missing. A value one tenth out of range, such as
  // 0709 or 0E11, drops all three angles.
  const std::tuple<const char*, Angles, bool> cases[] = {
      {"0708 F8F8 7C7C", {180, -180, -90}, true},
      {"0000 0000 FC7C", {0, 0, -90}, false},
      {"0000 0000 8E10", {0, 0, 360}, false},
      {"0000 0000 71F0", {0, 0, -360}, true},
      {"0064 0032 FFFF", {10, 5, std::nullopt}, false},
      {"0000 0000 0E11", none, true},
      {"0000 0000 71EF", none, true},
      {"8000 0000 0000", none, true},
      {"0709 0000 0000", none, true},
      {"0000 F8F7 0000", none, true},
  };
  for (const auto& [fields, expected, isTrue] : cases) {
    // The four bytes at the end bring the message to its shortest length of 12.
    const auto ahrs = decode<FFAHRSMessage>(bytes("6501") + bytes(fields) + bytes("FFFF FFFF"));
    EXPECT_EQ(read(ahrs), expected) << fields;
    EXPECT_EQ(ahrs.isTrueHeading, isTrue) << fields;
  }
  // The same angles in another vendor's message, filled up to 22 bytes. Here 7FFF is the missing
  // heading.
  const auto readStratux = [&](const std::string& fields) {
    return read(decode<StratuxAHRSMessage>(bytes("4C450101") + bytes(fields) + Bytes(12)));
  };
  EXPECT_EQ(readStratux("0064 0032 7FFF"), (Angles{10, 5, std::nullopt}));
  EXPECT_EQ(readStratux("8000 0000 0000"), none);
}

TEST(UATUplink, WalksItsFrames) {
  // Product 413 on 26 December at 13:45:59; a frame of type 15; one that is too short for its time.
  const UATUplinkPackage package{
      gdl90::uplinkPayload(bytes("0480 A675E69B6F60 0504C5  008F 00  0200 06748000"))};
  const UATUplinkHeader station = readUATUplinkHeader(package);
  EXPECT_EQ(std::tie(station.sitePos.latitude, station.sitePos.longitude), std::tuple(45, 11.25));
  EXPECT_TRUE(station.positionValid && station.utcCoupled && station.appDataValid);
  EXPECT_EQ(std::tie(station.slotId, station.tisbSiteId), std::tuple(3, 5));
  // The upper 9 bits of a frame's two-byte head are its length: 0480 means 9 bytes, so the next
  // frame is at 8 + 2 + 9 = 19. 008F means 1 byte of type 15, which leads to 22.
  EXPECT_EQ(getUATIFrameOffsets(package), std::vector<std::size_t>({8, 19, 22}));
  EXPECT_EQ(getUATIFrameType(19, package), 15);
  // Nothing follows the frame at 22, so the next offset is the end of the payload.
  EXPECT_EQ(getNextUATIFrameOffset(22, package), 432u);

  UATFISBHeader header;
  ASSERT_TRUE(readUATFISBHeader(header, 8, package));
  // Frame 22 is too short for its time, 431 leaves no room for a header, and 9999 is beyond the
  // payload. Each must be refused without a read outside.
  for (const std::size_t offset : {22, 431, 9999}) EXPECT_FALSE(readUATFISBHeader(header, offset, package));
  // A675 starts with the flags 101, followed by the product in 11 bits, 00110011101, which is 413.
  EXPECT_TRUE(header.a_flag && !header.g_flag && header.p_flag && !header.s_flag);
  EXPECT_EQ(
      std::tie(header.product_id, header.month, header.day, header.hours, header.minutes, header.seconds),
      std::tuple(413, 12, 26, 13, 45, 59));
  // The three bytes 0504C5 hold four characters of 6 bits: 1, 16, 19 and 5 are A, P, S and E.
  EXPECT_NE(printed([&] { printUATUplink(package); }).find("Dlac text:\nAPSE\n"), std::string::npos);
  EXPECT_STREQ(getFISBProductName(21), "TAF and Amended TAF");
  EXPECT_EQ(getFISBProductFormat(14), FISB_UNKNOWN);
}

TEST(UATUplink, DecodesText) {
  // Code 28 is a tab whose next code is the number of blanks: 1, 28, 3, 2 becomes A, three blanks
  // and B.
  EXPECT_EQ(decodeDlac(bytes("05 C0 C2"), dlacAlphabetClean), "A   B");
  // 32 bits make five characters; the two bits left over are dropped.
  EXPECT_EQ(decodeDlac(bytes("C3 F7 9D 80"), dlacAlphabet), "0?\n\x1E ");
  Bytes blanks;
  // Three bytes hold two tabs of 63 blanks each, so 100 rounds give 12600, far more than the
  // input's own length.
  for (int i = 0; i < 100; ++i) blanks = blanks + bytes("73 F7 3F");
  EXPECT_EQ(decodeDlac(blanks, dlacAlphabetClean), std::string(12600, ' '));
}

TEST(UATUplink, PrintsRadarBlocks) {
  // In a run, the upper 5 bits are the count less one and the lower 3 the intensity: 13 is three
  // times 3 and 07 is one 7, printed as 3337.
  const auto blocks = [](int product, const Bytes& payload) {
    return printed(
        [&] { printNexrad({.product_id = product, .hours = 7, .minutes = 5, .payload = payload}); });
  };
  // Block 902 is the third of the third row.
  EXPECT_EQ(blocks(63, bytes("80 0386 13 07")), "NEXRAD Regional 07:05 0 12 96 4 48 3337\n");
  // The last block of the first southern row, and the next but one, which is the row's second.
  const std::string bins = std::string(128, '1') + "\n";
  // 01C1 is block 449, whose western edge is 449 * 48 = 21552 minutes. An empty block prints as
  // 128 bins of 1, and the scale 1 makes blocks five times as large: 20 by 240 minutes.
  EXPECT_EQ(blocks(64, bytes("50 01C1 21")),
            "NEXRAD CONUS 07:05 1 0 21552 20 240 " + bins + "NEXRAD CONUS 07:05 1 0 48 20 240 " + bins);
  // With 450 blocks a row, 405001 is in row 900, at 60 degrees north. Blocks there are twice as
  // wide: 2 * 48 * 5 minutes are 8 degrees. The odd number belongs to the block that starts at 0.
  const NexradBlockArea wide = getNexradBlockArea(405001, false, 1);
  EXPECT_TRUE(wide.west == 0 && wide.longitudeSize == 8);
}

// This test is most useful with the sanitizers.
TEST(GDL90Parser, SurvivesWhatComesOffTheAir) {
  // The fixed seed gives the same bytes on each run, so a failure can be repeated.
  std::mt19937 random(1);
  const auto noise = [&](std::size_t longest) {
    Bytes some(random() % longest);
    // Shifts by 0, 7, 14, 21 or 28 bits. The last leaves 4 bits, so about a fifth of the bytes are
    // below 16, which makes small lengths and types more frequent than in even noise.
    for (std::byte& byte : some) byte = std::byte(random() >> random() % 40 / 8 * 7);
    return some;
  };
  printed([&] {
    for (const char* beginning : {"00", "07", "0A", "0B", "14", "3D", "3E", "3F", "41", "42", "53",
                                  "4C450101", "4C450200", "4C4507", "6500", "6501", "CC"})
      for (int i = 0; i < 30; ++i) {
        // The extra 7E ends the noise. If the noise ends with 7D, that 7E is taken as escaped, and
        // the frame's own opening byte still separates the two.
        const auto messages = parse(noise(50) + bytes("7E") + frame(bytes(beginning) + noise(600)));
        EXPECT_FALSE(messages.empty());
        for (const auto& message : messages) message->print();
        printUATUplink({noise(500)});
        // 02 80 announces a frame of 5 bytes, but 0 to 11 follow, so the frame may reach beyond
        // the end of the data.
        printUATUplink({Bytes(8) + bytes("02 80") + noise(12)});
      }
  });
}

}  // namespace
