#pragma once

#include <deque>
#include <optional>

// The values of a quantity in the last `spanSeconds`, at least `spacingSeconds` apart.
class SampleWindow {
 public:
  SampleWindow(double spanSeconds, double spacingSeconds) : span(spanSeconds), spacing(spacingSeconds) {}

  // The two functions take the present value, unless it follows the last one too closely, and return the
  // average. While the value is missing, so is its average. Each sample counts alike.
  std::optional<double> updateMean(std::optional<double> value, double now);
  // Each moment of the span counts alike. The oldest sample stands for the time before it.
  std::optional<double> updateTimeAverage(std::optional<double> value, double now);

  std::size_t size() const { return samples.size(); }

 private:
  struct Sample {
    double value, time;
  };
  void add(double value, double now);

  double span, spacing;
  std::deque<Sample> samples;  // the oldest first
};
