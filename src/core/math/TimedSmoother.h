#pragma once

#include <cmath>
#include <optional>

// Smooths a value whose samples come at uneven times. T is double or a vector of doubles.
template <class T>
class TimedSmoother {
 public:
  // After `seconds`, an old value only has the weight `share` in the smoothed one.
  TimedSmoother(double share, double seconds) : ratePerSecond(-std::log(share) / seconds) {}

  // Gives the smoothed value. The first sample is taken as it is; one that follows too closely is dropped.
  const T& add(const T& sample, double seconds) {
    constexpr double shortestInterval = 0.001;
    if (value && !(seconds - lastTime > shortestInterval)) return *value;
    const double kept = std::exp(-ratePerSecond * (seconds - lastTime));
    value = value ? sample * (1 - kept) + *value * kept : sample;
    lastTime = seconds;
    return *value;
  }
  // The smoothed value; nothing before the first sample.
  const std::optional<T>& get() const { return value; }
  void reset() { value.reset(); }

 private:
  double ratePerSecond;
  std::optional<T> value;
  double lastTime = 0;
};
