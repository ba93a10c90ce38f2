#include "core/threads/ThreadPool.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <utility>

#include "core/threads/CreateThread.h"

struct ThreadPool::State {
  std::mutex lock;  // guards all members below
  std::condition_variable changed;
  std::deque<std::function<void()>> handedOut;  // each is for a worker that was idle and is waking up
  unsigned idle = 0, running = 0;
  bool isClosing = false;
};

ThreadPool::ThreadPool(unsigned count) : state(std::make_shared<State>()) {
  const std::lock_guard guard(state->lock);
  while (state->idle < count && addWorker({})) ++state->idle;
}

ThreadPool::~ThreadPool() {
  std::unique_lock guard(state->lock);
  state->isClosing = true;
  state->changed.notify_all();
  state->changed.wait(guard, [this] { return state->idle == 0; });
}

bool ThreadPool::startThreadedFunction(std::function<void()> function) {
  const std::lock_guard guard(state->lock);
  if (state->idle > 0) {
    --state->idle;
    state->handedOut.push_back(std::move(function));
    state->changed.notify_all();
  } else if (!addWorker(std::move(function))) {
    return false;
  }
  ++state->running;
  return true;
}

bool ThreadPool::addWorker(std::function<void()> firstFunction) {
  // The function is moved, so that what it has captured doesn't stay until the worker ends.
  return createDetachedThread(
      [state = state, first = std::move(firstFunction)]() mutable { work(*state, std::move(first)); });
}

void ThreadPool::work(State& state, std::function<void()> function) {
  std::unique_lock guard(state.lock, std::defer_lock);
  while (true) {
    if (function) {
      function();
      function = {};  // destroys what it has captured before the worker counts as idle
      guard.lock();
      --state.running;
      ++state.idle;
    } else {
      guard.lock();
    }
    state.changed.wait(guard, [&] { return state.isClosing || !state.handedOut.empty(); });
    if (state.handedOut.empty()) break;
    function = std::move(state.handedOut.front());
    state.handedOut.pop_front();
    guard.unlock();
  }
  --state.idle;
  state.changed.notify_all();
}

bool ThreadPool::hasIdleThreads() const {
  const std::lock_guard guard(state->lock);
  return state->idle > 0;
}

bool ThreadPool::hasRunningThreads() const {
  const std::lock_guard guard(state->lock);
  return state->running > 0;
}
