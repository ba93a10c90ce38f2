/*
 * Plays a sensor unit with two lines, each of which takes commands over TCP and sends data over
 * UDP. A thread announces the unit, accepts connections, and collects the commands that arrive.
 * Registering and deregistering frames change a line's count, and data goes out only while that
 * count is above zero. The test's calls and the thread share the lines under one mutex.
 */
#include "support/SensorUnit.h"

#include <arpa/inet.h>
#include <unistd.h>

#include <cmath>
#include <numbers>

#include "core/time/Timing.h"
#include "support/NetworkDevice.h"

static sockaddr_in addressOf(const char* host, int port) {
  return {AF_INET, htons(port), {inet_addr(host)}, {}};
}

// Port 0 lets the system choose a port. The sockets don't block, since a single thread serves them
// all and must not get stuck in one.
static int openAt(int kind, int port) {
  const int descriptor = socket(AF_INET, kind | SOCK_NONBLOCK | SOCK_CLOEXEC, 0), on = 1;
  const sockaddr_in local = addressOf("127.0.0.2", port);
  setsockopt(descriptor, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
  if (bind(descriptor, reinterpret_cast<const sockaddr*>(&local), sizeof local) != 0)
    ADD_FAILURE() << "port " << port;
  if (kind == SOCK_STREAM) listen(descriptor, 8);
  return descriptor;
}

static Bytes bytesOf(std::string_view text) { return Bytes() + std::as_bytes(std::span(text)); }

UnitAddress SensorUnit::createAddress() {
  return {"127.0.0.3", freeUdpPort(), {freeUdpPort(), freeUdpPort()}, {freeUdpPort(), freeUdpPort()}};
}

// The checksum is the low byte of the sum of type and payload: type 1 with the payload FF gives
// 256, so 0 is sent.
Bytes SensorUnit::frame(int type, const Bytes& payload) {
  int sum = type;
  for (const std::byte byte : payload) sum += int(byte);
  return bytes("50524541") + image(std::uint8_t(type)) + payload + image(std::uint8_t(sum)) +
         bytes("504F5354");
}

// The nine doubles are a rotation matrix, which is the identity at a bank of 0. The last two zeros
// are integers, and must stay so, as the argument's type decides which bytes are written.
Bytes SensorUnit::attitude(double bank) {
  const double c = std::cos(bank * std::numbers::pi / 180), s = std::sin(bank * std::numbers::pi / 180);
  return frame(1, bytes("01") + image(c, s, 0., -s, c, 0., 0., 0., 1., 0, 0));
}

SensorUnit::SensorUnit(const UnitAddress& address)
    : discoveryPort(address.discoveryPort),
      udp(openAt(SOCK_DGRAM, 0)),
      ports{{openAt(SOCK_STREAM, address.sensors.commands), address.sensors.data},
            {openAt(SOCK_STREAM, address.radios.commands), address.radios.data}},
      thread([this](std::stop_token stop) {
        // The lock is free during the delay, which lets the test's calls in between two rounds.
        for (; !stop.stop_requested(); delay(5)) {
          sendTo(discoveryPort, bytesOf("I am Velmora-Gyrolux 7"));
          const std::scoped_lock lock(mutex);
          for (Port& port : ports) serve(port);
        }
      }) {}

SensorUnit::~SensorUnit() {
  // Assigning an empty thread stops the old one and waits for it. Only then may the sockets be
  // closed, because the loop still uses them until it ends.
  thread = {};
  close(udp);
  for (const Port& port : ports) {
    close(port.listener);
    for (const int connection : port.connections) close(connection);
  }
}

// The caller must hold the mutex. One round accepts at most one connection and reads at most 4096
// bytes from each.
void SensorUnit::serve(Port& port) {
  static const std::string noise(1 << 20, 'x');
  if (const int called = accept4(port.listener, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC); called >= 0)
    port.connections.push_back(called);
  for (const int connection : port.connections) {
    char buffer[4096];
    if (const auto count = recv(connection, buffer, sizeof buffer, 0); count > 0)
      read(port, std::string(buffer, count));
    ::send(connection, noise.data(), floods ? noise.size() : 1, MSG_NOSIGNAL);
  }
  if (port.registered > 0 && !port.repeated.empty()) sendTo(port.dataPort, port.repeated);
}

// Frames are so short that each arrives in one piece.
void SensorUnit::read(Port& port, const std::string& stream) {
  for (std::size_t begin = 0, end = 0; (end = stream.find("POST", begin)) != std::string::npos;
       begin = end + 4) {
    port.received.push_back(bytesOf(stream.substr(begin, end + 4 - begin)));
    // Whole frames are compared, checksum included. Two registrations need two deregistrations
    // before the data stops.
    port.registered += (port.received.back() == frame(2)) - (port.received.back() == frame(3));
  }
}

void SensorUnit::sendTo(int port, const Bytes& datagram) const {
  const sockaddr_in target = addressOf("127.0.0.1", port);
  sendto(udp, datagram.data(), datagram.size(), 0, reinterpret_cast<const sockaddr*>(&target), sizeof target);
}

bool SensorUnit::isRegistered(Line line) {
  const std::scoped_lock lock(mutex);
  return ports[line].registered > 0;
}

// Without a registration the datagram is dropped silently.
void SensorUnit::send(Line line, const Bytes& datagram) {
  if (isRegistered(line)) sendTo(ports[line].dataPort, datagram);
}

void SensorUnit::keepSending(Line line, const Bytes& datagram) {
  const std::scoped_lock lock(mutex);
  ports[line].repeated = datagram;
}

int SensorUnit::countReceived(Line line, const Bytes& wanted) {
  const std::scoped_lock lock(mutex);
  return int(std::ranges::count(ports[line].received, wanted));
}

// Gives only what has come since the last call. If frames of the types 1, 2 and 0 have arrived,
// the first and the third are returned and all three count as taken, but they stay in the list for
// countReceived.
Bytes SensorUnit::takeCommands(Line line) {
  const std::scoped_lock lock(mutex);
  Port& port = ports[line];
  Bytes commands;
  for (; port.taken < port.received.size(); ++port.taken)
    if (int(port.received[port.taken][4]) < 2) commands = commands + port.received[port.taken];
  return commands;
}
