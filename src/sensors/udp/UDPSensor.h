#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "net/Socket.h"
#include "sensors/ISensor.h"
#include "sensors/data/SensorDataTypes.h"

struct SDatElement;

// The sensors of another device, as it forwards them.
class UDPSensor : public ISensor {
 public:
  // Without a socket it stays silent. After `timeOut` milliseconds without data nothing can be trusted.
  UDPSensor(std::unique_ptr<Socket> socket, int timeOut);

  std::string getName() const override { return "UDPSensor"; }
  bool Update() override;
  bool lastTimeUpdated(ISensorData::Type type) const override;
  // Null until the first record of the type has arrived.
  ISensorData* getData(ISensorData::Type type) override;
  bool isDataTypeSupported(ISensorData::Type type) const override { return isSensorDataType(type); }
  std::vector<ISensorData::Type> getSupportedDataTypes() const override { return getAllSensorDataTypes(); }
  WarningLevel getWarning(ISensorData::Type type) const override;
  bool hasFailed(ISensorData::Type type) const override;
  std::string getSensorDetails() const override;

 private:
  struct Channel {
    std::unique_ptr<ISensorData> record;
    bool isUpdated = false;
    std::optional<std::uint64_t> lastArrival;
    WarningLevel warning = WRONG;
  };

  std::uint64_t getAge() const;
  bool isStale() const { return getAge() >= timeOut; }
  bool readDatagram(std::span<const std::byte> datagram);
  bool isInOrder(std::uint8_t sequenceNumber);
  void readElement(const SDatElement& element);

  const std::unique_ptr<Socket> socket;
  const std::uint64_t timeOut;
  std::array<Channel, ISensorData::TYPE_COUNT> channels;
  std::vector<std::byte> buffer;
  std::uint64_t lastArrival;  // by the program's clock
  std::uint8_t lastSequenceNumber = 0;
  int outOfOrderCount = 0;
  bool hasDamage = false;  // the latest data was damaged on its way
};
