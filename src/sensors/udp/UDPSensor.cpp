#include "sensors/udp/UDPSensor.h"

#include <algorithm>
#include <utility>

#include "core/IMessages.h"
#include "core/time/Timing.h"
#include "net/Drain.h"
#include "sensors/data/SensorDataTypes.h"
#include "sensors/data/UATUplink_Data.h"
#include "sensors/udp/SDat.h"

static constexpr std::size_t largestDatagram = 65536;

UDPSensor::UDPSensor(std::unique_ptr<Socket> socket, int port, int timeOut, IMessages& messages)
    : socket(std::move(socket)),
      port(port),
      timeOut(std::max(0, timeOut)),
      messages(messages),
      buffer(largestDatagram),
      lastArrival(getMilliSecs() - this->timeOut) {
  for (const ISensorData::Type type : getAllSensorDataTypes()) channels[type].record = createSensorData(type);
}

bool UDPSensor::Update() {
  for (Channel& channel : channels) {
    channel.isUpdated = false;
    beginUpdateOf(*channel.record);
  }
  if (!socket) return false;
  bool hasArrived = false;
  drain(*socket, buffer, [&](std::span<const std::byte> datagram) { hasArrived |= readDatagram(datagram); });
  if (hasArrived && !std::exchange(hasEverArrived, true)) messages.removeMessage(socket.get());
  return hasArrived;
}

bool UDPSensor::readDatagram(std::span<const std::byte> datagram) {
  bool hasArrived = false;
  while (const auto element = takeSDatElement(datagram)) {
    if (!element->isIntact) {
      damageLog.write("Wrong checksum\n");
      continue;
    }
    // A late uplink is as good as any.
    if (isInOrder(element->sequenceNumber) || element->type == ISensorData::UAT_UPLINK) readElement(*element);
    lastArrival = getMilliSecs();
    hasArrived = true;
  }
  return hasArrived;
}

// Datagrams may overtake each other on their way.
bool UDPSensor::isInOrder(std::uint8_t sequenceNumber) {
  constexpr int toleratedDelay = 2;
  constexpr int patience = 26;  // so many late ones in a row come from a sender that has started anew
  const auto advance = std::int8_t(sequenceNumber - lastSequenceNumber);
  if (advance >= -toleratedDelay || outOfOrderCount > patience || isStale()) {
    lastSequenceNumber = sequenceNumber;
    outOfOrderCount = 0;
    return true;
  }
  ++outOfOrderCount;
  disorderLog.write("outOfOrder: seqNr=" + std::to_string(sequenceNumber) +
                    " oldSeqNr=" + std::to_string(lastSequenceNumber) + "\n");
  return false;
}

void UDPSensor::readElement(const SDatElement& element) {
  if (!isSensorDataType(element.type)) return;
  Channel& channel = channels[element.type];
  if (!takeImageInto(*channel.record, element.payload)) return;
  channel.warning = WarningLevel(std::min<int>(element.warning, WRONG));
  channel.isUpdated = true;
  channel.lastArrival = getMilliSecs();
}

bool UDPSensor::lastTimeUpdated(ISensorData::Type type) const {
  return isSensorDataType(type) && channels[type].isUpdated;
}

ISensorData* UDPSensor::getData(ISensorData::Type type) {
  return isSensorDataType(type) && channels[type].lastArrival ? channels[type].record.get() : nullptr;
}

ISensor::WarningLevel UDPSensor::getWarning(ISensorData::Type type) const {
  // Some types come much less often than others; but one that stays away has lost its source.
  constexpr std::uint64_t longestAbsence = 5000;
  if (!isSensorDataType(type) || isStale()) return WRONG;
  const Channel& channel = channels[type];
  const bool isLost = !channel.lastArrival ||
                      getMilliSecs() - *channel.lastArrival >= std::max(longestAbsence, timeOut);
  return isLost ? WRONG : channel.warning;
}

bool UDPSensor::hasFailed(ISensorData::Type type) const {
  // A sender at 1 Hz passes the time-out between its datagrams, and a replay is "wrong" all the time.
  constexpr std::uint64_t longestPause = 2000;
  if (getWarning(type) != WRONG) return false;
  return !isSensorDataType(type) || !channels[type].lastArrival ||
         getMilliSecs() - *channels[type].lastArrival >= longestPause;
}

std::string UDPSensor::getSensorDetails() const {
  return (isStale() ? "Timeout: " : "Last Update: ") + std::to_string(getAge()) + " ms";
}

std::uint64_t UDPSensor::getAge() const { return getMilliSecs() - lastArrival; }
