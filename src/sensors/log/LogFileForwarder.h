#pragma once

#include "sensors/PeriodicForwarder.h"
#include "sensors/log/LogWriter.h"

class IMessages;

// Records the flight as long as it lives.
class LogFileForwarder : public PeriodicForwarder {
 public:
  // An existing recording stays: the new one then gets another name.
  LogFileForwarder(SensorManager* manager, IMessages& messages, const std::string& path);

  std::string getName() const override { return "LogFileForwarder: " + log.getPath(); }
  // The pilot is told when it can't go on.
  bool isRecording() const final { return log.isGood(); }
  // One record at once, whatever the period and the pause.
  void write(ISensorData& record);

 private:
  void sendBatch(ISensor& sensor, const std::vector<ISensorData*>& records) override;
  void write(std::uint32_t time, ISensorData& record);
  void tellFailure();

  IMessages& messages;
  LogWriter log;
  bool isFailureTold = false;
};
