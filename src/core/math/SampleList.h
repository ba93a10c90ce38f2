#pragma once

#include <algorithm>
#include <cmath>
#include <deque>
#include <memory>
#include <utility>

#include "core/math/Angles.h"
#include "core/math/Numbers.h"

// The latest samples of one quantity, a minimum time apart, for as long as three times the smoothing width;
// the newest is always kept. Gives their smoothed value, and feeds a list of their slope and one of their
// sum. T is double or a vector of doubles. The unit of time is the caller's. For one thread at a time.
template <class T, class Time = double>
class SampleList {
 public:
  struct Sample {
    T value;
    Time time;
    Time latestSoFar;  // of all times up to this sample
  };

  // `integral` gets the area under the samples, `derivative` their slope; both may be null. The slope of an
  // angle in degrees is taken the short way round.
  SampleList(const T& firstValue, Time firstTime, std::unique_ptr<SampleList> integral,
             std::unique_ptr<SampleList> derivative, Time minimumSpacing, Time blurWidth,
             bool isAngle = false)
      : integral(std::move(integral)), derivative(std::move(derivative)), isAngle(isAngle) {
    setSmoothing(blurWidth, minimumSpacing);
    samples.push_back({firstValue, firstTime, firstTime});
  }

  // A sample that follows the newest one too closely is left out.
  void addSample(const T& value, Time time);
  // Removes the newest sample, also from the derivative and the integral. False when there is only one, which
  // stays.
  bool popLastSample();

  // The smoothed value: a mean of the samples in which newer ones weigh more. Without a smoothing width it is
  // the newest value.
  T getBlurredValue() const;
  // The time that the last smoothed value belongs to.
  Time getBlurredTime() const { return blurredTime; }

  // Takes effect when the next sample is added.
  void setSmoothing(Time blurWidth, Time minimumSpacing);

  const T& getLastValue() const { return samples.back().value; }
  Time getLastTime() const { return samples.back().time; }
  int getCount() const { return static_cast<int>(samples.size()); }
  const std::deque<Sample>& getSamples() const { return samples; }  // oldest first

  SampleList* getIntegral() const { return integral.get(); }
  SampleList* getDerivative() const { return derivative.get(); }

 private:
  static std::size_t capacityFor(Time blurWidth, Time minimumSpacing);
  Time distanceFromNewest(Time time) const;
  void feedChildren();
  void blur() const;

  std::deque<Sample> samples;  // never empty
  std::unique_ptr<SampleList> integral, derivative;
  std::size_t capacity = 1;
  Time minimumSpacing = 0, blurWidth = 0;
  bool isAngle;

  mutable bool isBlurStale = true;
  mutable T blurredValue{};
  mutable Time blurredTime = 0;
};

template <class T, class Time>
void SampleList<T, Time>::addSample(const T& value, Time time) {
  if (!(distanceFromNewest(time) > minimumSpacing)) return;
  isBlurStale = true;
  samples.push_back({value, time, std::max(time, samples.back().latestSoFar)});
  while (samples.size() > capacity) samples.pop_front();
  if (samples.size() > 1) feedChildren();
}

template <class T, class Time>
bool SampleList<T, Time>::popLastSample() {
  if (samples.size() <= 1) return false;
  samples.pop_back();
  if (integral) integral->popLastSample();
  if (derivative) derivative->popLastSample();
  isBlurStale = true;
  return true;
}

template <class T, class Time>
T SampleList<T, Time>::getBlurredValue() const {
  if (isBlurStale) blur();
  isBlurStale = false;
  return blurredValue;
}

template <class T, class Time>
void SampleList<T, Time>::setSmoothing(Time newBlurWidth, Time newMinimumSpacing) {
  blurWidth = newBlurWidth;
  minimumSpacing = newMinimumSpacing;
  capacity = capacityFor(blurWidth, minimumSpacing);
}

template <class T, class Time>
std::size_t SampleList<T, Time>::capacityFor(Time blurWidth, Time minimumSpacing) {
  // More than any use needs: it only keeps a spacing of 0 from filling the memory.
  constexpr Time most = 100000;
  const Time count = 3 * blurWidth / minimumSpacing;
  return count > 1 ? static_cast<std::size_t>(std::min(count, most)) : 1;
}

// A time before the newest sample's comes from a clock that was set back. It counts as far away, so that its
// sample is taken.
template <class T, class Time>
Time SampleList<T, Time>::distanceFromNewest(Time time) const {
  return time >= getLastTime() ? time - getLastTime() : std::abs(2 * time);
}

template <class T, class Time>
void SampleList<T, Time>::feedChildren() {
  const Sample &from = samples[samples.size() - 2], &to = samples.back();
  const Time duration = to.time - from.time;
  if (duration == 0) return;
  if (derivative) {
    const T rise = to.value - from.value;
    derivative->addSample((isAngle ? Angle180(rise) : rise) / duration, (from.time + to.time) / 2);
  }
  if (integral)
    integral->addSample(integral->getLastValue() + (from.value + to.value) * (duration / 2), to.time);
}

template <class T, class Time>
void SampleList<T, Time>::blur() const {
  const Sample& newest = samples.back();
  blurredValue = newest.value;
  blurredTime = newest.time;
  if (!(blurWidth > 0)) return;

  constexpr Time weightlessAge = 8;  // in widths: the weight there is 1e-14
  const Time oldest = newest.time - weightlessAge * blurWidth;
  T values{};
  Time times = 0, weights = 0;
  for (auto sample = samples.rbegin(); sample != samples.rend() && sample->latestSoFar >= oldest; ++sample) {
    const Time weight = gauss(newest.time - sample->time, blurWidth);
    values += sample->value * weight;
    times += sample->time * weight;
    weights += weight;
  }
  blurredValue = values / weights;
  blurredTime = times / weights;
}

// Instantiated once, in SampleList.cpp, so that tests, which are compiled without optimization, run the fast
// code too: the attitude's thread spends most of its time here.
extern template class SampleList<double>;
extern template class SampleList<irr::core::vector3d<double>>;
