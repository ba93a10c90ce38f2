#pragma once

#include <optional>

#include "core/math/ChartPosition.h"

class SideProfile;

// Finds the sample of one profile that is nearest to a position. It searches only when the position has
// changed.
class NearestSample {
 public:
  struct Result {
    int sample;
    double distanceMetres;
  };

  // A sample of a later leg is only chosen when it is nearer than those of the first leg by this handicap.
  explicit NearestSample(double laterLegHandicapMetres = 0) : laterLegHandicap(laterLegHandicapMetres) {}

  const Result& find(const SideProfile& profile, ChartPosition position);

 private:
  double laterLegHandicap;
  ChartPosition searched;
  std::optional<Result> result;
};
