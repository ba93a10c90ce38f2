/*
 * Listens on a UDP port and hands each datagram to the derived class through readDatagram. A poll
 * drains the socket, and one accepted datagram is enough to renew lastArrival, from which
 * isConnected tells whether the simulator still sends. Derived classes store what they read
 * through write and changeFix, whose records get a short life.
 */
#include "devices/simulators/SimulatorSensor.h"

#include "devices/DeviceInput.h"
#include "gui/windows/MessageBox.h"
#include "net/Drain.h"
#include "sensors/ISensorContext.h"
#include "sensors/data/GPS_Data.h"

SimulatorSensor::SimulatorSensor(ISensorContext& context, Types types, const Link& link)
    : DeviceSensor(types),
      portMessage(context.getMessages()),
      socket(listenAtPort(CreateIpv4UDPSocket(true), link.port, link.reusePort, portMessage)),
      buffer(link.largestDatagram),
      wrongSizeText(link.wrongSizeText) {
  // The closure runs after this constructor, so it holds its own copy of the name; context is only
  // referenced and must still exist then.
  doLater([&context, simulator = std::wstring(link.simulator)] {
    new MessageBox(
        context.getIrrlichtDevice(),
        simulator +
            L" Sensor Interface is in use.\nThe visualizations do NOT represent the actual situation.");
  });
}

bool SimulatorSensor::poll(double now) {
  if (!socket) return false;
  bool hasArrived = false;
  drain(*socket, buffer, [&](std::span<const std::byte> datagram) {
    if (readDatagram(datagram))
      hasArrived = true;
    else
      wrongSizeLog.write(wrongSizeText + std::to_string(datagram.size()) + "\n");
  });
  // Datagrams of a wrong size are logged but don't count, so a sender of nothing else never makes
  // the sensor connected.
  if (hasArrived) lastArrival = now;
  return hasArrived;
}

bool SimulatorSensor::isConnected() const {
  constexpr double longestSilence = 1;
  return records.getTime() - lastArrival < longestSilence;
}

GPS_Data& SimulatorSensor::changeFix() {
  GPS_Data& fix = records.change<GPS_Data>(GPS, getEndOfLife());
  fix.timeStamp = records.getTimeStamp();
  fix.fixQuality = fix.status = 1;
  fix.fixType = 3;
  fix.satellites = 99;
  fix.pdop = fix.hdop = fix.vdop = 1;
  fix.dopAvailable = true;
  return fix;
}
