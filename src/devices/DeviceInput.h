// What the sensors share that listen to a device.
#pragma once

#include <memory>
#include <span>

#include "core/math/Matrix3x3.h"
#include "net/ICommunicationEndpoint.h"

class OwnedMessage;
class Socket;

// Binds the socket, which may be null, to the port. Gives null when that fails, and tells the pilot.
std::unique_ptr<Socket> listenAtPort(std::unique_ptr<Socket> socket, int port, bool reusePort,
                                     OwnedMessage& failure);

// Hands over all that waits, piece by piece: datagrams one at a time. True when there was something.
template <class Take>
bool drain(ICommunicationEndpoint& endpoint, std::span<std::byte> buffer, Take take) {
  constexpr int mostPieces = 2048;  // a sender that is faster than we are mustn't hold the frame for ever
  int pieces = 0;
  for (int length = 0; pieces < mostPieces && (length = endpoint.recv(buffer)) > 0; ++pieces)
    take(std::span<const std::byte>(buffer.first(length)));
  return pieces > 0;
}

// From degrees as a pilot counts them: the nose up and the right wing down are positive.
Matrix3x3 createAttitude(double heading, double pitch, double roll);
