#pragma once

#include "sensors/ISensorForwarder.h"

class ISensorContext;
class SensorManager;

class LogFileForwarderFactory : public ISensorForwarderFactory {
 public:
  LogFileForwarderFactory(SensorManager* manager, ISensorContext& context)
      : manager(manager), context(context) {}

  bool setup() override { return true; }
  std::unique_ptr<ISensorForwarder> Create() override;
  std::string getName() const override { return "LogFile"; }

 private:
  SensorManager* const manager;
  ISensorContext& context;
};
