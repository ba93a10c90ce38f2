#pragma once

#include <chrono>
#include <functional>
#include <future>
#include <memory>

#include "core/Logger.h"
#include "core/threads/CreateThread.h"
#include "core/threads/ThreadPool.h"

// Runs a function on another thread, and keeps its result. The object can be deleted at any time without
// waiting: the function still runs to its end, and what it has captured by value lives until then. Whatever
// it captures by reference must live as long.
template <class Value>
class ParallelFunction {
 public:
  // Runs the function on a worker of the pool, or without a pool on a new thread. False while an earlier run
  // is going on, or when the system gives no thread.
  bool execute(std::function<Value()> function, ThreadPool* pool = nullptr) {
    if (!isFinished()) return false;
    const auto task = std::make_shared<std::packaged_task<Value()>>(std::move(function));
    std::shared_future<Value> next = task->get_future();
    const auto run = [task] { (*task)(); };
    if (pool ? !pool->startThreadedFunction(run) : !createDetachedThread(run)) return false;
    result = next;
    return true;
  }

  // True also before the first run.
  bool isFinished() const { return !result.valid() || waitForFinish(0); }
  // Waits up to that time for the result. Null when there is none yet: the run goes on, and the console is
  // told of the time-out. With 0 seconds it only looks, and tells nothing.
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
