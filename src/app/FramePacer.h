#pragma once

#include <cstdint>

// Keeps frames at least 36 ms apart. That is fast enough for instruments, and leaves processor time for the
// worker threads.
class FramePacer {
 public:
  FramePacer();
  // Sleeps until the next frame is due.
  void sleepUntilDue() const;
  // Sleeps until the next frame is due, and begins it.
  void wait();

 private:
  std::uint32_t lastFrameTime;
};
