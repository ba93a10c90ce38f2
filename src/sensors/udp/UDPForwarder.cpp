#include "sensors/udp/UDPForwarder.h"

#include "core/time/Timing.h"
#include "sensors/udp/SDat.h"

// Every second frame at the usual frame rate.
static constexpr int standardPeriod = 37;
// Below what networks carry in one piece. Only a record that is larger by itself exceeds it.
static constexpr std::size_t datagramLimit = 1024;

UDPForwarder::UDPForwarder(SensorManager* manager, std::unique_ptr<Socket> socket)
    : PeriodicForwarder(manager, standardPeriod), socket(std::move(socket)) {}

void UDPForwarder::OnSensorUpdate(SensorManager* manager) {
  // A sensor that fails brings no new data, but whoever has its last must learn that it can't be trusted.
  for (const auto& [type, sensor] : getSources()) {
    const auto sent = sentWarnings.find(type);
    if (sent != sentWarnings.end() && sent->second != sensor->getWarning(type)) addToNextBatch(type);
  }
  PeriodicForwarder::OnSensorUpdate(manager);
}

void UDPForwarder::sendBatch(ISensor& sensor, const std::vector<ISensorData*>& records) {
  const auto sequenceNumber = std::uint8_t(getMilliSecs() / getForwardPeriod());
  for (ISensorData* record : records) {
    const ISensorData::Type type = record->getType();
    const std::span<const std::byte> image = record->serialize();
    if (datagram.size() + SDatElement::headerSize + image.size() >= datagramLimit) sendDatagram();
    const ISensor::WarningLevel warning = sensor.getWarning(type);
    sentWarnings[type] = warning;
    appendSDatElement(
        datagram,
        {.type = type, .warning = std::uint8_t(warning), .sequenceNumber = sequenceNumber, .payload = image});
  }
  sendDatagram();
}

void UDPForwarder::sendDatagram() {
  if (!datagram.empty()) socket->send(datagram);
  datagram.clear();
}
