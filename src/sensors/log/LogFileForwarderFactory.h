/*
 * Creates forwarders that record to a log file, under the name that `setup()` has stored.
 */
#pragma once

#include <string>

#include "sensors/ISensorForwarder.h"

class ISensorContext;
class SensorManager;

class LogFileForwarderFactory : public ISensorForwarderFactory {
 public:
  LogFileForwarderFactory(SensorManager* manager, ISensorContext& context)
      : manager(manager), context(context) {}

  // Asks for the recording's name.
  bool setup() override;
  // Null when the recording can't be written.
  std::unique_ptr<ISensorForwarder> Create() override;
  std::string getName() const override { return "LogFile"; }

 private:
  SensorManager* const manager;
  ISensorContext& context;
  // The name for a `Create()` without a completed `setup()`.
  std::string fileName = "Logfile.dat";
};
