#pragma once

#include <optional>

#include "core/math/ChartPosition.h"

class PointCall;

// Finds the sample of one profile that is nearest to a position, and searches only when that has changed.
class NearestSample {
 public:
  struct Result {
    int sample;
    double distanceMetres;
  };

  const Result& find(const PointCall& profile, ChartPosition position);

 private:
  ChartPosition searched;
  std::optional<Result> result;
};
