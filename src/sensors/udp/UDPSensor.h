#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "core/SeldomLog.h"
#include "net/Socket.h"
#include "sensors/ISensor.h"
#include "sensors/data/SensorDataTypes.h"
#include "sensors/udp/SenderOrder.h"
#include "sensors/udp/SentData.h"
#include "sensors/udp/TrafficOfSenders.h"

class IMessages;
struct SDatElement;

// Sensor data that other devices forward. Where several send the same type, it is taken from the one that
// sent it first, until that one stops or calls it wrong. Traffic is taken from all of them.
class UDPSensor : public ISensor {
 public:
  // Without a socket there is no data. After `timeOut` milliseconds without any, none can be trusted. When
  // the first data arrives, the socket's message is taken off the screen.
  UDPSensor(std::unique_ptr<Socket> socket, int port, int timeOut, IMessages& messages);

  int getPort() const { return port; }
  // To be called for each record that this device sends. When it comes back it is an echo: no news, and no
  // sign of life.
  void expectEcho(ISensorData::Type type, std::span<const std::byte> image);
  bool isConnected() const { return socket != nullptr; }

  std::string getName() const override { return "UDPSensor"; }
  bool Update() override;
  bool wasUpdated(ISensorData::Type type) const override;
  // Null until the first record of the type has arrived.
  ISensorData* getData(ISensorData::Type type) override;
  bool isDataTypeSupported(ISensorData::Type type) const override { return isSensorDataType(type); }
  std::vector<ISensorData::Type> getSupportedDataTypes() const override { return getAllSensorDataTypes(); }
  bool hasFailed(ISensorData::Type type) const override;
  std::string getSensorDetails() const override;

 private:
  struct Channel {
    std::unique_ptr<ISensorData> record;
    bool isUpdated = false;
    std::optional<std::uint64_t> lastArrival;
    SocketAddress sender;
    WarningLevel warning = WRONG;
  };

  WarningLevel getLevel(ISensorData::Type type) const override;
  std::uint64_t getAge() const;
  bool isStale() const { return getAge() >= timeOut; }
  // These are false when there is nothing new in it.
  bool readDatagram(std::span<const std::byte> datagram);
  bool readElement(const SDatElement& element, const SocketAddress& sender, bool isInOrder);
  bool readTraffic(const SDatElement& element, const SocketAddress& sender, bool isInOrder);
  bool isEcho(const SDatElement& element, std::span<const std::byte> image, const SocketAddress& sender);
  bool isTakenFromOther(const SDatElement& element, const SocketAddress& sender) const;
  void refresh(const SDatElement& element, const SocketAddress& sender);

  const std::unique_ptr<Socket> socket;
  const int port;
  const std::uint64_t timeOut;
  IMessages& messages;
  std::array<Channel, ISensorData::TYPE_COUNT> channels;
  std::vector<std::byte> buffer;
  std::uint64_t lastArrival;  // by the program's clock
  SenderOrder order;
  TrafficOfSenders traffic;
  SentData sent;
  bool hasEverArrived = false;
  SeldomLog damageLog;
};
