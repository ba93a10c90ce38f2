#pragma once

#include <span>
#include <string>

// A serial link to a device. It must bear being closed by one thread while another one reads.
class IComSocket {
 public:
  virtual ~IComSocket() = default;
  // May take seconds.
  virtual bool connectSocket(const std::string& address) = 0;
  // These three never wait, and give a number of bytes.
  virtual int send(std::span<const char> bytes) = 0;
  virtual int recv(std::span<char> buffer) = 0;
  virtual int getAvailableBytes() = 0;
  virtual void closeSocket() = 0;
};
