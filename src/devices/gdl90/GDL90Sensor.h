/*
 * Joins the inputs of a GDL90 receiver to the records that the base class holds. Bytes pass from
 * an endpoint through its parser into the message store, and from there through the derivation
 * into the records; traffic takes a path of its own. The store, the calibration and the records
 * are shared by reference, so the order of the members matters.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "devices/DeviceSensor.h"
#include "devices/OwnedMessage.h"
#include "devices/gdl90/GDL90Derivation.h"
#include "devices/gdl90/GDL90Traffic.h"
#include "net/ICommunicationEndpoint.h"
#include "protocols/gdl90/GDL90Parser.h"

class IPanelContext;

// A receiver that speaks GDL90, over UDP or a serial line. The uplinks of an update stand in their record
// until the next one.
class GDL90Sensor : public DeviceSensor {
 public:
  using Flavor = GDL90Flavor;
  struct Source {
    std::uint16_t port = 4000;
    std::string deviceNode{};
    int baudRate = 0;
    bool useSerial = false;
  };

  // Used both as the key under which the setup profiles choose this sensor and as the name shown
  // for all flavors but Talos.
  static constexpr char kindName[] = "GDL90 compatible device";
  static constexpr ISensorData::Type supportedTypes[] = {GPS,
                                                         ATTITUDE,
                                                         HEADING,
                                                         ACCELERATION,
                                                         POSITION,
                                                         ALTITUDE,
                                                         GROUND_SPEED,
                                                         VERTICAL_SPEED,
                                                         TURN_RATE,
                                                         AIR_SPEED,
                                                         INSIDE_PRESSURE,
                                                         OUTSIDE_PRESSURE,
                                                         OUTSIDE_TEMPERATURE,
                                                         TRAFFIC,
                                                         UAT_UPLINK,
                                                         ANGLE_OF_ATTACK,
                                                         EXTENDED_HEADING};

  // When the source can't be opened, the pilot is told, and the sensor stays silent.
  GDL90Sensor(IPanelContext& context, const Source& source, Flavor flavor);

  std::string getName() const override;
  bool isConnected() const override { return connected; }
  bool hasFailed(ISensorData::Type type) const override;
  std::string getSensorDetails() const override;
  bool OnCalibrate() override;

 private:
  // Each input has its own parser, because a half-read message from one port must not be mixed
  // with bytes from another.
  struct Input {
    std::unique_ptr<ICommunicationEndpoint> endpoint;
    GDL90Parser parser{};
  };

  void addInput(std::unique_ptr<ICommunicationEndpoint> endpoint);
  // The argument is ignored; times are taken from the records' clock, so that messages and records
  // agree.
  bool poll(double now) override;
  bool receive(Input& input);
  void processReceivedGDL90Message(std::unique_ptr<IGDL90Message> message);
  void watchConnection(bool hasReceived);

  IPanelContext& context;
  const Flavor flavor;
  OwnedMessage connectionMessage, portMessage;
  std::vector<Input> inputs;
  // One buffer is enough for all inputs, since they are drained one after another.
  std::vector<std::byte> buffer;
  // Starts far in the past, so that a sensor that has heard nothing counts as disconnected and its
  // data as failed.
  double lastArrival = -DeviceRecords::never;  // seconds
  bool connected = false;
  // Empty until the first identity message; kept when the link is lost, so the details can still
  // name the device.
  std::string deviceName;

  GDL90Calibration calibration;
  GDL90MessageStore messages;
  // Holds references to the two members above, which must therefore be declared before it: they
  // are then constructed earlier and destroyed later. It also copies the flavor, which must be set
  // by then.
  GDL90Derivation derivation{flavor, messages, calibration, records};
  GDL90Traffic traffic{records};
};
