#pragma once

#include <string>

#include "sensors/ISensorForwarder.h"

class ISensorContext;
class SensorManager;

class UDPForwarderFactory : public ISensorForwarderFactory {
 public:
  UDPForwarderFactory(SensorManager* manager, ISensorContext& context) : manager(manager), context(context) {}

  // The form starts with the standard settings, whatever an earlier forwarder had.
  bool setup() override;
  bool loadSetupFromIni(IniFile* config, const std::string& section) override;
  bool saveSetupToIni(IniFile* config, const std::string& section) override;
  // The forwarder sends the data of the sensors that are the default ones now.
  std::unique_ptr<ISensorForwarder> Create() override;
  std::string getName() const override { return "UDP"; }

 private:
  std::string getFinalTargetAddress() const;

  SensorManager* const manager;
  ISensorContext& context;
  bool ipv6 = false;
  bool broadcast = true;
  std::string targetAddress = "255.255.255.255";
  int targetPort = 1991;
};
