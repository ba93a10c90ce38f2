#pragma once

#include <cstddef>
#include <span>

// This program's end of a line to a device: a socket or a serial port. For one thread at a time.
class ICommunicationEndpoint {
 public:
  virtual ~ICommunicationEndpoint() = default;
  // How many bytes are now in the buffer; 0 or less when there were none to be had.
  virtual int recv(std::span<std::byte> buffer) = 0;
  // True when all bytes have gone out.
  virtual bool send(std::span<const std::byte> bytes) = 0;
};
