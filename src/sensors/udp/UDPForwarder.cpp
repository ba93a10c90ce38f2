#include "sensors/udp/UDPForwarder.h"

#include "core/time/Timing.h"
#include "sensors/SensorManager.h"
#include "sensors/udp/SDat.h"
#include "sensors/udp/UDPSensor.h"

// Every second frame at the usual frame rate.
static constexpr int standardPeriod = 37;
// Below what networks carry in one piece. Only a record that is larger by itself exceeds it.
static constexpr std::size_t datagramLimit = 1024;

UDPForwarder::UDPForwarder(SensorManager* manager, std::unique_ptr<Socket> sender, int targetPort)
    : PeriodicForwarder(manager, standardPeriod), socket(std::move(sender)) {
  for (int i = 0; i < manager->getSensorInterfaceCount(); ++i) {
    auto* listener = dynamic_cast<UDPSensor*>(manager->getSensorInterface(i));
    if (!listener) continue;
    listeners.push_back(listener);
    if (listener->getPort() == targetPort) leaveOut(listener);
  }
}

void UDPForwarder::OnSensorUpdate(SensorManager* manager) {
  // A sensor in trouble brings no new data, but those who have received its last record must learn how far it
  // can be trusted. That it can be trusted again shows in the next one: the old one would pass for new.
  for (const auto& [type, sensor] : getSources()) {
    const auto sent = lastSent.find(type);
    if (sent != lastSent.end() && sent->second.warning < sensor->getWarning(type)) addToNextBatch(type);
  }
  PeriodicForwarder::OnSensorUpdate(manager);
}

void UDPForwarder::sendBatch(ISensor& sensor, const std::vector<ISensorData*>& records) {
  for (ISensorData* record : records) {
    const ISensorData::Type type = record->getType();
    const std::span<const std::byte> image = record->serialize();
    Sent& element = lastSent[type];
    element.image.assign(image.begin(), image.end());
    element.warning = sensor.getWarning(type);
    append(type, element);
    if (type == ISensorData::UAT_UPLINK) lastSent.erase(type);  // an uplink must never be sent a second time
  }
  sendDatagram();
}

void UDPForwarder::sendFailure(ISensorData::Type type) {
  Sent& element = lastSent[type];
  if (element.warning == ISensor::WRONG) return;  // sent again, the failed type would look alive
  element.warning = ISensor::WRONG;
  append(type, element);
  sendDatagram();
}

void UDPForwarder::append(ISensorData::Type type, const Sent& element) {
  if (datagram.size() + SDatElement::headerSize + element.image.size() >= datagramLimit) sendDatagram();
  for (UDPSensor* listener : listeners) listener->expectEcho(type, element.image);
  appendSDatElement(datagram, {.type = type,
                               .warning = std::uint8_t(element.warning),
                               .sequenceNumber = std::uint8_t(getMilliSecs() / getForwardPeriod()),
                               .payload = element.image});
}

void UDPForwarder::sendDatagram() {
  if (!datagram.empty()) socket->send(datagram);
  datagram.clear();
}
