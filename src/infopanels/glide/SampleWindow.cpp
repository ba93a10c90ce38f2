/*
 * Averages a quantity over a sliding span of time, with the caller supplying the clock.
 */
#include "infopanels/glide/SampleWindow.h"

// Old samples go first. If none is left the new value is taken in any case, so both averages find
// at least one sample.
void SampleWindow::add(double value, double now) {
  while (!samples.empty() && now - samples.front().time > span) samples.pop_front();
  if (samples.empty() || now - samples.back().time >= spacing) samples.push_back({value, now});
}

std::optional<double> SampleWindow::updateMean(std::optional<double> value, double now) {
  if (!value) return std::nullopt;
  add(*value, now);
  double sum = 0;
  for (const Sample& sample : samples) sum += sample.value;
  return sum / double(samples.size());
}

std::optional<double> SampleWindow::updateTimeAverage(std::optional<double> value, double now) {
  if (!value) return std::nullopt;
  add(*value, now);
  double integral = 0;
  // An imagined sample at the start of the span carries the oldest value back. With a span of 10
  // and values 2 at time 6 and 4 at time 8, the parts up to time 10 are 12, 6 and 8, which gives
  // 2.6.
  Sample last{samples.front().value, now - span};
  for (const Sample& sample : samples) {
    integral += (last.value + sample.value) / 2 * (sample.time - last.time);
    last = sample;
  }
  return (integral + last.value * (now - last.time)) / span;
}
