#pragma once

#include <atomic>
#include <mutex>
#include <thread>

#include "ahrs/unit/UnitAddress.h"
#include "support/Bytes.h"

// A stand-in for the sensor unit at 127.0.0.2, built without the program's code. It announces itself, listens
// on both ports, sends something there now and then, and sends data only to programs that have registered.
// Deleting it acts like a power cut.
class SensorUnit {
 public:
  enum Line { SENSORS, RADIOS };

  // An address with ports that no other test uses, and a host where nothing answers, so that the unit must be
  // discovered.
  static UnitAddress createAddress();
  static Bytes frame(int type, const Bytes& payload = {});
  static Bytes attitude(double bank);

  explicit SensorUnit(const UnitAddress& address);
  ~SensorUnit();

  bool isRegistered(Line line);
  void send(Line line, const Bytes& datagram);
  // Sends the datagram many times a second, instead of the one before.
  void keepSending(Line line, const Bytes& datagram);
  // How often the unit has received that frame.
  int countReceived(Line line, const Bytes& frame);
  // All frames received since the last call, except those that only keep the connection alive.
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
