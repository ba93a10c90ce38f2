// A stand-in for a GDL90 receiver. Of the program it knows nothing but the layout of the bytes.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "support/NetworkDevice.h"

// Messages, from their identifier on.
namespace gdl90 {

// With flags, escapes and check sequence.
Bytes frame(const Bytes& message);

// Degrees, feet, knots and feet per minute.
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
// The values stand behind a head that calls them valid.
Bytes talos(int identifier, const std::vector<float>& values);

// An information frame with a text in the DLAC code; the 8 bytes of a ground station's header and such
// frames, filled up to 432 bytes; and the message that carries this.
Bytes textProduct(const std::string& text, int productId = 413, bool isSegment = false);
Bytes uplinkPayload(const Bytes& informationFrames);
Bytes uplink(const Bytes& informationFrames);

}  // namespace gdl90

class GDL90Device {
 public:
  explicit GDL90Device(int port = 4000) : port(port) {}

  // Framed, in one datagram to 127.0.0.1.
  void send(const std::vector<Bytes>& messages);
  // All that the instruments need, on a standard day. Once a second keeps them alive.
  void fly(const gdl90::Aircraft& aircraft, double roll = 0, double pitch = 0);

 private:
  const int port;
  NetworkDevice network;
};
