/*
 * Loops over three steps: carry out the waiting requests, run a pass, and merge its results into
 * those not yet fetched. Requests and passes share one thread, so the worker needs no lock of its
 * own.
 */
#include "ahrs/fusion/FusionThread.h"

#include <utility>

#include "ahrs/fusion/FusionPlatform.h"

FusionThread::FusionThread(std::unique_ptr<FusionWorker> worker, const FusionPlatform& platform)
    : worker(std::move(worker)), clock(platform.clock) {
  // The thread may run before the constructor ends. The members that it uses are ready because
  // `thread` is declared last.
  platform.startThread(thread, [this] { run(); });
}

void FusionThread::request(Request request) {
  const std::scoped_lock lock(mutex);
  requests.push_back(std::move(request));
}

std::optional<FusionResults> FusionThread::fetch() {
  const std::scoped_lock lock(mutex);
  return std::exchange(results, std::nullopt);
}

FusionWorker& FusionThread::endThread() {
  {
    const std::scoped_lock lock(mutex);
    exitRequested = true;
  }
  // Joined without the lock, which the thread needs to see the flag. A second call finds nothing
  // to join.
  if (thread.joinable()) thread.join();
  return *worker;
}

void FusionThread::run() {
  while (carryOutRequests()) {
    FusionResults data = worker->runPass(clock());
    {
      const std::scoped_lock lock(mutex);
      if (results)
        results->replaceBy(std::move(data));
      else
        results = std::move(data);
    }
    delay(1);
  }
}

// False when the thread shall end.
bool FusionThread::carryOutRequests() {
  std::unique_lock lock(mutex);
  const std::vector<Request> taken = std::exchange(requests, {});
  const bool goesOn = !exitRequested;
  lock.unlock();
  for (const Request& request : taken) request(*worker, clock());
  return goesOn;
}
