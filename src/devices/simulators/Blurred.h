#pragma once

#include <optional>

#include "core/math/SampleList.h"

// The smoothed value of a list that begins with its first real sample. Times are seconds.
template <class T>
class Blurred {
 public:
  explicit Blurred(double width) : width(width) {}

  void add(const T& value, double time) {
    constexpr double minimumSpacing = 0.001;
    if (list)
      list->addSample(value, time);
    else
      list.emplace(value, time, nullptr, nullptr, minimumSpacing, width);
  }
  std::optional<T> get() const { return list ? std::optional(list->getBlurredValue()) : std::nullopt; }

 private:
  double width;
  std::optional<SampleList<T>> list;
};
