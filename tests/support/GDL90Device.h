// A stand-in for a GDL90 receiver. It uses nothing of the program, and builds all bytes by itself.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "support/NetworkDevice.h"

// Messages without their frame, beginning with the identifier.
namespace gdl90 {

// Adds the flags, escapes and check sequence to a message.
Bytes frame(const Bytes& message);

// In degrees, feet, knots and feet per minute.
struct Aircraft {
  double longitude = 0, latitude = 0;
  double pressureAltitude = 0;
  double groundSpeed = 0, track = 0, climb = 0;
  int address = 0xABCDEF;
  std::string callSign{};
};

// The nose up and the right wing down are positive. What isn't given is sent as missing.
struct Attitude {
  std::optional<double> roll{}, pitch{}, heading{};
  std::optional<double> slip{}, turnRate{}, g{};
  std::optional<double> airSpeed{}, pressureAltitude{}, climb{};
};

Bytes heartbeat(int secondsSinceMidnight = 0);
Bytes ownship(const Aircraft& aircraft);
Bytes traffic(const Aircraft& aircraft);
Bytes geometricAltitude(double feet);
Bytes identity(const std::string& longName, bool isAltitudeAboveSea);
Bytes stratuxAttitude(const Attitude& attitude);
// A Talos message: a head that marks the values as valid, and the values.
Bytes talos(int identifier, const std::vector<float>& values);

// The three layers of a weather text: an information frame with the text in DLAC code; the payload, which is
// the 8 bytes of a ground station's header and such frames, filled up to 432 bytes; and the message with this
// payload.
Bytes textProduct(const std::string& text, int productId = 413, bool isSegment = false);
Bytes uplinkPayload(const Bytes& informationFrames);
Bytes uplink(const Bytes& informationFrames);

}  // namespace gdl90

class GDL90Device {
 public:
  explicit GDL90Device(int port = 4000) : port(port) {}

  // Sends the messages, each framed, in one datagram to 127.0.0.1.
  void send(const std::vector<Bytes>& messages);
  // Sends all that the instruments need, on a standard day. Must be called once a second, or the data becomes
  // too old.
  void fly(const gdl90::Aircraft& aircraft, double roll = 0, double pitch = 0);

 private:
  const int port;
  NetworkDevice network;
};
