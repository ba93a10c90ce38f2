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
// Milliseconds. A sender at 1 Hz makes shorter ones, whatever the time-out is.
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

void UDPSensor::expectEcho(ISensorData::Type type, std::span<const std::byte> image) {
  const std::uint64_t now = getMilliSecs();
  // Each target is known by itself, since others send it back among targets of their own.
  Traffic_Data all;
  if (type == ISensorData::TRAFFIC) all.deserialize(image);
  for (const auto& [address, target] : all.targets)
    sent.add(type, target.serialize(), traffic.findSource(target), now);
  if (!all.targets.empty()) return;
  const Channel& channel = channels[type];
  const bool isFromSender = std::ranges::equal(channel.record->serialize(), image);
  sent.add(type, image, isFromSender ? channel.sender : SocketAddress(), now);
}

bool UDPSensor::readDatagram(std::span<const std::byte> datagram) {
  const SocketAddress sender = socket->getLastSender();
  bool hasArrived = false;
  while (const auto element = takeSDatElement(datagram)) {
    if (!element->isIntact) {
      damageLog.write("Wrong checksum\n");
      continue;
    }
    const bool isInOrder = order.isInOrder(sender, element->sequenceNumber, getMilliSecs());
    const bool isNews = element->type == ISensorData::TRAFFIC ? readTraffic(*element, sender, isInOrder)
                                                              : readElement(*element, sender, isInOrder);
    if (!isNews) continue;
    lastArrival = getMilliSecs();
    hasArrived = true;
  }
  return hasArrived;
}

static ISensor::WarningLevel getToldLevel(const SDatElement& element) {
  return ISensor::WarningLevel(std::min<int>(element.warning, ISensor::WRONG));
}

bool UDPSensor::isEcho(const SDatElement& element, std::span<const std::byte> image,
                       const SocketAddress& sender) {
  return sent.isEcho(ISensorData::Type(element.type), image, getToldLevel(element), sender, getMilliSecs());
}

bool UDPSensor::isTakenFromOther(const SDatElement& element, const SocketAddress& sender) const {
  const Channel& channel = channels[element.type];
  const bool isBetter = channel.warning == WRONG && element.warning < WRONG;
  return channel.lastArrival && getMilliSecs() - *channel.lastArrival < longestPause &&
         channel.sender != sender && !isBetter;
}

bool UDPSensor::readElement(const SDatElement& element, const SocketAddress& sender, bool isInOrder) {
  if (!isSensorDataType(element.type)) return true;
  if (isEcho(element, element.payload, sender)) return false;
  // Each uplink is news of its own, whoever sends it, and a late one is as good as any.
  const bool isWanted =
      element.type == ISensorData::UAT_UPLINK || (isInOrder && !isTakenFromOther(element, sender));
  if (isWanted && takeImageInto(*channels[element.type].record, element.payload)) refresh(element, sender);
  return true;
}

bool UDPSensor::readTraffic(const SDatElement& element, const SocketAddress& sender, bool isInOrder) {
  Traffic_Data told;
  if (!told.deserialize(element.payload)) return true;
  const bool isEmpty = told.targets.empty();
  std::erase_if(told.targets,
                [&](const auto& target) { return isEcho(element, target.second.serialize(), sender); });
  if (isEmpty ? isEcho(element, told.serialize(), sender) : told.targets.empty()) {
    traffic.forget(sender);
    return false;
  }
  if (isInOrder) {
    static_cast<Traffic_Data&>(*channels[ISensorData::TRAFFIC].record).version = told.version;
    refresh(element, sender);
    traffic.take(sender, told, getToldLevel(element), getMilliSecs());
  }
  return true;
}

void UDPSensor::refresh(const SDatElement& element, const SocketAddress& sender) {
  Channel& channel = channels[element.type];
  channel.warning = getToldLevel(element);
  channel.isUpdated = true;
  channel.lastArrival = getMilliSecs();
  channel.sender = sender;
}

bool UDPSensor::wasUpdated(ISensorData::Type type) const {
  return isSensorDataType(type) && channels[type].isUpdated;
}

ISensorData* UDPSensor::getData(ISensorData::Type type) {
  return isSensorDataType(type) && channels[type].lastArrival ? channels[type].record.get() : nullptr;
}

ISensor::WarningLevel UDPSensor::getLevel(ISensorData::Type type) const {
  if (!isSensorDataType(type) || isStale()) return WRONG;
  const Channel& channel = channels[type];
  const bool isLost =
      !channel.lastArrival || getMilliSecs() - *channel.lastArrival >= std::max(longestAbsence, timeOut);
  return isLost ? WRONG : channel.warning;
}

bool UDPSensor::hasFailed(ISensorData::Type type) const {
  // WRONG alone is no failure: all data of a replay may carry that level.
  if (getLevel(type) != WRONG) return false;
  return !isSensorDataType(type) || !channels[type].lastArrival ||
         getMilliSecs() - *channels[type].lastArrival >= longestPause;
}

std::string UDPSensor::getSensorDetails() const {
  return (isStale() ? "Timeout: " : "Last Update: ") + std::to_string(getAge()) + " ms";
}

std::uint64_t UDPSensor::getAge() const { return getMilliSecs() - lastArrival; }
