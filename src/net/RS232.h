#pragma once

#include <string>

#include "net/ICommunicationEndpoint.h"

// A serial line with 8 data bits, no parity and one stop bit, on which no byte is dropped or changed.
// Faults are written to the console's error stream, each once in a row; the line stays open after them. One
// that has hung up is closed, so that its adapter can come back under the same name.
class RS232 : public ICommunicationEndpoint {
 public:
  RS232() = default;
  ~RS232() override { close(); }
  RS232(const RS232&) = delete;
  RS232& operator=(const RS232&) = delete;

  // Closes the line that was open. False when the device can't be had, or the rate is no standard one.
  // On a `blocking` line `recv` waits for its first byte.
  bool open(int baudRate, const std::string& device, bool hardwareFlowControl = false, bool blocking = false);
  void close();
  bool isOpen() const { return descriptor >= 0; }

  // 0 while the line is quiet; -1 after a fault and without a line.
  int recv(std::span<std::byte> buffer) override;
  // Waits until the driver has taken all bytes.
  bool send(std::span<const std::byte> bytes) override;

 private:
  bool hasHungUp() const;

  int descriptor = -1;
  std::string path;
  bool hasReadFailed = false, hasWriteFailed = false;  // the last time
};
