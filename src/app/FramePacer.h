#pragma once

#include <cstdint>

// Keeps frames at least 36 ms apart: fast enough for instruments, and it leaves the processor to the workers.
class FramePacer {
 public:
  FramePacer();
  // Sleeps what is left of the time since the last frame began.
  void sleepUntilDue() const;
  // The same, and the next frame begins.
  void wait();

 private:
  std::uint32_t lastFrameTime;
};
