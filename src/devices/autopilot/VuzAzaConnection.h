#pragma once

#include <limits>
#include <memory>
#include <optional>
#include <vector>

#include "core/math/TimedSmoother.h"
#include "devices/Slope.h"
#include "net/TCPSocket.h"
#include "protocols/vuzaza/SteeringData.h"
#include "protocols/vuzaza/VuzAzaParser.h"

// The newest data that the autopilot has sent since the last question for news. Times are seconds of the
// program's clock.
struct VuzAzaNews {
  struct Fix {
    GPS_Data data;
    double arrival;
  };
  struct Motion {
    VuzAzaValues values;
    // The last fix's track, plus the aircraft's turn since then. Missing when the track was taken back.
    std::optional<double> headingDegrees;
    std::optional<double> turnRate;  // degrees per second
    double arrival;
  };

  bool isConnected = false;
  std::optional<Fix> fix;
  std::optional<Motion> motion;
};

// Talks with the autopilot: connects again and again, sends the steering and reads the answers. It has no
// thread of its own; while it connects, the caller waits.
class VuzAzaConnection {
 public:
  explicit VuzAzaConnection(std::vector<SocketAddress> addresses);
  VuzAzaConnection(const VuzAzaConnection&) = delete;
  VuzAzaConnection& operator=(const VuzAzaConnection&) = delete;

  // Does what is due; to be called some hundred times a second. Returns what has come in this call.
  VuzAzaNews serve(const SteeringData& steering, double now);

 private:
  static constexpr double longAgo = -std::numeric_limits<double>::infinity();

  void connect(double now);
  void send(const SteeringData& steering, double now);
  void receive(VuzAzaNews& news, double now);
  VuzAzaNews::Motion readMotion(double now);
  VuzAzaNews::Fix readFix(double now);

  const std::vector<SocketAddress> addresses;
  std::unique_ptr<TCPSocket> socket;
  std::vector<std::byte> buffer;
  double lastAttempt = longAgo, lastSent = longAgo, lastReceived = longAgo;
  bool shallSendSoon = false;

  VuzAzaParser vuzAzaParser;
  NMEA_Parser parser{NMEA_Parser::NMEA_ANY, 5000};
  std::optional<double> ownHeading;         // the autopilot's latest, degrees
  std::optional<double> trackMinusHeading;  // at the last fix; nothing before the first one
  bool isTrackTakenBack = false;
  Slope turn{Slope::ANGLE, 0.001};
  TimedSmoother<double> turnRate{0.5, 0.5};
};
