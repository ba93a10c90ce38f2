/*
 * Pairs each profile request with its receiver through a ticket, and drops answers whose ticket is
 * no longer listed.
 */
#include "terrain/requests/ProfileRequests.h"

#include <utility>

void ProfileRequests::add(IHeightProfileReceiver* receiver, HeightProfile profile) {
  cancel(receiver);
  receivers[++lastTicket] = receiver;
  waiting.push_back({lastTicket, std::move(profile)});
}

void ProfileRequests::cancel(const IHeightProfileReceiver* receiver) {
  std::erase_if(receivers, [&](const auto& entry) { return entry.second == receiver; });
  // Relies on the receivers having been erased just before.
  std::erase_if(waiting, [&](const Job<HeightProfile>& job) { return !receivers.contains(job.ticket); });
}

std::vector<Job<HeightProfile>> ProfileRequests::handOut() { return std::exchange(waiting, {}); }

void ProfileRequests::deliver(Job<HeightProfile> finished) {
  // The entry is taken out before the call, so the receiver may ask again from inside its answer.
  if (const auto entry = receivers.extract(finished.ticket))
    entry.mapped()->OnHeightProfileResult(std::move(finished.question));
}
