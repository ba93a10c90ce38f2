#pragma once

#include <optional>
#include <string>

// A device that waits for the program's TCP connection at 127.0.0.1.
class TCPDevice {
 public:
  // 0 takes a free port.
  explicit TCPDevice(int port = 0);
  ~TCPDevice();
  TCPDevice(const TCPDevice&) = delete;
  TCPDevice& operator=(const TCPDevice&) = delete;

  int getPort() const { return port; }
  // Whether the program is trying to connect.
  bool isCalled() const;
  // False when no connection comes within some seconds.
  bool accept();
  void hangUp();
  void send(const std::string& text);
  // The next line with its line feed; no value if none comes in time.
  std::optional<std::string> receiveLine(int milliseconds = 10000);

 private:
  int listener, connection = -1;
  int port;
  std::string received;
};
