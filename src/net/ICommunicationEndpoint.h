#pragma once

#include <cstddef>
#include <span>

// This program's end of a line to a device: a socket or a serial port. For one thread at a time.
class ICommunicationEndpoint {
 public:
  virtual ~ICommunicationEndpoint() = default;
  // Reads into the buffer and gives the number of bytes; 0 or less when there were none.
  virtual int recv(std::span<std::byte> buffer) = 0;
  // True when all bytes were sent.
  virtual bool send(std::span<const std::byte> bytes) = 0;
};
