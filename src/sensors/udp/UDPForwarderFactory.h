#pragma once

#include <string>

#include "sensors/ISensorForwarder.h"

class IMessages;
class SensorManager;

class UDPForwarderFactory : public ISensorForwarderFactory {
 public:
  UDPForwarderFactory(SensorManager* manager, IMessages& messages) : manager(manager), messages(messages) {}

  // Accepts what is set.
  bool setup() override { return true; }
  bool loadSetupFromIni(IniFile* config, const std::string& section) override;
  bool saveSetupToIni(IniFile* config, const std::string& section) override;
  // It sends the data of the sensors that are the default now.
  std::unique_ptr<ISensorForwarder> Create() override;
  std::string getName() const override { return "UDP"; }

 private:
  std::string getFinalTargetAddress() const;

  SensorManager* const manager;
  IMessages& messages;
  bool ipv6 = false;
  bool broadcast = true;
  std::string targetAddress = "255.255.255.255";
  int targetPort = 1991;
};
