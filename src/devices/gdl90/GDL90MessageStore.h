#pragma once

#include <array>
#include <memory>

#include "protocols/gdl90/IGDL90Message.h"

// The latest message of each type. Times are seconds of the program's clock.
class GDL90MessageStore {
 public:
  // The message must be of a known type.
  void put(std::unique_ptr<IGDL90Message> message, double now);
  // The latest message. Null when there is none, or when the next one is overdue.
  const IGDL90Message* getFreshMessage(GDL90MessageType type, double now) const;
  // When the latest message came.
  double getArrival(GDL90MessageType type) const { return entries[std::size_t(type)].arrival; }
  // When the latest message's values must leave the screen.
  double getEndOfLife(GDL90MessageType type) const;

  static double getMaximumAge(GDL90MessageType type);

 private:
  struct Entry {
    std::unique_ptr<IGDL90Message> message;
    double arrival = 0;
  };
  std::array<Entry, IGDL90Message::knownTypeCount> entries;
};
