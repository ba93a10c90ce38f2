/*
 * Encodes flight values, weather texts and attitudes as the bytes that a receiver would send. The
 * message builders join fixed bytes with scaled big-endian fields and return them unframed.
 * `GDL90Device::send` frames each message and joins them into one datagram, so its input must not
 * be framed already. Weather texts pass through three builders, from the inside out, before they
 * are sent.
 */
#include "support/GDL90Device.h"

#include <cmath>

namespace gdl90 {

// Writes the highest byte first and drops the bits above the width: 0x1234 in 2 bytes gives 12 34.
// Negative values come out in two's complement, so -1 in 3 bytes is FF FF FF.
static Bytes bigEndian(long value, int width) {
  Bytes result;
  while (width-- > 0) result.push_back(std::byte(value >> 8 * width));
  return result;
}

static Bytes padded(std::string text, std::size_t length) {
  text.resize(length, ' ');
  // Copies the bytes, because the span only views the local text.
  return Bytes() + std::as_bytes(std::span(text));
}

Bytes frame(const Bytes& message) {
  // The check sequence is the remainder of the message divided by x^16 + x^12 + x^5 + 1.
  unsigned remainder = 0;
  for (const std::byte byte : message)
    for (int bit = 7; bit >= 0; --bit) {
      remainder = remainder << 1 | (unsigned(byte) >> bit & 1);
      // The divisor includes the bit for x^16, so the XOR clears bit 16 and the remainder fits 16
      // bits again.
      if (remainder & 0x10000) remainder ^= 0x11021;
    }
  Bytes framed = bytes("7E");
  // The check sequence is escaped like the message, or a 7E in it would look like a flag. A 7E
  // becomes 7D 5E, a 7D becomes 7D 5D.
  for (const std::byte byte : message + image(std::uint16_t(remainder))) {
    const bool isSpecial = int(byte) == 0x7D || int(byte) == 0x7E;
    if (isSpecial) framed.push_back(std::byte(0x7D));
    framed.push_back(isSpecial ? byte ^ std::byte(0x20) : byte);
  }
  return framed + bytes("7E");
}

static Bytes report(const Aircraft& aircraft) {
  constexpr int airborneWithTrueTrack = 0x9;
  // Angles count in steps of 180 / 2^23 degrees, so 45 becomes 0x200000. An altitude of 5000 feet
  // gives 6000 / 25 = 0xF0, and 0xF09 with the flags. The speed stands above 12 bits of climb in
  // steps of 64; the mask keeps a negative climb out of the speed: -128 becomes 0xFFE. A track of
  // 360 wraps to 0.
  return bytes("00") + bigEndian(aircraft.address, 3) +
         bigEndian(std::lround(aircraft.latitude / 180 * 0x800000), 3) +
         bigEndian(std::lround(aircraft.longitude / 180 * 0x800000), 3) +
         bigEndian(std::lround((aircraft.pressureAltitude + 1000) / 25) << 4 | airborneWithTrueTrack, 2) +
         bytes("99") +
         bigEndian(std::lround(aircraft.groundSpeed) << 12 | (std::lround(aircraft.climb / 64) & 0xFFF), 3) +
         bigEndian(std::lround(aircraft.track / 360 * 256), 1) + bytes("01") + padded(aircraft.callSign, 8) +
         bytes("00");
}

// The 17-bit time is split: 70000 sets the high bit, which makes the status byte 0x81, and leaves
// 4464 for the 16-bit field.
Bytes heartbeat(int secondsSinceMidnight) {
  // The time's highest bit stands in the second status byte.
  return bytes("00 81") + bigEndian(secondsSinceMidnight >> 16 << 7 | 1, 1) +
         image(std::uint16_t(secondsSinceMidnight)) + bytes("00 00");
}

Bytes ownship(const Aircraft& aircraft) { return bytes("0A") + report(aircraft); }
Bytes traffic(const Aircraft& aircraft) { return bytes("14") + report(aircraft); }
Bytes geometricAltitude(double feet) {
  return bytes("0B") + bigEndian(std::lround(feet / 5), 2) + bytes("00 0A");
}

Bytes identity(const std::string& longName, bool isAltitudeAboveSea) {
  return bytes("65 00 01") + bigEndian(1234, 8) + padded(longName, 8) + padded(longName, 16) +
         bigEndian(isAltitudeAboveSea, 4);
}

Bytes stratuxAttitude(const Attitude& attitude) {
  // Scales a value to whole steps: a roll of 12.3 degrees is sent as 123. A missing value becomes
  // 0x7FFF.
  const auto field = [](const std::optional<double>& value, double steps) {
    return bigEndian(value ? std::lround(*value * steps) : 0x7FFF, 2);
  };
  const auto& altitude = attitude.pressureAltitude;
  // The altitude is offset by 5000 feet, so 1000 is sent as 6000. Here 0x7FFF would be a valid
  // 27767 feet, which is why a missing altitude is 0xFFFF instead.
  return bytes("4C 45 01 01") + field(attitude.roll, 10) + field(attitude.pitch, 10) +
         field(attitude.heading, 10) + field(attitude.slip, 100) + field(attitude.turnRate, 10) +
         field(attitude.g, 10) + field(attitude.airSpeed, 1) +
         bigEndian(altitude ? long(*altitude + 5000.5) : 0xFFFF, 2) + field(attitude.climb, 1) +
         bytes("7F FF");
}

Bytes talos(int identifier, const std::vector<float>& values) {
  // The middle of the head matters only for a fix: here one of 9 satellites at 12:34:56.789.
  return bigEndian(identifier, 1) + bytes("01 01 09 0C 22 38 15 03") + image(1000.5) +
         std::as_bytes(std::span(values));
}

Bytes textProduct(const std::string& text, int productId, bool isSegment) {
  Bytes data = bigEndian(long(productId) << 18 | isSegment << 17, 4);
  int bits = 0, count = 0;
  // Up to 6 bits can stay unwritten at the end. The three added end marks make sure that these
  // never belong to the text.
  for (const char character : text + "\x03\x03\x03") {
    // The low six bits are the code: "A" (0x41) becomes 1, while digits and the space keep their
    // values.
    const int code = character == '\x03'   ? 0
                     : character == '\x1E' ? 29
                     : character == '\n'   ? 30
                                           : character & 63;
    bits = (bits << 6 | code) & 0xFFFF;
    // Writes a byte as soon as 8 bits wait, and keeps the rest. For "AB" the bits 000001 000010
    // yield the byte 0x04, and the last four, 0010, wait for the next character.
    if ((count += 6) >= 8) data.push_back(std::byte(bits >> (count -= 8)));
  }
  // The length stands in the upper 9 bits and doesn't count these two bytes.
  return bigEndian(data.size() << 7, 2) + data;
}

Bytes uplinkPayload(const Bytes& informationFrames) {
  Bytes payload = bytes("40 00 00 10 00 01 A3 50") + informationFrames;  // at 45 N, 11.25 E
  // Fills up with zero bytes; longer content would be cut.
  payload.resize(432);
  return payload;
}

Bytes uplink(const Bytes& informationFrames) {
  return bytes("07 FF FF FF") + uplinkPayload(informationFrames);
}

}  // namespace gdl90

void GDL90Device::send(const std::vector<Bytes>& messages) {
  Bytes datagram;
  for (const Bytes& message : messages) datagram = datagram + gdl90::frame(message);
  network.send(port, datagram);
}

void GDL90Device::fly(const gdl90::Aircraft& aircraft, double roll, double pitch) {
  // One altitude serves as pressure and geometric altitude, and the ground speed as air speed, as
  // in still standard air. The turn rate isn't set and so goes out as missing.
  send({gdl90::heartbeat(), gdl90::identity("Stand-in", true), gdl90::ownship(aircraft),
        gdl90::geometricAltitude(aircraft.pressureAltitude),
        gdl90::stratuxAttitude({.roll = roll,
                                .pitch = pitch,
                                .heading = aircraft.track,
                                .slip = 0,
                                .g = 1,
                                .airSpeed = aircraft.groundSpeed,
                                .pressureAltitude = aircraft.pressureAltitude,
                                .climb = aircraft.climb})});
}
