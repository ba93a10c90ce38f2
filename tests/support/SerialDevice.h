#pragma once

#include <span>
#include <string>

#include "support/Bytes.h"

// A device at the far end of a serial line: a pseudo-terminal.
class SerialDevice {
 public:
  SerialDevice();
  ~SerialDevice();
  SerialDevice(const SerialDevice&) = delete;
  SerialDevice& operator=(const SerialDevice&) = delete;

  // The path that the program opens.
  const std::string& getPath() const { return path; }
  // When these functions return, the program can read the bytes.
  void send(std::span<const std::byte> bytes);
  void send(const std::string& text) { send(std::as_bytes(std::span(text))); }
  // The next bytes from the program; fewer if they don't come within some seconds.
  Bytes receive(std::size_t count);
  void pullPlug();

 private:
  int deviceEnd, programEnd;
  std::string path;
};
