/*
 * Durations are read from a steady clock against one fixed start, so setting the system's clock
 * doesn't disturb them; only getEpochSecs follows that clock.
 */
#include "core/time/Timing.h"

#include <chrono>
#include <cmath>
#include <ctime>
#include <thread>

using Clock = std::chrono::steady_clock;

// Rounded down to a whole second, so the first reading may already be almost 1 s.
static const Clock::time_point start = std::chrono::floor<std::chrono::seconds>(Clock::now());

double getSecs() { return std::chrono::duration<double>(Clock::now() - start).count(); }

std::uint64_t getMilliSecs() {
  return std::chrono::floor<std::chrono::milliseconds>(Clock::now() - start).count();
}

std::int64_t getEpochSecs() { return std::time(nullptr); }

void delay(unsigned milliseconds) { std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds)); }

double blink() {
  constexpr unsigned millisecondsPerDegree = 5;
  constexpr double radiansPerDegree = 3.14 / 180;
  // The angle takes 1800 ms for a full turn, and abs makes two equal humps of it. At 450 ms it's
  // 90 degrees, and the value is about 1.
  return std::abs(std::sin(getMilliSecs() / millisecondsPerDegree % 360 * radiansPerDegree));
}

std::int32_t TimeDiff(std::uint32_t a, std::uint32_t b) {
  // A clock that was set back counts as a long time.
  if (a < b) return static_cast<std::int32_t>(2 * a);
  const std::uint32_t difference = a - b;
  return static_cast<std::int32_t>(difference > INT32_MAX ? 0 - difference : difference);
}
