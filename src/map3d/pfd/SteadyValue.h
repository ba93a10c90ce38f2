#pragma once

#include <optional>

// The mean of a value over a fifth of a second, since a number that changes in every frame can't be read.
class SteadyValue {
 public:
  // Called once a frame. Gives no value without a sample.
  std::optional<double> update(std::optional<double> sample, double nowSeconds);

 private:
  std::optional<double> shown;
  double sum = 0, sinceSeconds = 0;
  int count = 0;
};
