/*
 * Turns the bytes of GDL90 messages into numbers in units such as metres, degrees and knots, and
 * prints them. The readers pick their fields at fixed offsets, counted from the identifier at 0,
 * and a field that holds its number for "missing" becomes an empty optional. The own ship's
 * message inherits the reader of the traffic message. Bytes behind the end of a short message read
 * 0, so the readers check no lengths.
 */
#include "protocols/gdl90/StandardMessages.h"

#include <algorithm>

#include "core/text/HexDump.h"
#include "core/units/UnitConverter.h"
#include "protocols/gdl90/MessageFields.h"
#include "protocols/uat/UATUplink.h"

// Reads the field as a two's complement number of that many bits.
static int withSign(int field, int bitCount) {
  // The field must have no bits above bitCount. With 12 bits, 0xFFF has its sign bit set and gives
  // 4095 - 4096 = -1.
  return field >> (bitCount - 1) ? field - (1 << bitCount) : field;
}

// The 24 bits span a full circle, half of it negative: 0x400000 gives 90 degrees, 0xC00000 gives
// -90.
static double readDegrees(const MessageBytes& raw, std::size_t offset) {
  return withSign(int(raw.bigEndian(offset, 3)), 24) * (180.0 / (1 << 23));
}

void HeartbeatGDL90Message::readFromRaw(const MessageBytes& raw) {
  statusByte1 = raw[1];
  statusByte2 = raw[2];
  // A day has 86400 seconds, too many for 16 bits, so the status byte's highest bit serves as bit
  // 16. The last second, 86399, is 0x1517F: that bit and 0x517F.
  secondsSinceMidnight = (statusByte2 >> 7) << 16 | raw.u16LE(3);
  messageCount = raw.u16LE(5);
}

void HeartbeatGDL90Message::print() const {
  std::cout << "HeartbeatGDL90Message: messageCount: " << messageCount
            << " secondsSinceMidnight: " << secondsSinceMidnight << '\n';
}

void TrafficGDL90Message::readFromRaw(const MessageBytes& raw) {
  constexpr int firstReservedAddressType = 6;
  trafficAlertStatus = raw[1] >> 4 == 1;
  addressType = std::min(raw[1] & 0x0F, firstReservedAddressType);
  address = std::uint32_t(raw.bigEndian(2, 3));

  navigationIntegrityCategory = raw[13] >> 4;
  navigationAccuracyCategoryPosition = raw[13] & 0x0F;
  const ChartPosition told{.longitude = readDegrees(raw, 8), .latitude = readDegrees(raw, 5)};
  // Zero for both coordinates means "no position" only together with an integrity category of 0,
  // so the category has to be read before this.
  const bool hasPosition = told.longitude != 0 || told.latitude != 0 || navigationIntegrityCategory != 0;
  pos = hasPosition ? std::optional(told) : std::nullopt;

  constexpr double feetPerStep = 25, lowestFeet = -1000;
  // Until the next step this holds feet above the lowest altitude, not metres. A field of 240
  // gives 6000, then 5000 feet, which is 1524 metres.
  pressureAltitudeMetres = readUnless(0xFFF, raw.u16BE(11) >> 4, feetPerStep);
  if (pressureAltitudeMetres)
    pressureAltitudeMetres = (*pressureAltitudeMetres + lowestFeet) * units::metresPerFoot;
  trackKind = TrackKind(raw[12] & 0x03);
  isExtrapolated = raw[12] & 0x04;
  isAirborne = raw[12] & 0x08;

  groundSpeedKnots = readUnless(0xFFF, raw.u16BE(14) >> 4);
  // Byte 15 is shared: its upper half ends the ground speed, its lower half begins this field.
  // 0x800 means "missing" and is -0x800 once the sign is applied.
  verticalSpeedMetresPerSecond =
      readUnless(-0x800, withSign(raw.u16BE(15) & 0xFFF, 12), 64 * units::metresPerSecondPerFootPerMinute);
  trackDegrees = raw[17] * 360.0 / 256;
  emitterCategory = raw[18];
  // The shortest frame that the parser accepts has 26 message bytes. The eighth character and the
  // priority code then read 0.
  callSign = readText(raw, 19, 8);
  emergencyPriorityCode = raw[27] >> 4;
}

void TrafficGDL90Message::print() const {
  const ChartPosition position = pos.value_or(ChartPosition());
  std::cout << "TrafficGDL90Message:\n";
  printField("trafficAlertStatus", trafficAlertStatus);
  printField("address", address);
  printField("posAvail", pos.has_value());
  printField("pos", convertToString(position.longitude) + ", " + convertToString(position.latitude));
  printField("pressureAltitude", pressureAltitudeMetres);
  printField("miscId", trackKind);
  printField("isExtrapolated", isExtrapolated);
  printField("isAirborne", isAirborne);
  printField("navigationIntegrityCategory", navigationIntegrityCategory);
  printField("navigationAccuracyCategoryPosition", navigationAccuracyCategoryPosition);
  printField("velocity", groundSpeedKnots);
  printField("verticalSpeed", verticalSpeedMetresPerSecond);
  printField("track", trackDegrees);
  printField("emitterCategory", emitterCategory);
  printField("callSign", callSign);
  printField("emergencyPriorityCode", emergencyPriorityCode);
}

void OwnShipGDL90Message::print() const {
  std::cout << "OwnShipGDL90Message:\n";
  TrafficGDL90Message::print();
}

void OwnShipGeoAltGDL90Message::readFromRaw(const MessageBytes& raw) {
  constexpr double feetPerStep = 5;
  altitudeMetres = raw.s16BE(1) * feetPerStep * units::metresPerFoot;
  // The highest bit is the warning and the other 15 count metres: 0x8032 is a warning with 50
  // metres.
  vfomWarning = raw[3] >> 7;
  vfom = raw.u16BE(3) == 0x7FFF ? std::nullopt : std::optional<double>(raw.u16BE(3) & 0x7FFF);
}

void OwnShipGeoAltGDL90Message::print() const {
  std::cout << "OwnShipGeoAltGDL90Message:\n";
  printField("altitude", altitudeMetres);
  printField("vfom", vfom);
  printField("vfomWarning", vfomWarning);
}

void UATUplinkGDL90Message::readFromRaw(const MessageBytes& raw) {
  const auto time = std::uint32_t(raw.littleEndian(1, 3));
  receptionSteps = time == 0xFFFFFF ? std::nullopt : std::optional(time);
  package.payload.resize(payloadLength);
  // Copies the payload, as raw is only a view of bytes that belong to someone else. Payload bytes
  // missing at the end become 0.
  for (std::size_t i = 0; i < payloadLength; ++i) package.payload[i] = std::byte(raw[4 + i]);
}

void UATUplinkGDL90Message::print() const {
  std::cout << "UATUplinkGDL90Message:\n\t tor [80 ns]: " << receptionSteps.value_or(0)
            << " torvalid: " << receptionSteps.has_value() << '\n';
  printField("payloadLength", package.payload.size());
  hex_dump(std::cout, package.payload.data(), unsigned(package.payload.size()), true);
  printUATUplink(package);
}

void UnknownGDL90Message::print() const {
  // std::hex stays in force on the stream, so std::dec must follow before the decimal number.
  std::cout << "UnknownGDL90Message: 0x" << std::hex << id << std::dec << " (" << id << ")\n";
}
