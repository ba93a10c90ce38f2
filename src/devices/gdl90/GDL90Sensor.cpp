/*
 * Reads bytes from a serial line or from UDP ports, parses them into messages and turns these into
 * flight data. Traffic and uplinks go directly to their own handling, while the other known
 * messages are stored and the derivation makes records from them. Each poll first clears old
 * uplinks, then drains the inputs, derives, and judges the connection.
 */
#include "devices/gdl90/GDL90Sensor.h"

#include "devices/DeviceInput.h"
#include "devices/gdl90/GDL90CalibrationWindow.h"
#include "gui/windows/MessageBox.h"
#include "net/Drain.h"
#include "net/Socket.h"
#include "panels/IPanelContext.h"
#include "protocols/gdl90/StandardMessages.h"
#include "protocols/gdl90/VendorMessages.h"

static constexpr std::size_t largestDatagram = 65536;

GDL90Sensor::GDL90Sensor(IPanelContext& context, const Source& source, Flavor flavor)
    : DeviceSensor(supportedTypes),
      context(context),
      flavor(flavor),
      connectionMessage(context.getMessages()),
      portMessage(context.getMessages()),
      buffer(largestDatagram) {
  // A serial source excludes the network: no port is opened then.
  if (source.useSerial) {
    addInput(openSerialLine(context, source.deviceNode, source.baudRate));
    return;
  }
  const auto listenAt = [this](int port) {
    // Each target comes in a datagram of its own, and all of them at once.
    constexpr int queueBytes = 1 << 20;
    std::unique_ptr<Socket> socket = listenAtPort(CreateDualUDPSocket(), port, true, portMessage);
    if (socket) socket->setBufferSize(queueBytes, queueBytes);
    addInput(std::move(socket));
  };
  constexpr int secondTalosPort = 5001;
  listenAt(source.port);
  if (flavor == Flavor::TALOS) listenAt(secondTalosPort);
}

void GDL90Sensor::addInput(std::unique_ptr<ICommunicationEndpoint> endpoint) {
  // An endpoint that couldn't be opened is dropped here, so the loops over the inputs need no test
  // for null.
  if (endpoint) inputs.push_back({std::move(endpoint)});
}

bool GDL90Sensor::poll(double) {
  // Must precede the reading below, or uplinks already handed out would be delivered again
  // together with the new ones.
  if (auto* uplinks = static_cast<UATUplink_Data*>(records.get(UAT_UPLINK))) uplinks->deletePackages();
  bool hasReceived = false;
  // `|=` evaluates every call, so a busy first port doesn't keep the second from being read.
  for (Input& input : inputs) hasReceived |= receive(input);
  // Once for the whole batch, after all inputs are drained, so that the records come from the
  // latest messages.
  if (hasReceived) derivation.update();
  watchConnection(hasReceived);
  // A recording must learn that a target has gone, or it would stand in the replay for ever.
  const bool hasLostTargets = traffic.removeLostTargets();
  return hasReceived || hasLostTargets;
}

bool GDL90Sensor::receive(Input& input) {
  return drain(*input.endpoint, buffer, [&](std::span<const std::byte> bytes) {
    // The parser remembers its state between calls, so a message may be split over several reads.
    for (const std::byte byte : bytes)
      if (input.parser.parse(byte)) processReceivedGDL90Message(input.parser.createParsedMessage());
  });
}

void GDL90Sensor::processReceivedGDL90Message(std::unique_ptr<IGDL90Message> message) {
  switch (message->getType()) {
    case GDL90MessageType::UNKNOWN:
      break;
    case GDL90MessageType::TRAFFIC:
      traffic.add(static_cast<const TrafficGDL90Message&>(*message));
      break;
    case GDL90MessageType::UAT_UPLINK:
      // Several uplinks of one poll gather in the same record. It doesn't expire, since `poll`
      // empties it.
      records.change<UATUplink_Data>(UAT_UPLINK, DeviceRecords::never)
          .packages.push_back(std::move(static_cast<UATUplinkGDL90Message&>(*message).package));
      break;
    case GDL90MessageType::FFID:
      deviceName = static_cast<const FFIdMessage&>(*message).deviceLongName;
      // The identity is stored as well, because the altitude's interpretation depends on it.
      [[fallthrough]];
    default:
      messages.put(std::move(message), records.getTime());
  }
}

void GDL90Sensor::watchConnection(bool hasReceived) {
  constexpr double longestSilence = 2.5;  // some receivers send once a second, and one datagram may get lost
  constexpr int readingMilliseconds = 10000;
  if (hasReceived) lastArrival = records.getTime();
  // `connected` still holds the last poll's answer here, so the green message appears only when
  // the link comes up. It has to be tested before the next line changes it.
  if (hasReceived && !connected)
    connectionMessage.show(L"Connection established.", IMessages::MC_GREEN, readingMilliseconds);
  // With a last arrival at 100, the link counts as connected up to 102.5.
  connected = records.getTime() - lastArrival <= longestSilence;
  if (!connected) connectionMessage.show(L"Connection lost.", IMessages::MC_RED, OwnedMessage::forEver);
}

bool GDL90Sensor::hasFailed(ISensorData::Type type) const {
  // Traffic and uplinks last as long as the link does.
  return records.hasFailed(type) || records.getTime() - lastArrival >= DeviceRecords::longestLife;
}

std::string GDL90Sensor::getName() const {
  return flavor == Flavor::TALOS ? "Talos Ruvuriro Device" : kindName;
}

std::string GDL90Sensor::getSensorDetails() const {
  return deviceName + (connected ? " connected" : " disconnected");
}

bool GDL90Sensor::OnCalibrate() {
  if (connected)
    runGDL90CalibrationWindow(context, flavor, calibration);
  else
    new MessageBox(context.getIrrlichtDevice(),
                   L"Error: GDL90 interface in use but no GDL90 device connected.");
  return true;
}
