#include "sensors/udp/UDPSensor.h"

#include <algorithm>
#include <utility>

#include "core/IMessages.h"
#include "core/time/Timing.h"
#include "net/Drain.h"
#include "sensors/data/SensorDataTypes.h"
#include "sensors/data/Traffic_Data.h"
#include "sensors/data/UATUplink_Data.h"
#include "sensors/udp/SDat.h"

static constexpr std::size_t largestDatagram = 65536;
// Milliseconds. Longer than the usual time-out, which a sender at 1 Hz exceeds between its datagrams.
static constexpr std::uint64_t longestPause = 2000;
// Some types come much less often than others. But the sender of one that stays away for so long has lost its
// source.
static constexpr std::uint64_t longestAbsence = 5000;

UDPSensor::UDPSensor(std::unique_ptr<Socket> socket, int port, int timeOut, IMessages& messages)
    : socket(std::move(socket)),
      port(port),
      timeOut(std::max(0, timeOut)),
      messages(messages),
      buffer(largestDatagram),
      lastArrival(getMilliSecs() - this->timeOut),
      order(this->timeOut),
      traffic(std::max(longestAbsence, this->timeOut)) {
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
  Channel& trafficChannel = channels[ISensorData::TRAFFIC];
  if (trafficChannel.isUpdated)
    trafficChannel.warning = traffic.join(static_cast<Traffic_Data&>(*trafficChannel.record), getMilliSecs());
  if (hasArrived && !std::exchange(hasEverArrived, true)) messages.removeMessage(socket.get());
  return hasArrived;
}

bool UDPSensor::isOwnEcho() const {
  return std::ranges::any_of(ownSenders, [this](const std::weak_ptr<const Socket>& own) {
    const auto sender = own.lock();
    return sender && socket->isLastSender(*sender);
  });
}

bool UDPSensor::readDatagram(std::span<const std::byte> datagram) {
  if (isOwnEcho()) return false;
  const SocketAddress sender = socket->getLastSender();
  bool hasArrived = false;
  while (const auto element = takeSDatElement(datagram)) {
    if (!element->isIntact) {
      damageLog.write("Wrong checksum\n");
      continue;
    }
    const bool isInOrder = order.isInOrder(sender, element->sequenceNumber, getMilliSecs());
    // Each uplink is news of its own, whoever sends it, and a late one is as good as any.
    if (element->type == ISensorData::UAT_UPLINK || (isInOrder && !isTakenFromOther(*element, sender)))
      readElement(*element, sender);
    lastArrival = getMilliSecs();
    hasArrived = true;
  }
  return hasArrived;
}

bool UDPSensor::isTakenFromOther(const SDatElement& element, const SocketAddress& sender) const {
  if (!isSensorDataType(element.type) || element.type == ISensorData::TRAFFIC) return false;
  const Channel& channel = channels[element.type];
  const bool isBetter = channel.warning == WRONG && element.warning < WRONG;
  return channel.lastArrival && getMilliSecs() - *channel.lastArrival < longestPause &&
         channel.sender != sender && !isBetter;
}

void UDPSensor::readElement(const SDatElement& element, const SocketAddress& sender) {
  if (!isSensorDataType(element.type)) return;
  Channel& channel = channels[element.type];
  if (!takeImageInto(*channel.record, element.payload)) return;
  channel.warning = WarningLevel(std::min<int>(element.warning, WRONG));
  channel.isUpdated = true;
  channel.lastArrival = getMilliSecs();
  channel.sender = sender;
  if (element.type == ISensorData::TRAFFIC)
    traffic.take(sender, static_cast<const Traffic_Data&>(*channel.record), channel.warning,
                 *channel.lastArrival);
}

bool UDPSensor::wasUpdated(ISensorData::Type type) const {
  return isSensorDataType(type) && channels[type].isUpdated;
}

ISensorData* UDPSensor::getData(ISensorData::Type type) {
  return isSensorDataType(type) && channels[type].lastArrival ? channels[type].record.get() : nullptr;
}

ISensor::WarningLevel UDPSensor::getWarning(ISensorData::Type type) const {
  if (!isSensorDataType(type) || isStale()) return WRONG;
  const Channel& channel = channels[type];
  const bool isLost =
      !channel.lastArrival || getMilliSecs() - *channel.lastArrival >= std::max(longestAbsence, timeOut);
  return isLost ? WRONG : channel.warning;
}

bool UDPSensor::hasFailed(ISensorData::Type type) const {
  // WRONG alone is no failure: all data of a replay may carry that level.
  if (getWarning(type) != WRONG) return false;
  return !isSensorDataType(type) || !channels[type].lastArrival ||
         getMilliSecs() - *channels[type].lastArrival >= longestPause;
}

std::string UDPSensor::getSensorDetails() const {
  return (isStale() ? "Timeout: " : "Last Update: ") + std::to_string(getAge()) + " ms";
}

std::uint64_t UDPSensor::getAge() const { return getMilliSecs() - lastArrival; }
