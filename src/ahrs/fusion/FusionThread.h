#pragma once

#include <functional>
#include <mutex>
#include <thread>

#include "ahrs/fusion/worker/FusionWorker.h"

struct FusionPlatform;

// Runs a pass of the worker about every millisecond, on a thread of its own. The lock is only held to hand
// things over.
class FusionThread {
 public:
  using Request = std::function<void(FusionWorker&, double now)>;

  FusionThread(std::unique_ptr<FusionWorker> worker, const FusionPlatform& platform);
  ~FusionThread() { endThread(); }

  // False when the system gave no thread.
  bool isRunning() const { return thread.joinable(); }
  // The thread carries the request out before its next pass.
  void request(Request request);
  // The newest results, with all messages and the gyro's whole rotation since the last call. Nothing when
  // there has been no pass since then.
  std::optional<FusionResults> fetch();
  // Carries out all requests and ends the thread. After that the caller may use the worker.
  FusionWorker& endThread();

 private:
  void run();
  bool carryOutRequests();

  const std::unique_ptr<FusionWorker> worker;
  const std::function<double()> clock;
  std::mutex mutex;  // for the three below
  std::vector<Request> requests;
  std::optional<FusionResults> results;
  bool exitRequested = false;
  std::thread thread;
};
