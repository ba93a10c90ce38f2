/*
 * Both functions bound how long the caller waits: the first leaves late work running, while the
 * second asks it to stop and joins it.
 */
#include "core/threads/Timeouts.h"

#include <iostream>

#include "core/threads/ParallelFunction.h"

bool executeLambdaWithTimeout(double seconds, std::function<void()> function, ThreadPool* pool) {
  ParallelFunction<bool> run;
  const auto work = [function = std::move(function)] {
    function();
    return true;
  };
  if (run.execute(work, pool)) return run.waitForFinish(seconds);
  std::cerr << "Error executing parallel lambda.\n";
  return false;
}

bool executeWithTimeout(double seconds, const std::function<void(std::stop_token)>& function) {
  std::stop_source stop;
  std::packaged_task<void()> task([&] { function(stop.get_token()); });
  const std::future<void> end = task.get_future();
  std::thread thread;
  if (!createThread(thread, std::ref(task))) return false;
  // Measured before the stop request, so work that ends only because it was asked to still counts
  // as late.
  const bool isInTime = end.wait_for(std::chrono::duration<double>(seconds)) == std::future_status::ready;
  stop.request_stop();
  thread.join();
  return isInTime;
}
