#pragma once

#include <algorithm>
#include <deque>
#include <optional>

#include "ahrs/estimators/parts/AttitudeMath.h"

// The course of a number or a vector over the last seconds, to be read at any time between its samples.
template <class T>
class TimeSeries {
 public:
  // Keeps the samples that are needed to read so many seconds back.
  explicit TimeSeries(double seconds) : seconds(seconds) {}

  // A sample that follows the newest one within a millisecond is left out.
  void add(const T& value, double time) {
    constexpr double spacing = 0.001;
    if (!samples.empty() && time - samples.back().time < spacing) return;
    samples.push_back({value, time});
    while (samples.size() > 2 && samples[1].time < time - seconds) samples.pop_front();
  }

  bool isEmpty() const { return samples.empty(); }
  // Only for a series that isn't empty.
  double getLastTime() const { return samples.back().time; }
  T getLastValue() const { return isEmpty() ? T{} : samples.back().value; }

  // The value at that time. Before the first sample and after the last, their values hold. Zero without any
  // sample.
  T at(double time) const { return isEmpty() ? T{} : extrapolate(std::min(time, getLastTime())); }
  // The same as `at`, but after the last sample the value goes on changing as before, for as long as the
  // series reaches back.
  T extrapolate(double time) const {
    if (samples.size() < 2) return getLastValue();
    if (time <= samples.front().time) return samples.front().value;
    time = std::min(time, getLastTime() + seconds);
    const auto after = std::min(findFrom(time), samples.end() - 1), before = after - 1;
    const double share = (time - before->time) / (after->time - before->time);
    return before->value * (1 - share) + after->value * share;
  }

  // The series of what the function makes of each value.
  template <class Function>
  auto map(Function function) const {
    TimeSeries<decltype(function(T{}))> mapped(seconds);
    for (const Sample& sample : samples) mapped.add(function(sample.value), sample.time);
    return mapped;
  }

  // Nothing where the span has no length, or begins after the last sample.
  std::optional<T> calcMean(TimeSpan span) const {
    auto sample = findFrom(span.from);
    if (sample == samples.end() || !(span.getLength() > 0)) return {};
    T area = sample->value * (sample->time - span.from);
    for (auto next = sample + 1; next != samples.end() && next->time <= span.to; sample = next++)
      area += (sample->value + next->value) * ((next->time - sample->time) / 2);
    return (area + sample->value * (span.to - sample->time)) / span.getLength();
  }

 private:
  struct Sample {
    T value;
    double time;
  };

  auto findFrom(double time) const { return std::ranges::lower_bound(samples, time, {}, &Sample::time); }

  double seconds;
  std::deque<Sample> samples;  // oldest first
};
