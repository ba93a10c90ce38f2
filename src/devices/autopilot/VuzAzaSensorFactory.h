#pragma once

#include "devices/DeviceSensorFactory.h"
#include "devices/autopilot/VuzAzaSensor.h"

// Keeps the pilot's choice "Disable" until the program ends: sensors are made anew whenever a setting is
// applied, and that must not switch the steering on again.
class VuzAzaSensorFactory : public DeviceSensorFactory<VuzAzaSensor> {
 public:
  // The usual addresses: in the autopilot's own Wi-Fi, else through a program on this computer.
  explicit VuzAzaSensorFactory(IPanelContext& context,
                               std::vector<SocketAddress> addresses = {{"192.168.4.1", 9876},
                                                                       {"127.0.0.1", 9876}})
      : context(context), addresses(std::move(addresses)) {}

  std::unique_ptr<ISensor> Create() override {
    return std::make_unique<VuzAzaSensor>(context, addresses, autopilotEnabled);
  }

 private:
  IPanelContext& context;
  const std::vector<SocketAddress> addresses;
  bool autopilotEnabled = true;
};
