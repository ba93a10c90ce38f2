#pragma once

#include <stop_token>

#include "core/threads/CreateThread.h"

// A thread whose work can be asked to stop. The destructor waits for that, so make this the last member of a
// class: then the work ends before what it uses. All functions must be called on the same thread.
class StoppableThread {
 public:
  StoppableThread() = default;
  ~StoppableThread() { stop(); }

  // Starts the work. An earlier one is asked to stop and waited for first. False when the system gives no
  // thread.
  bool start(std::function<void(const std::stop_token&)> work) {
    stop();
    source = std::stop_source();
    return createThread(thread, [work = std::move(work), token = source.get_token()] { work(token); });
  }
  // Asks the work to stop, and waits until it has.
  void stop() {
    source.request_stop();
    if (thread.joinable()) thread.join();
  }
  // True from `start` to `stop`, even when the work has ended by itself meanwhile.
  bool isStarted() const { return thread.joinable(); }

 private:
  std::stop_source source;
  std::thread thread;
};
