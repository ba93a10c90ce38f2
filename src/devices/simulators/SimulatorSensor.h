#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/SeldomLog.h"
#include "devices/DeviceSensor.h"
#include "devices/OwnedMessage.h"
#include "net/Socket.h"

class GPS_Data;
class ISensorContext;

// The base of the sensors that listen to a flight simulator's datagrams. It tells the pilot once that what he
// sees isn't real.
class SimulatorSensor : public DeviceSensor {
 public:
  bool isConnected() const final;

 protected:
  struct Link {
    const wchar_t* simulator;
    int port;
    bool reusePort;
    std::size_t largestDatagram;  // a larger one is cut off
    const char* wrongSizeText;    // for the log; the size follows
  };

  SimulatorSensor(ISensorContext& context, Types types, const Link& link);
  // Null when the port couldn't be had.
  Socket* getSocket() const { return socket.get(); }
  // False, and nothing changes, when the datagram's size is wrong.
  virtual bool readDatagram(std::span<const std::byte> datagram) = 0;

  double getEndOfLife() const { return records.getTime() + DeviceRecords::shortestLife; }
  template <class Record>
  void write(const Record& record) {
    records.write(record, getEndOfLife());
  }
  // Gives the fix's record for writing values into it. Its quality is already set to the best.
  GPS_Data& changeFix();

 private:
  bool poll(double now) final;

  OwnedMessage portMessage;
  const std::unique_ptr<Socket> socket;
  std::vector<std::byte> buffer;
  const std::string wrongSizeText;
  SeldomLog wrongSizeLog;
  double lastArrival = -DeviceRecords::never;  // seconds
};
