#pragma once

#include <cstddef>
#include <span>

#include "net/ICommunicationEndpoint.h"

// Hands over all that waits, piece by piece: datagrams one at a time. True when there was something.
template <class Take>
bool drain(ICommunicationEndpoint& endpoint, std::span<std::byte> buffer, Take take) {
  constexpr int mostPieces = 2048;  // a sender that is faster than we are mustn't hold the frame for ever
  int pieces = 0;
  for (int length = 0; pieces < mostPieces && (length = endpoint.recv(buffer)) > 0; ++pieces)
    take(std::span<const std::byte>(buffer.first(length)));
  return pieces > 0;
}
