/*
 * Reads raw sensor records from UDP datagrams, one record per call. What is left of a datagram
 * waits in `unread` for the next call, and elements that are damaged, of another type or too short
 * are passed over.
 */
#include "ahrs/fusion/sources/MotionPort.h"

#include <cstdlib>

#include "ahrs/FusionMessage.h"
#include "core/text/Strings.h"
#include "net/Socket.h"
#include "sensors/udp/SDat.h"

static constexpr std::size_t largestDatagram = 65536;

MotionPort::MotionPort(std::unique_ptr<Socket> socket) : socket(std::move(socket)), buffer(largestDatagram) {}
// Defined here because the header only declares Socket, and the unique_ptr needs the whole type to
// delete it.
MotionPort::~MotionPort() = default;

std::optional<Raw_Data> MotionPort::takeSample() {
  constexpr int mostDatagrams = 100;  // a flood of rubbish mustn't hold up the pass
  for (int i = 0; i < mostDatagrams; ++i) {
    while (const auto element = takeSDatElement(unread)) {
      if (!element->isIntact || element->type != ISensorData::RAW) continue;
      Raw_Data sample;
      if (element->payload.size() >= Raw_Data::smallestImageSize && sample.deserialize(element->payload))
        return sample;
    }
    // Overwrites the bytes that `unread` points to, so those must be used up first.
    const int length = socket->recv(buffer);
    if (length < 0) break;
    unread = std::span(buffer).first(length);
  }
  return {};
}

std::unique_ptr<IMotionSensors> openMotionPort(FusionMessage& message) {
  constexpr int highestPort = 65535, readingTime = 30000;
  const char* const setting = std::getenv("VELMORA_MOTION_PORT");
  if (!setting || !*setting) return nullptr;
  // Text that is no positive integer becomes port 0, which fails the range check and ends in the
  // message.
  const int port = isPositiveInteger(setting) ? convertStringTo<int>(setting) : 0;
  auto socket = CreateIpv4UDPSocket(false);
  // In front of a fusion that still runs: it holds the port while `checkInternalSensorAvailability` looks for
  // sensors.
  if (socket && port > 0 && port <= highestPort && socket->bindInFront(port, Socket::THIS_COMPUTER))
    return std::make_unique<MotionPort>(std::move(socket));
  message.add({std::string("The motion sensors' port ") + setting + " can't be opened.", readingTime, true});
  return nullptr;
}
