/*
 * Keeps one slot for each record type. supply renews it, while degrade and withdraw can only
 * worsen it until the next supply.
 */
#include "devices/DeviceRecords.h"

#include <algorithm>

#include "sensors/data/SensorDataTypes.h"

void DeviceRecords::beginUpdate(double time) {
  now = time;
  for (Slot& slot : slots) slot.isUpdated = false;
}

ISensorData& DeviceRecords::supply(Type type, double end, Level level) {
  Slot& slot = slots[type];
  if (!slot.record) slot.record = createSensorData(type);
  slot.isUpdated = true;
  slot.level = level;
  slot.end = end;
  return *slot.record;
}

void DeviceRecords::degrade(Type type, Level level) {
  slots[type].level = std::max(slots[type].level, level);
}

void DeviceRecords::withdraw(Type type) { slots[type].end = std::min(slots[type].end, now); }

const DeviceRecords::Slot& DeviceRecords::at(Type type) const {
  static const Slot none;
  // A type that isSensorDataType rejects gets an empty slot, which counts as failed.
  return isSensorDataType(type) ? slots[type] : none;
}
