#include "ahrs/unit/UnitLink.h"

#include <utility>

#include "core/Logger.h"
#include "net/Socket.h"

// These commands are the same on every connection.
enum Command : std::uint8_t { REGISTER = 2, UNREGISTER = 3, KEEP_ALIVE = 4 };

static constexpr std::size_t largestDatagram = 65536;

UnitLink::UnitLink(std::string name, const std::string& host, UnitAddress::Ports ports)
    : name(std::move(name)), ports(ports), buffer(largestDatagram) {
  client.addCallback(this);
  client.setKeepAlive(UnitFrame{KEEP_ALIVE}.toBytes(), 1);
  setIPAddress(host);
}

UnitLink::~UnitLink() {
  client.send(UnitFrame{UNREGISTER}.toBytes(), true);
  client.flush(1);
}

void UnitLink::setIPAddress(const std::string& newHost) {
  if (std::exchange(host, newHost) == newHost) return;
  client.tryConnect(
      {.peer = {host, ports.commands}, .connectTimeOut = 1, .retryPause = 1, .silenceTimeOut = 2});
}

void UnitLink::OnConnect() { client.send(UnitFrame{REGISTER}.toBytes(), true); }

std::vector<UnitFrame> UnitLink::receive(double now) {
  constexpr int mostDatagrams = 2000;  // a flood mustn't hold up the frame
  client.recv();                       // these bytes only tell that the unit is there
  if (!socket) bind(now);
  for (int i = 0; socket && i < mostDatagrams; ++i) {
    const int length = socket->recv(buffer);
    if (length < 0) break;
    if (socket->getLastSender().address == host) parser.parse(std::span(buffer).first(length));
  }
  return std::exchange(parser.frames, {});
}

void UnitLink::bind(double now) {
  constexpr double secondsBetweenAttempts = 3;
  constexpr int queueBytes = 1 << 20;
  if (lastBindAttempt && now - *lastBindAttempt <= secondsBetweenAttempts) return;
  lastBindAttempt = now;
  socket = CreateIpv4UDPSocket(true);
  // In front of a link that still runs: choosing the unit's setup profile tries a second one.
  if (socket && socket->bindInFront(ports.data, Socket::ANYBODY))
    return socket->setBufferSize(queueBytes, queueBytes);
  socket.reset();
  writeLog(name + ": Bind UDP Socket failed.\n");
}
