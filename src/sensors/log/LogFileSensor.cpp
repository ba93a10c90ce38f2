/*
 * Replays a recording as if its records were just arriving. Each `Update()` clears the marks of
 * the last one, moves the play position by the time that has passed, and applies the records up to
 * there, in their order, to one channel for each data type. `appliedCount` keeps how far the index
 * has been used, so that playing forward applies no record twice; a jump back starts it anew.
 * Channels whose record has become too old count as unsupported.
 */
#include "sensors/log/LogFileSensor.h"

#include <algorithm>
#include <cmath>

#include "core/time/Timing.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/UATUplink_Data.h"

// Milliseconds of the recording, however fast it is played. Older data is as good as none.
static constexpr unsigned maxAge = 5000;

// The first reader is gone before the index is calculated, and the second opens the file
// afterwards, so that it finds the new index.
static LogReader openWithIndex(const std::string& path) {
  if (!LogReader(path).hasIndex()) calculateLogIndex(path);
  return LogReader(path);
}

// A copy that was cut off has lost its index, and on a full disk none can be written.
static LogIndex findRecords(LogReader& log) {
  LogIndex index = log.readIndex();
  return index.entries.empty() ? log.calculateIndex() : index;
}

LogFileSensor::LogFileSensor(SensorManager* manager, const std::string& path, WarningLevel level)
    : manager(manager),
      path(path),
      level(level),
      log(openWithIndex(path)),
      index(findRecords(log)),
      lastUpdate(getMilliSecs()) {
  // Every channel gets its record here, so the other methods use it without a test for null.
  for (const ISensorData::Type type : getAllSensorDataTypes()) channels[type].record = createSensorData(type);
  manager->registerSeekableSensor(this);
}

bool LogFileSensor::Update() {
  for (Channel& channel : channels) {
    channel.isUpdated = false;
    beginUpdateOf(*channel.record);
  }
  followPlayback();
  const bool hasApplied = applyRecords();
  // Set only now, since `applyRecords` compares with the old value to notice a jump back, and may
  // itself move the position.
  shownTime = playPosition + overtime;
  return hasApplied;
}

void LogFileSensor::followPlayback() {
  const std::uint64_t now = getMilliSecs(), elapsed = now - lastUpdate;
  // Also while paused, so that the pause isn't made up for in one leap when playing goes on.
  lastUpdate = now;
  switch (manager->getPlaybackState()) {
    case SensorManager::PLAYING:
      // When the loop is switched on after the end, the time spent beyond it doesn't count.
      if (manager->getPlaybackLoop()) overtime = 0;
      moveTo(playPosition + overtime + double(elapsed) * manager->getPlaybackSpeed());
      break;
    case SensorManager::PAUSED:
      break;
    case SensorManager::STOPPED:
      moveTo(0);
  }
}

// With a duration of 60000, position 60500 becomes 500 in a loop. Otherwise it becomes 60000 with
// an overtime of 500, by which the last data keep ageing.
void LogFileSensor::moveTo(double position) {
  const double duration = getDuration();
  const bool startsAgain = position > duration && duration > 0 && manager->getPlaybackLoop();
  playPosition = startsAgain ? std::fmod(position, duration) : std::clamp(position, 0.0, duration);
  overtime = manager->getPlaybackLoop() ? 0 : std::max(0.0, position - duration);
}

bool LogFileSensor::OnCalibrate() {
  manager->showPlaybackGUI();
  return true;
}

double LogFileSensor::getDuration() const { return index.entries.empty() ? 0 : index.entries.back().time; }

float LogFileSensor::getPlayPosition() const {
  return getDuration() > 0 ? float(playPosition / getDuration()) : 0;
}

// Takes a fraction: 0.5 of 60000 ms moves to 30000. The records follow with the next `Update()`.
void LogFileSensor::setPlayPosition(float position) { moveTo(getDuration() * position); }

std::size_t LogFileSensor::countRecordsUntil(double time) const {
  // Includes records at exactly that time: of the times 0, 100, 100 and 200, three are counted for
  // 100. The entries must be sorted by time.
  return std::ranges::upper_bound(index.entries, time, {}, &LogIndex::Entry::time) - index.entries.begin();
}

bool LogFileSensor::applyRecords() {
  std::size_t end = countRecordsUntil(playPosition);
  if (playPosition + overtime < shownTime)
    startAnew();
  else
    end = stopAtReset(end);
  // Skips what would be too old at once: after a jump to 60000, records up to 55000 aren't read.
  // `max` keeps records from being applied again.
  appliedCount = std::max(appliedCount, countRecordsUntil(playPosition - maxAge));

  bool hasApplied = false;
  for (; appliedCount < end; ++appliedCount) hasApplied |= apply(index.entries[appliedCount]);
  resetAttitude();
  return hasApplied;
}

// An update that plays forward goes no further than the next reset of the attitude, so that none is skipped:
// the readers of the attitude need each.
std::size_t LogFileSensor::stopAtReset(std::size_t end) {
  // The marks are indices of records. With 100 records applied, an end of 400 and marks at 120 and
  // 300, this update stops at record 120. The rest of its time is dropped.
  const auto mark = std::ranges::lower_bound(index.resetMarks, std::int32_t(appliedCount));
  if (mark == index.resetMarks.end() || std::size_t(*mark) >= end) return end;
  moveTo(index.entries[*mark].time);
  return countRecordsUntil(playPosition);
}

// After a jump back, what was replayed before says nothing about the new place.
void LogFileSensor::startAnew() {
  appliedCount = 0;
  attitudeStartsAnew = true;
  // Without a time, a channel counts as unsupported until a record from the new place arrives.
  for (Channel& channel : channels) channel.time.reset();
}

bool LogFileSensor::apply(const LogIndex::Entry& entry) {
  // The type comes from the file, so it must be checked before it serves as an index.
  if (!log.read(entry.position, record) || !isSensorDataType(record.header.type)) return false;
  Channel& channel = channels[record.header.type];
  if (!takeImageInto(*channel.record, record.image)) return false;
  channel.time = entry.time;
  return channel.isUpdated = true;
}

void LogFileSensor::resetAttitude() {
  const Channel& channel = channels[ISensorData::ATTITUDE];
  // The flag waits for the first update that brings an attitude, as only such a record can carry
  // the reset to its readers.
  if (!attitudeStartsAnew || !channel.isUpdated) return;
  static_cast<Attitude_Data&>(*channel.record).reset = Attitude_Data::RESET_TO_UNIT_MATRICES;
  attitudeStartsAnew = false;
}

bool LogFileSensor::wasUpdated(ISensorData::Type type) const {
  return isSensorDataType(type) && channels[type].isUpdated;
}

bool LogFileSensor::isDataTypeSupported(ISensorData::Type type) const {
  // The subtraction is done in `double`, so it can't wrap around. An age of exactly 5000 still
  // counts.
  return isSensorDataType(type) && channels[type].time && shownTime - *channels[type].time <= maxAge;
}

ISensorData* LogFileSensor::getData(ISensorData::Type type) {
  return isDataTypeSupported(type) ? channels[type].record.get() : nullptr;
}

ISensor::WarningLevel LogFileSensor::getLevel(ISensorData::Type type) const {
  return isDataTypeSupported(type) ? level : WRONG;
}
