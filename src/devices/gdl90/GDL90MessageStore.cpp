/*
 * Keeps one message per type and judges its age by how often that type is expected. A new message
 * replaces the older one of its type.
 */
#include "devices/gdl90/GDL90MessageStore.h"

#include <algorithm>

#include "devices/DeviceRecords.h"

double GDL90MessageStore::getMaximumAge(GDL90MessageType type) {
  using enum GDL90MessageType;
  switch (type) {
    case FFAHRS:
    case STRATUX_AHRS:
      return 1;
    case OWNSHIP:  // a fix comes once a second, and two may get lost
    case OWNSHIP_GEO_ALT:
    case TALOS_GPS:
    case LEVIL_GPS_STATUS:
      return 3.25;
    case UPLINK:
    case UAT_UPLINK:
    case TRAFFIC:
    case FFID:
      return 20;
    default:
      return 2;
  }
}

void GDL90MessageStore::put(std::unique_ptr<IGDL90Message> message, double now) {
  Entry& entry = entries[std::size_t(message->getType())];
  entry = {std::move(message), now};
}

const IGDL90Message* GDL90MessageStore::getFreshMessage(GDL90MessageType type, double now) const {
  // Comes before the indexing, since the array has entries for known types only.
  if (type == GDL90MessageType::UNKNOWN) return nullptr;
  const Entry& entry = entries[std::size_t(type)];
  // An OWNSHIP message that came at 10 is fresh until just before 13.25.
  return now - entry.arrival < getMaximumAge(type) ? entry.message.get() : nullptr;
}

double GDL90MessageStore::getEndOfLife(GDL90MessageType type) const {
  // Types with a short maximum age still get the shortest life that records allow.
  return entries[std::size_t(type)].arrival + std::max(getMaximumAge(type), DeviceRecords::shortestLife);
}
