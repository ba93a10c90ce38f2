/*
 * Records sensor data in a log file and tells the pilot once when that fails. Batches and single
 * records end in the same private `write`, which looks at the state of the log after each record.
 */
#include "sensors/log/LogFileForwarder.h"

#include <utility>

#include "core/IMessages.h"
#include "core/time/Timing.h"

// Milliseconds. Shorter than a frame, so that every frame is recorded.
static constexpr int standardPeriod = 20;

LogFileForwarder::LogFileForwarder(SensorManager* manager, IMessages& messages, const std::string& path)
    : PeriodicForwarder(manager, standardPeriod), messages(messages), log(path) {
  if (!isRecording()) tellFailure();
}

void LogFileForwarder::sendBatch(ISensor&, const std::vector<ISensorData*>& records) {
  // Read once, so that all records of a batch get the same time.
  const auto now = std::uint32_t(getMilliSecs());
  for (ISensorData* record : records) write(now, *record);
}

void LogFileForwarder::write(ISensorData& record) { write(std::uint32_t(getMilliSecs()), record); }

void LogFileForwarder::write(std::uint32_t time, ISensorData& record) {
  log.write(time, record);
  if (!isRecording()) tellFailure();
}

void LogFileForwarder::tellFailure() {
  // `exchange` returns the old value: the first failure passes, later ones return here.
  if (std::exchange(isFailureTold, true)) return;
  constexpr int readingTime = 40000;
  messages.setMessage(this, "The flight isn't recorded: " + log.getPath() + " can't be written.",
                      IMessages::MC_RED, readingTime);
}
