#include "support/Simulators.h"

#include "devices/simulators/FlightGearSensor.h"
#include "devices/simulators/XPlaneSensor.h"
#include "fuzz/driver/Receiver.h"
#include "support/NetworkDevice.h"
#include "support/Sensors.h"

template <class Sensor, std::string (*makeSense)()>
static void feed(std::string_view input) {
  static TestSensorContext context;
  static NetworkDevice simulator;
  static const int port = freeUdpPort();
  static const std::string sense = makeSense();
  Sensor sensor(context, port);
  feedSensor(sensor, input, sense,
             [](std::string_view piece) { simulator.send(port, Bytes() + asBytes(piece)); });
}

static std::string flyXPlane() {
  const auto at = [](float latitude) {
    return asText(xPlaneDatagram({{1, {0, 0, 0, 0, 0, 12.5}},
                                  {3, {100, 0, 0, 110}},
                                  {6, {27, 0, 10}},
                                  {16, {0, 0, 0.05}},
                                  {17, {5, 10, 90}},
                                  {18, {}},
                                  {20, {latitude, 9, 3000}},
                                  {21, {}},
                                  {22, {latitude, 48}},
                                  {23, {9, 9.1}},
                                  {24, {3000, 4000}},
                                  {99, {}}}));
  };
  return joinPieces({at(48), at(48.001)});
}

static std::string flyFlightGear() {
  const std::string datagram = asText(flightGearDatagram(
      {{"/position/latitude-deg", 48}, {"/position/longitude-deg", 9}, {"/orientation/heading-deg", 90}}));
  return joinPieces({datagram, datagram});
}

static const Target xPlane("xplane", feed<XPlaneSensor, flyXPlane>, [] { return Seeds{flyXPlane()}; });
static const Target flightGear("flightgear", feed<FlightGearSensor, flyFlightGear>,
                               [] { return Seeds{flyFlightGear()}; });
