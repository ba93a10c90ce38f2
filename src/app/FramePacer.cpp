/*
 * Measures the time since the last frame began and sleeps for the rest of the 36 ms.
 */
#include "app/FramePacer.h"

#include <algorithm>

#include "core/time/Timing.h"

namespace {
constexpr std::int32_t frameMilliseconds = 36;
std::uint32_t now() { return std::uint32_t(getMilliSecs()); }
}  // namespace

FramePacer::FramePacer() : lastFrameTime(now()) {}

void FramePacer::sleepUntilDue() const {
  // 10 ms after the frame's start, 26 are left; after 50 ms the result is -14, and there is no
  // sleep.
  const std::int32_t left = frameMilliseconds - TimeDiff(now(), lastFrameTime);
  // If the clock has jumped back, more than 36 would be left; the limit keeps the sleep to one
  // frame.
  if (left > 0) delay(std::min(left, frameMilliseconds));
}

// Only this method moves the frame's start, so sleepUntilDue may be called earlier in the same
// frame without delaying it twice.
void FramePacer::wait() {
  sleepUntilDue();
  lastFrameTime = now();
}
