/*
 * Finds a record by its type, and merges unread data into newer data.
 */
#include "ahrs/fusion/worker/IMUData.h"

template <class Record>
static ISensorData* pointTo(std::optional<Record>& record) {
  return record ? &*record : nullptr;
}

ISensorData* IMUData::get(ISensorData::Type type) {
  for (ISensorData* record :
       {pointTo(gps), pointTo(position), pointTo(altitude), pointTo(groundSpeed), pointTo(verticalSpeed),
        pointTo(attitude), pointTo(heading), pointTo(acceleration), pointTo(turnRate), pointTo(pressure),
        pointTo(temperature)})
    if (record && record->getType() == type) return record;
  return type == ISensorData::RAW ? &raw : nullptr;
}

void IMUData::replaceBy(IMUData newer) {
  // The older message takes in the newer one and then moves over, because the final assignment
  // overwrites all that is here.
  message.add(newer.message);
  newer.message = std::move(message);
  // Older rotation first, then the newer one; the start time below has to match.
  newer.raw.delta = raw.delta * newer.raw.delta;
  newer.raw.deltaT0 = raw.deltaT0;
  *this = std::move(newer);
}
