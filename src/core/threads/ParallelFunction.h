#pragma once

#include <chrono>
#include <functional>
#include <future>
#include <memory>

#include "core/Logger.h"
#include "core/threads/CreateThread.h"
#include "core/threads/ThreadPool.h"

// Runs a function beside its owner, who looks for the result now and then. The owner may go at any time
// without waiting: the function, and with it all that it has captured by value, lives until it has returned.
// Whatever it captures by reference must live as long.
template <class Value>
class ParallelFunction {
 public:
  // On a worker of the pool, or on a thread of its own. False while a run is going on, or when there is no
  // thread.
  bool execute(std::function<Value()> function, ThreadPool* pool = nullptr) {
    if (!isFinished()) return false;
    const auto task = std::make_shared<std::packaged_task<Value()>>(std::move(function));
    std::shared_future<Value> next = task->get_future();
    const auto run = [task] { (*task)(); };
    if (pool ? !pool->startThreadedFunction(run) : !createDetachedThread(run)) return false;
    result = next;
    return true;
  }

  // True before the first run as well.
  bool isFinished() const { return !result.valid() || waitForFinish(0); }
  // The result, or null when there is none yet after that time; the run goes on then. With 0 seconds it only
  // looks, and a missing result is no time-out that the console is told of.
  const Value* waitForFinish(double seconds) const {
    if (!result.valid()) return nullptr;
    if (result.wait_for(std::chrono::duration<double>(seconds)) == std::future_status::ready)
      return &result.get();
    if (seconds > 0) logStringConsole("timoutOccured in parallel function.");
    return nullptr;
  }

 private:
  std::shared_future<Value> result;
};
