#pragma once

#include <stop_token>

#include "core/threads/CreateThread.h"

// A thread whose work can be asked to stop, and has stopped when the object goes: so let it be the last
// member of its owner. Worked by one other thread.
class StoppableThread {
 public:
  StoppableThread() = default;
  ~StoppableThread() { stop(); }

  // After the end of an earlier work, which is asked to stop. False when the system gives no thread.
  bool start(std::function<void(const std::stop_token&)> work) {
    stop();
    source = std::stop_source();
    return createThread(thread, [work = std::move(work), token = source.get_token()] { work(token); });
  }
  // Waits for the work's end.
  void stop() {
    source.request_stop();
    if (thread.joinable()) thread.join();
  }
  // Until `stop`, also when the work has ended by itself.
  bool isStarted() const { return thread.joinable(); }

 private:
  std::stop_source source;
  std::thread thread;
};
