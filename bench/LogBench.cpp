/*
 * Records flights of a quarter of an hour and of ten quarters, then replays the same number of
 * frames from each. The sensor is moved to a position and updated, frame by frame, and the length
 * of the file should hardly matter.
 */
#include "Growth.h"
#include "core/ini/IniFile.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/log/LogFileSensor.h"
#include "sensors/log/LogWriter.h"
#include "support/OneSensor.h"

static constexpr unsigned frameTime = 36;

// Records `scale` quarters of an hour, with two records in each frame.
static std::string recordFlight(const TempFolder& folder, int scale) {
  LogWriter log(folder / "flight.dat");
  Position_Data position;
  Attitude_Data attitude;
  // 25000 frames of 36 ms are 900 seconds.
  for (unsigned frame = 0; frame < 25000u * scale; ++frame) {
    log.write(frame * frameTime, position);
    log.write(frame * frameTime, attitude);
  }
  return log.getPath();
}

static void replayTenTimesAsLong(benchmark::State& state) {
  const TempFolder folder;
  OneSensor oneSensor;
  oneSensor.manager.setPlaybackState(SensorManager::PAUSED);  // frames come faster than in flight
  const std::string paths[] = {recordFlight(folder, 1), recordFlight(folder, 10)};
  LogFileSensor normal(&oneSensor.manager, paths[0], ISensor::GOOD);
  LogFileSensor tenfold(&oneSensor.manager, paths[1], ISensor::GOOD);
  measureGrowth(state, 1.5, [&](int scale) {
    LogFileSensor& sensor = scale == 1 ? normal : tenfold;
    constexpr int frames = 2000;
    for (int frame = 0; frame < frames; ++frame) {
      // Aims at the middle of a frame. Dividing by the scale makes both sensors pass through the
      // same first 72 seconds, although these are a tenth of the share in the longer file.
      sensor.setPlayPosition((0.5f + float(frame)) / 25000 / float(scale));
      if (!sensor.Update()) return state.SkipWithError("a frame without data");
    }
  });
}
BENCHMARK(replayTenTimesAsLong)->Unit(benchmark::kMillisecond);
