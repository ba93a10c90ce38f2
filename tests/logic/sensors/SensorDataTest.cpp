/*
 * Checks the byte images of sensor records: their sizes, the places of the fields and what a
 * record does with images that are short, long or false. imageOf makes an image; put and at change
 * or read a number in it at a byte offset. Most tests serialize one record, read the image into a
 * second and compare, and some then damage the image to see what is refused and what of the old
 * content stays. One test covers the text of a position instead.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <cstdint>
#include <limits>

#include "sensors/data/AngleOfAttack_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/GPS_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/Raw_Data.h"
#include "sensors/data/SensorDataTypes.h"
#include "sensors/data/Traffic_Data.h"
#include "sensors/data/UATUplink_Data.h"
#include "support/Bytes.h"

namespace {

Bytes imageOf(ISensorData& record) {
  // Copied into Bytes, so that a test can compare, resize and damage the image.
  const auto image = record.serialize();
  return {image.begin(), image.end()};
}

template <class Value>
void put(Bytes& image, std::size_t offset, Value value) {
  // memcpy, because the fields lie without gaps and an offset such as 54 need not be aligned. at()
  // checks only the first byte, so the caller must leave room for the whole value.
  std::memcpy(&image.at(offset), &value, sizeof(value));
}

// Value can't be deduced from the arguments. The caller names it, and it must have the size of the
// field in the image.
template <class Value>
Value at(const Bytes& image, std::size_t offset) {
  Value value;
  std::memcpy(&value, &image.at(offset), sizeof(value));
  return value;
}

// In the order of ISensorData::Type, since the number of the type is the index. A new type needs
// its entry here, or the loop below would read past the end. emptyImage is the size in bytes for a
// fresh record; for Raw, Traffic and UAT Uplink it grows with the content.
constexpr struct {
  const char* name;
  std::size_t emptyImage;
} expectedTypes[] = {
    {"GPS", 128},
    {"Attitude", 80},
    {"Heading", 12},
    {"Acceleration", 28},
    {"Position", 20},
    {"Altitude", 12},
    {"GroundSpeed", 12},
    {"VerticalSpeed", 12},
    {"TurnRate", 12},
    {"AirSpeed", 12},
    {"InsidePressure", 12},
    {"OutsidePressure", 12},
    {"InsideTemperature", 12},
    {"OutsideTemperature", 12},
    {"Raw", 372},
    {"Traffic", 1},
    {"Localizer", 8},
    {"Glideslope", 8},
    {"UAT Uplink", 4},
    {"Angle of Attack", 13},
    {"True and Magnetic Heading", 12},
};

TEST(SensorData, EveryTypeMakesItsRecordAndRefusesShortImages) {
  for (int number = 0; number < ISensorData::TYPE_COUNT; ++number) {
    const auto type = ISensorData::Type(number);
    const auto record = createSensorData(type);
    ASSERT_TRUE(record);
    EXPECT_EQ(record->getType(), type);
    EXPECT_STREQ(getSensorDataName(type), expectedTypes[number].name);
    Bytes image = imageOf(*record);
    EXPECT_EQ(image.size(), expectedTypes[number].emptyImage) << number;

    // One byte too few and none at all must both be refused and leave the record as it was, which
    // its next image confirms. Three bytes too many do no harm.
    EXPECT_FALSE(record->deserialize(std::span(image).first(image.size() - 1))) << number;
    EXPECT_FALSE(record->deserialize({})) << number;
    EXPECT_EQ(imageOf(*record), image) << number;
    image.resize(image.size() + 3);
    EXPECT_TRUE(record->deserialize(image)) << number;
  }
  EXPECT_FALSE(isSensorDataType(-1));
  // There are 21 types, so 20 is the last number.
  EXPECT_FALSE(isSensorDataType(21));
  EXPECT_FALSE(createSensorData(ISensorData::Type(21)));
}

TEST(SensorData, ImagesHoldTheFieldsAtTheirPlaces) {
  Position_Data position(8.5, 47.25, 1000);
  // Little-endian and without gaps: 8.5 in the bytes 0 to 7, 47.25 in 8 to 15, and 1000, which is
  // 0x3e8, in 16 to 19.
  EXPECT_EQ(imageOf(position), bytes("00000000000021400000000000a04740e8030000"));

  AngleOfAttack_Data angle(0.5f, 1, AngleOfAttack_Data::PARTS, 2),
      other(0, 0, AngleOfAttack_Data::DEGREES, 0);
  // The order differs from that of the constructor: 0.5 and 1 as floats, then the 2, and last the
  // unit in a single byte, which makes 4 + 4 + 4 + 1 = 13.
  EXPECT_EQ(imageOf(angle), bytes("0000003f0000803f0200000001"));
  other.deserialize(imageOf(angle));
  EXPECT_EQ(other.unit, AngleOfAttack_Data::PARTS);

  Attitude_Data attitude(Matrix3x3(0, 1, 2, 3, 4, 5, 6, 7, 8));
  attitude.reset = Attitude_Data::RESET_ORIENTATION_MATRIX;
  const Bytes image = imageOf(attitude);
  for (int i = 0; i < 9; ++i) EXPECT_EQ(at<double>(image, 8 * std::size_t(i)), i);
  // The nine doubles take 72 bytes, so the reset follows there, as the number 3.
  EXPECT_EQ(at<int>(image, 72), 3);

  Pressure_Data inside(1000, true, 5), outside(0, false, 0);
  // The image doesn't hold the type, so a record of the outside pressure takes the value of an
  // inside one and remains what it was.
  outside.deserialize(imageOf(inside));
  EXPECT_EQ(outside.pressure, 1000);
  EXPECT_EQ(outside.getType(), ISensorData::OUTSIDE_PRESSURE);
}

TEST(SensorData, AFixKeepsItsPlaces) {
  GPS_Data fix;
  fix.latitude = 48.5;
  fix.altitudeMetres = 500;
  fix.magneticVariation = 2.5;
  fix.groundTrackAvailable = true;
  Bytes image = imageOf(fix);
  // A field that is moved or padding that slips in would shift these offsets, and images made
  // before would be read wrongly.
  EXPECT_EQ(at<double>(image, 20), 48.5);
  EXPECT_EQ(at<double>(image, 44), 500);
  EXPECT_EQ(at<double>(image, 112), 2.5);
  EXPECT_EQ(image[126], std::byte(1));
  image[126] = std::byte(7);  // any byte but 0 is "yes"
  GPS_Data copy;
  EXPECT_TRUE(copy.deserialize(image));
  EXPECT_TRUE(copy.groundTrackAvailable);
  // The 2.5 was set without its flag, and the value alone doesn't make it available.
  EXPECT_FALSE(copy.magneticVariationAvailable);
}

TEST(SensorData, PositionsAreReadInDegreesAndMinutes) {
  // The minutes are cut after five characters, not rounded: 52.128 becomes 52.12 and 7.50001
  // becomes 7.500. 5e-7 degrees are 0.00003 minutes and must read 0, not a number with an
  // exponent. At -0.5 the degrees are 0, so the S has to come from the sign of the whole value.
  const std::pair<double, const wchar_t*> cases[] = {{48.5, L"48\u00B0 30' N"},
                                                     {-33.8688, L"33\u00B0 52.12' S"},
                                                     {0, L"0\u00B0 0' N"},
                                                     {-0.5, L"0\u00B0 30' S"},
                                                     {1 + 7.50001 / 60, L"1\u00B0 7.500' N"},
                                                     {10 + 5e-7, L"10\u00B0 0' N"},
                                                     {-10 - 0.002 / 60, L"10\u00B0 0.002' S"}};
  GPS_Data fix;
  for (const auto& [latitude, text] : cases) {
    fix.latitude = latitude;
    EXPECT_EQ(fix.calcLatitudeString(), text);
  }
  fix.longitude = -122.25;
  EXPECT_EQ(fix.calcLongitudeString(), L"122\u00B0 15' W");
}

TrafficElement target(std::uint32_t address, const std::string& name) {
  TrafficElement element;
  element.icaoAddress = address;
  element.name = name;
  element.position = {8, 47};
  return element;
}

TEST(TrafficData, TargetsArriveWholeAndOnceForEachAddress) {
  Traffic_Data sent, received;
  sent.version = 3;
  sent.targets[0xFFFFFFFF] = target(0xFFFFFFFF, "ABC1234567");
  sent.targets[7] = target(7, "N1230");
  Bytes image = imageOf(sent);
  // One byte for the version and 53 for each target: 1 + 2 * 53 = 107. The targets follow in the
  // order of their addresses, so 7 comes first although it was added last.
  ASSERT_EQ(image.size(), 107u);
  EXPECT_EQ(image[0], std::byte(3));
  EXPECT_EQ(at<std::uint32_t>(image, 1), 7u);
  // The latitude lies behind the address and the longitude, 4 + 8 bytes into the target.
  EXPECT_EQ(at<double>(image, 1 + 12), 47);

  // A target from before, which the image doesn't hold and which therefore has to go.
  received.targets[9];
  EXPECT_TRUE(received.deserialize(image));
  ASSERT_EQ(received.targets.size(), 2u);
  EXPECT_EQ(received.targets[7].name, "N1230");
  // The image has nine bytes for the name, so the tenth character is lost.
  EXPECT_EQ(received.targets[0xFFFFFFFF].name, "ABC123456");

  // The second target begins at 1 + 53 = 54 with its address.
  put(image, 54, 7);  // the second target takes the address of the first
  image.pop_back();   // and then loses its last byte
  // The cut target is ignored, so the first keeps address 7. Once the 6 is back below, the second
  // is whole and, as the later one, replaces the first.
  EXPECT_TRUE(received.deserialize(image));
  ASSERT_EQ(received.targets.size(), 1u);
  EXPECT_EQ(received.targets[7].name, "N1230");
  image.push_back(std::byte('6'));
  EXPECT_TRUE(received.deserialize(image));
  ASSERT_EQ(received.targets.size(), 1u);
  EXPECT_EQ(received.targets[7].name, "ABC123456");
}

// Other displays and recordings of years ago speak so: -360 and -100000 stand for "unknown", and 100000 for
// no class.
TEST(TrafficData, WhatIsUnknownHasItsNumberInTheImage) {
  // Behind the version and the address stand -360 twice as a double, -100000 three times, a zero,
  // 100000 for the class, -360 as a float and nine zero bytes for the empty name.
  const Bytes unknown = bytes(
      "00 07000000 00000000008076C0 00000000008076C0 6079FEFF 6079FEFF 6079FEFF 00000000 A0860100 0000B4C3"
      "000000000000000000");
  // Here the position is 8.5 and 47.25, the class 9, the track 45 and the name N1230, filled up
  // with zeros to nine bytes.
  const Bytes known = bytes(
      "00 07000000 0000000000002140 0000000000A04740 88130000 6E000000 80FDFFFF 00000000 09000000 00003442"
      "4E3132330000000000");
  Traffic_Data sent, received;
  sent.targets[7].icaoAddress = 7;
  EXPECT_EQ(imageOf(sent), unknown);
  for (const Bytes& image : {unknown, known}) {
    ASSERT_TRUE(received.deserialize(image));
    EXPECT_EQ(imageOf(received), image);
    const TrafficElement& target = received.targets[7];
    const bool isKnown = image == known;
    // The first check is true only if all four are known, the second if any of them is. Both must
    // equal isKnown, so a target that is half known would fail.
    EXPECT_EQ(target.position && target.altitudeFeet && target.groundSpeedKnots && target.climbFeetPerMinute,
              isKnown);
    EXPECT_EQ(target.position || target.altitudeFeet || target.groundSpeedKnots || target.climbFeetPerMinute,
              isKnown);
    EXPECT_EQ(target.trackDegrees, isKnown ? std::optional(45.f) : std::nullopt);
    EXPECT_EQ(target.capabilityIndex, isKnown ? std::optional(9) : std::nullopt);
  }
}

TEST(TrafficData, WhatNoAircraftFliesArrivesAsUnknown) {
  TrafficElement sent, received;
  sent.position = {10, 1e300};
  // These limits of a 32-bit integer are not the -100000 for "unknown", so only a check of the
  // range can turn them away.
  sent.altitudeFeet = sent.climbFeetPerMinute = std::numeric_limits<std::int32_t>::min();
  sent.groundSpeedKnots = std::numeric_limits<std::int32_t>::max();
  for (const float track : {NAN, 1e30f}) {
    sent.trackDegrees = track;
    received.deserialize(sent.serialize());
    EXPECT_FALSE(received.trackDegrees);
  }
  EXPECT_FALSE(received.position || received.altitudeFeet || received.climbFeetPerMinute ||
               received.groundSpeedKnots);
}

TEST(UatUplinkData, KeepsWhatArrivedWhole) {
  UATUplink_Data sent, received;
  sent.packages = {{Bytes(3, std::byte(1))}, {Bytes(5, std::byte(2))}, {}};
  Bytes image = imageOf(sent);
  // Four bytes for the count, four for each of the three packages, even the empty one, and 3 + 5
  // for the payloads.
  ASSERT_EQ(image.size(), 4u + 12 + 8);
  EXPECT_TRUE(received.deserialize(image));
  ASSERT_EQ(received.packages.size(), 3u);
  EXPECT_EQ(received.packages[1].payload, Bytes(5, std::byte(2)));

  image.resize(19);  // ends within the second
  EXPECT_TRUE(received.deserialize(image));
  // The number of packages stays three, but the one that isn't whole comes out empty.
  ASSERT_EQ(received.packages.size(), 3u);
  EXPECT_EQ(received.packages[0].payload.size(), 3u);
  EXPECT_TRUE(received.packages[1].payload.empty());

  // 19 bytes can't hold 2147483647 packages, so the list must stay short instead of growing to the
  // number in the image.
  put(image, 0, 0x7FFFFFFF);
  EXPECT_TRUE(received.deserialize(image));
  EXPECT_LT(received.packages.size(), 10u);
  // A negative count makes the whole image refused, and the packages of the last reading stay.
  put(image, 0, -1);
  EXPECT_FALSE(received.deserialize(image));
  EXPECT_EQ(received.packages[0].payload.size(), 3u);
}

TEST(RawData, IsReadWholeOrNotAtAll) {
  Raw_Data sent;
  sent.nmea = std::string(700, 'x');
  sent.gpsData.satellites = 9;
  sent.mag = {1, 2, 3};
  sent.magAvailable = true;
  sent.deltaEnd = 0.25;
  const Bytes image = imageOf(sent);
  // The empty image of 372 bytes and 700 bytes of text. deltaEnd takes the last eight, behind the
  // text, so it is found only if the length of the text is read correctly.
  ASSERT_EQ(image.size(), 1072u);
  EXPECT_EQ(at<double>(image, 1072 - 8), 0.25);

  Raw_Data received;
  ASSERT_TRUE(received.deserialize(image));
  EXPECT_EQ(received.nmea, sent.nmea);
  EXPECT_EQ(received.gpsData.satellites, 9);
  EXPECT_EQ(received.mag, sent.mag);
  EXPECT_TRUE(received.magAvailable);
  EXPECT_EQ(received.deltaEnd, 0.25);

  // Offset 0 holds the length of the fix, 128, and offset 4 + 128 = 132 that of the text, 700. For
  // a fix 127 is one byte short, for the text 701 is one too many, and adding an offset to
  // 0x7FFFFFFF would overflow an int.
  for (const std::size_t lengthField : {0u, 132u})
    for (const int length : {-1, 127, 701, 0x7FFFFFFF}) {
      if (lengthField == 132 && length == 127) continue;  // a shorter text is no fault
      Bytes wrong = image;
      put(wrong, lengthField, length);
      // Serves as a mark: if a refused image had already overwritten fields, the 5 would be lost.
      received.deltaStart = 5;
      EXPECT_FALSE(received.deserialize(wrong)) << lengthField << " " << length;
      EXPECT_EQ(received.deltaStart, 5);
    }
}

}  // namespace
