#pragma once

#include <optional>

// The mean of a fifth of a second: a figure that changed in every frame couldn't be read.
class SteadyValue {
 public:
  // Once a frame. Nothing without a sample.
  std::optional<double> update(std::optional<double> sample, double nowSeconds);

 private:
  std::optional<double> shown;
  double sum = 0, sinceSeconds = 0;
  int count = 0;
};
