#pragma once

#include <functional>
#include <memory>

// Workers that run one function at a time and wait for the next one. Callable from any thread.
class ThreadPool {
 public:
  explicit ThreadPool(unsigned count);
  // Ends the idle workers. A function that still runs isn't waited for; what it uses must live as long as it
  // does.
  ~ThreadPool();
  ThreadPool(const ThreadPool&) = delete;
  ThreadPool& operator=(const ThreadPool&) = delete;

  // Runs the function at once, on a new worker when none is idle. False when there is no thread for it.
  bool startThreadedFunction(std::function<void()> function);
  bool hasIdleThreads() const;
  bool hasRunningThreads() const;

 private:
  struct State;
  bool addWorker(std::function<void()> firstFunction);
  static void work(State& state, std::function<void()> function);

  std::shared_ptr<State> state;  // shared with the workers, which may outlive the pool
};
