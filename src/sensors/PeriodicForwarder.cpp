/*
 * Gathers fresh data by type and hands it to the derived class in batches. For each sensor with
 * new data the manager calls `forward`, which only marks types, apart from uplinks; at the end of
 * the same update `OnSensorUpdate` collects the marked records of each sensor whose period is
 * over. Records are read only then, so a batch holds the newest ones.
 */
#include "sensors/PeriodicForwarder.h"

#include <algorithm>

#include "core/time/Timing.h"
#include "sensors/SensorManager.h"
#include "sensors/data/SensorDataTypes.h"
#include "sensors/data/UATUplink_Data.h"

PeriodicForwarder::PeriodicForwarder(SensorManager* manager, int forwardPeriod)
    : manager(manager), forwardPeriod(forwardPeriod) {
  // Index 0 is the null sensor; a type that has no other default gets no source.
  const ISensor* const nullSensor = manager->getSensorInterface(0);
  for (const ISensorData::Type type : getAllSensorDataTypes()) {
    ISensor* const sensor = manager->getDefaultSensor(type);
    if (sensor == nullSensor) continue;
    sources[type] = sensor;
    // Without an earlier batch, the first one waits for no period.
    lastBatches[sensor] = std::nullopt;
  }
  manager->registerSensorDataReceiver(this);
}

PeriodicForwarder::~PeriodicForwarder() { manager->unregisterSensorDataReceiver(this); }

// A negative period would become a huge unsigned number in `OnSensorUpdate` and hold back later
// batches.
void PeriodicForwarder::setForwardPeriod(int milliseconds) { forwardPeriod = std::max(1, milliseconds); }

void PeriodicForwarder::leaveOut(const ISensor* sensor) {
  std::erase_if(sources, [=](const auto& source) { return source.second == sensor; });
}

void PeriodicForwarder::forward(ISensor* sensor) {
  // Marks from before a pause stay, and go out after it.
  if (paused) return;
  for (const auto& [type, source] : sources) {
    if (source != sensor || !sensor->wasUpdated(type)) continue;
    if (type == ISensorData::UAT_UPLINK)
      sendUplinks(*sensor);
    else
      waiting.set(type);
  }
}

// One uplink at a time: together they would be too much for a datagram.
void PeriodicForwarder::sendUplinks(ISensor& sensor) {
  const auto* uplinks = static_cast<const UATUplink_Data*>(sensor.getData(ISensorData::UAT_UPLINK));
  if (!uplinks) return;
  UATUplink_Data single;
  for (const UATUplinkPackage& package : uplinks->packages) {
    single.packages = {package};
    sendBatch(sensor, {&single});
  }
}

void PeriodicForwarder::OnSensorUpdate(SensorManager*) {
  if (paused) return;
  // Comes before the batches, so that none contains a failed type.
  holdBackFailedTypes();
  const std::uint64_t now = getMilliSecs();
  for (auto& [sensor, lastBatch] : lastBatches) {
    // With a period of 1000 ms, a batch is still held at 1000 ms and goes out at 1001.
    if (lastBatch && now - *lastBatch <= std::uint64_t(forwardPeriod)) continue;
    const std::vector<ISensorData*> records = takeWaitingRecords(sensor);
    // Finding nothing starts no new period, so the next fresh record goes out at once.
    if (records.empty()) continue;
    lastBatch = now;
    sendBatch(*sensor, records);
  }
}

void PeriodicForwarder::holdBackFailedTypes() {
  for (const auto& [type, sensor] : sources) {
    if (!sensor->hasFailed(type)) continue;
    waiting.reset(type);
    // `passedOn` is cleared right after, so a lasting failure is told once.
    if (passedOn[type]) sendFailure(type);
    passedOn.reset(type);
  }
}

std::vector<ISensorData*> PeriodicForwarder::takeWaitingRecords(ISensor* sensor) {
  std::vector<ISensorData*> records;
  for (const auto& [type, source] : sources) {
    if (source != sensor || !waiting[type]) continue;
    waiting.reset(type);
    ISensorData* record = sensor->getData(type);
    if (!record) continue;
    records.push_back(record);
    passedOn.set(type);
  }
  return records;
}
