#pragma once

#include <string>

#include "net/ICommunicationEndpoint.h"

// A serial line with 8 data bits, no parity and one stop bit, on which no byte is dropped or changed. Of
// several read or write faults in a row only the first is written to the console's error stream, and the line
// stays open. A line that has hung up is closed, so that its adapter can come back under the same name.
class RS232 : public ICommunicationEndpoint {
 public:
  RS232() = default;
  ~RS232() override { close(); }
  RS232(const RS232&) = delete;
  RS232& operator=(const RS232&) = delete;

  // Closes the line that was open before. False when the device can't be opened, or the rate is no standard
  // one. On a `blocking` line `recv` waits for its first byte.
  bool open(int baudRate, const std::string& device, bool hardwareFlowControl = false, bool blocking = false);
  void close();
  bool isOpen() const { return descriptor >= 0; }

  // 0 while the line is quiet; -1 after a fault, or when no line is open.
  int recv(std::span<std::byte> buffer) override;
  // Waits until the driver has taken all bytes.
  bool send(std::span<const std::byte> bytes) override;

 private:
  bool hasHungUp() const;

  int descriptor = -1;
  std::string path;
  bool hasReadFailed = false, hasWriteFailed = false;  // at the last call
};
