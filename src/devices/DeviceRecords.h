#pragma once

#include <array>
#include <cstdint>
#include <limits>
#include <memory>

#include "sensors/ISensor.h"

// The newest record of each type that a device has supplied, how far it can be trusted, and until when.
// Times are seconds of the program's clock.
class DeviceRecords {
 public:
  using Type = ISensorData::Type;
  using Level = ISensor::WarningLevel;
  // Seconds for which a value stays on the screen at least, so that a device that sends once a second makes
  // nothing flicker.
  static constexpr double shortestLife = 2;
  static constexpr double longestLife = 5;  // for which a value may outlast its source
  static constexpr double never = std::numeric_limits<double>::infinity();

  // Begins an update at that time: no record counts as updated yet.
  void beginUpdate(double now);
  double getTime() const { return now; }

  // Gives the record for writing into it; the first call makes it. The record counts as updated, and fails at
  // `end`.
  template <class Record>
  Record& change(Type type, double end, Level level = ISensor::GOOD) {
    return static_cast<Record&>(supply(type, end, level));
  }
  // The same with a whole record.
  template <class Record>
  Record& put(const Record& record, double end, Level level = ISensor::GOOD) {
    return change<Record>(record.getType(), end, level) = record;
  }
  // As `put`, with the time of this update as the record's time stamp.
  template <class Record>
  void write(const Record& record, double end, Level level = ISensor::GOOD) {
    put(record, end, level).timeStamp = getTimeStamp();
  }
  // The same when the device has told the record's values. Otherwise the record fails at once.
  template <class Record>
  void writeIf(bool isTold, const Record& record, double end, Level level = ISensor::GOOD) {
    if (isTold)
      write(record, end, level);
    else
      withdraw(record.getType());
  }
  std::uint32_t getTimeStamp() const { return toTimeStamp(now); }
  static std::uint32_t toTimeStamp(double seconds) { return std::uint32_t(std::uint64_t(seconds * 1000)); }

  // Makes the record's level as bad as the given one, unless it is worse already.
  void degrade(Type type, Level level);
  // Lets the record fail at once.
  void withdraw(Type type);

  // Null until the type has been supplied.
  ISensorData* get(Type type) const { return at(type).record.get(); }
  // Null also when it has failed.
  template <class Record>
  const Record* getLiving(Type type) const {
    return hasFailed(type) ? nullptr : static_cast<const Record*>(get(type));
  }
  bool isUpdated(Type type) const { return at(type).isUpdated; }
  Level getLevel(Type type) const { return at(type).level; }
  bool hasFailed(Type type) const { return !get(type) || now >= at(type).end; }

 private:
  struct Slot {
    std::unique_ptr<ISensorData> record;
    bool isUpdated = false;
    Level level = ISensor::WRONG;
    double end = 0;
  };

  const Slot& at(Type type) const;
  ISensorData& supply(Type type, double end, Level level);

  std::array<Slot, ISensorData::TYPE_COUNT> slots;
  double now = 0;
};
