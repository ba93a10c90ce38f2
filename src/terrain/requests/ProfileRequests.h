#pragma once

#include <map>
#include <vector>

#include "terrain/requests/HeightProfile.h"
#include "terrain/requests/Job.h"

// Remembers which receiver waits for which height profile. Only a receiver's newest request is answered: an
// older one belongs to a course that no longer holds.
class ProfileRequests {
 public:
  void add(IHeightProfileReceiver* receiver, HeightProfile profile);
  void cancel(const IHeightProfileReceiver* receiver);
  std::vector<Job<HeightProfile>> handOut();
  void deliver(Job<HeightProfile> finished);

 private:
  std::vector<Job<HeightProfile>> waiting;
  std::map<Ticket, IHeightProfileReceiver*> receivers;
  Ticket lastTicket = 0;
};
