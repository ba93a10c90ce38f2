#pragma once

#include <cstddef>
#include <span>

#include "net/ICommunicationEndpoint.h"

// Reads all that waits at the endpoint and passes it to `take`, piece by piece; a datagram is one piece. True
// when there was something.
template <class Take>
bool drain(ICommunicationEndpoint& endpoint, std::span<std::byte> buffer, Take take) {
  // A sender that is faster than this loop mustn't hold up the frame for ever.
  constexpr int mostPieces = 2048;
  int pieces = 0;
  for (int length = 0; pieces < mostPieces && (length = endpoint.recv(buffer)) > 0; ++pieces)
    take(std::span<const std::byte>(buffer.first(length)));
  return pieces > 0;
}
