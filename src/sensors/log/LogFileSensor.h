#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "sensors/ISensor.h"
#include "sensors/data/SensorDataTypes.h"
#include "sensors/log/LogIndex.h"
#include "sensors/log/LogReader.h"

class SensorManager;

// Replays a recorded flight, by the manager's playback state, speed and loop.
class LogFileSensor : public ISeekableSensor {
 public:
  // A recording without an index gets one. All its data have the given warning level.
  LogFileSensor(SensorManager* manager, const std::string& path, WarningLevel level);

  std::string getName() const override { return "LogFile: " + path; }
  // Whether the recording could be opened, and is of a version that can be read.
  bool isConnected() const { return log.isOpen() && log.isSupported(); }
  bool Update() override;
  bool wasUpdated(ISensorData::Type type) const override;
  ISensorData* getData(ISensorData::Type type) override;
  // Whether the replay has data of the type that isn't too old.
  bool isDataTypeSupported(ISensorData::Type type) const override;
  std::vector<ISensorData::Type> getSupportedDataTypes() const override { return getAllSensorDataTypes(); }
  // The warning level is only a label here: `getData` gives no record that is too old.
  bool hasFailed(ISensorData::Type) const override { return false; }
  // There is nothing to calibrate: the button opens the controls of the replay.
  bool OnCalibrate() override;
  const wchar_t* getCalibrationLabel() const override { return L"PLAYBACK"; }
  float getPlayPosition() const override;
  void setPlayPosition(float position) override;

 private:
  struct Channel {
    std::unique_ptr<ISensorData> record;
    bool isUpdated = false;
    std::optional<std::uint32_t> time;  // of that record, in the recording
  };

  WarningLevel getLevel(ISensorData::Type type) const override;
  double getDuration() const;
  void moveTo(double position);
  void followPlayback();

  std::size_t countRecordsUntil(double time) const;
  bool applyRecords();
  std::size_t stopAtReset(std::size_t end);
  void startAnew();
  bool apply(const LogIndex::Entry& entry);
  void resetAttitude();

  SensorManager* const manager;
  const std::string path;
  const WarningLevel level;
  LogReader log;
  const LogIndex index;
  LogRecord record;

  std::array<Channel, ISensorData::TYPE_COUNT> channels;
  std::uint64_t lastUpdate;  // by the program's clock
  double playPosition = 0;   // milliseconds since the first record
  double overtime = 0;       // milliseconds that have been played beyond the last one
  double shownTime = 0;      // playPosition + overtime at the last update; a record's age counts up to here
  std::size_t appliedCount = 0;  // the records up to the play position
  bool attitudeStartsAnew = false;
};
