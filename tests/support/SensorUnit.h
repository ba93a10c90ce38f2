#pragma once

#include <atomic>
#include <mutex>
#include <thread>

#include "ahrs/unit/UnitAddress.h"
#include "support/Bytes.h"

// Plays the sensor unit at 127.0.0.2, and knows of the program only the bytes. It announces itself, listens
// at both ports, says something there now and then, and sends data only to who has registered. Its end is a
// power cut.
class SensorUnit {
 public:
  enum Line { SENSORS, RADIOS };

  // Ports that no other test uses, and a host where nobody answers: the unit must be discovered.
  static UnitAddress createAddress();
  static Bytes frame(int type, const Bytes& payload = {});
  static Bytes attitude(double bank);

  explicit SensorUnit(const UnitAddress& address);
  ~SensorUnit();

  bool isRegistered(Line line);
  void send(Line line, const Bytes& datagram);
  // The same many times a second, in place of the one before.
  void keepSending(Line line, const Bytes& datagram);
  // How often that frame has come.
  int countReceived(Line line, const Bytes& frame);
  // All but those that keep the link up, since the last call.
  Bytes takeCommands(Line line);

  std::atomic<bool> floods = false;

 private:
  struct Port {
    int listener, dataPort;
    std::vector<int> connections{};
    std::vector<Bytes> received{};
    std::size_t taken = 0;
    int registered = 0;
    Bytes repeated{};
  };

  void serve(Port& port);
  void read(Port& port, const std::string& stream);
  void sendTo(int port, const Bytes& datagram) const;

  const int discoveryPort, udp;
  std::mutex mutex;
  Port ports[2];
  std::jthread thread;
};
