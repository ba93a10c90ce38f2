/*
 * Finds a record of one pass by its type, and merges unread results into newer ones.
 */
#include "ahrs/fusion/worker/FusionResults.h"

template <class Record>
static ISensorData* pointTo(std::optional<Record>& record) {
  return record ? &*record : nullptr;
}

ISensorData* FusionResults::get(ISensorData::Type type) {
  for (ISensorData* record :
       {pointTo(gps), pointTo(position), pointTo(altitude), pointTo(groundSpeed), pointTo(verticalSpeed),
        pointTo(attitude), pointTo(heading), pointTo(acceleration), pointTo(turnRate), pointTo(pressure),
        pointTo(temperature)})
    if (record && record->getType() == type) return record;
  return type == ISensorData::RAW ? &raw : nullptr;
}

void FusionResults::replaceBy(FusionResults newer) {
  message.add(newer.message);
  newer.message = std::move(message);
  // The older rotation stands on the left, and the start moves back with it, so that the increment
  // spans both passes and no turn is lost.
  newer.raw.delta = raw.delta * newer.raw.delta;
  newer.raw.deltaStart = raw.deltaStart;
  *this = std::move(newer);
}
