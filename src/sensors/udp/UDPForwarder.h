#pragma once

#include <cstddef>
#include <map>
#include <memory>
#include <vector>

#include "net/Socket.h"
#include "sensors/PeriodicForwarder.h"

class UDPSensor;

// Sends the records of the default sensors to other devices.
class UDPForwarder : public PeriodicForwarder {
 public:
  // The socket must have its target. What this device receives at the target port isn't forwarded: who
  // listens there has it already.
  UDPForwarder(SensorManager* manager, std::unique_ptr<Socket> socket, int targetPort);

  std::string getName() const override { return "UDPForwarder"; }
  void OnSensorUpdate(SensorManager* manager) override;

 private:
  // What was last sent of a type. It is needed to report a failure, since a sensor that has failed may have
  // no record any more.
  struct Sent {
    std::vector<std::byte> image;
    ISensor::WarningLevel warning;
  };

  void sendBatch(ISensor& sensor, const std::vector<ISensorData*>& records) override;
  void sendFailure(ISensorData::Type type) override;
  void append(ISensorData::Type type, const Sent& element);
  void sendDatagram();

  const std::unique_ptr<Socket> socket;
  std::vector<UDPSensor*> listeners;  // at any port, since an echo may come by way of other devices
  std::map<ISensorData::Type, Sent> lastSent;
  std::vector<std::byte> datagram;
};
