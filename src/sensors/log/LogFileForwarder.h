#pragma once

#include "sensors/PeriodicForwarder.h"
#include "sensors/log/LogWriter.h"

class IMessages;

// Records the flight from its construction to its destruction.
class LogFileForwarder : public PeriodicForwarder {
 public:
  // An existing recording of that name stays: the new one then gets another name.
  LogFileForwarder(SensorManager* manager, IMessages& messages, const std::string& path);

  std::string getName() const override { return "LogFileForwarder: " + log.getPath(); }
  // False when the file can't be written any more, which the pilot has then been told.
  bool isRecording() const final { return log.isGood(); }
  bool hasStopped() const override { return !isRecording(); }
  // Writes one record at once, whatever the period and the pause.
  void write(ISensorData& record);

 private:
  void sendBatch(ISensor& sensor, const std::vector<ISensorData*>& records) override;
  void write(std::uint32_t time, ISensorData& record);
  void tellFailure();

  IMessages& messages;
  LogWriter log;
  bool isFailureTold = false;
};
