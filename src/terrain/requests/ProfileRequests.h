#pragma once

#include <map>
#include <vector>

#include "terrain/requests/HeightProfile.h"
#include "terrain/requests/Job.h"

// Remembers which receiver waits for which height profile. Only a receiver's newest request is answered: an
// older one belongs to a course that no longer holds.
class ProfileRequests {
 public:
  void add(ITerrainPointCallback* receiver, HeightProfile profile);
  void cancel(const ITerrainPointCallback* receiver);
  std::vector<Job<HeightProfile>> handOut();
  void deliver(Job<HeightProfile> finished);

 private:
  std::vector<Job<HeightProfile>> waiting;
  std::map<Ticket, ITerrainPointCallback*> receivers;
  Ticket lastTicket = 0;
};
