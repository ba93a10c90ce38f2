#pragma once

#include <optional>

#include "weather/SkyCondition.h"

// The weather at the elements of the chart. Main thread only.
class ISkyConditions {
 public:
  virtual ~ISkyConditions() = default;
  // Nothing without a current METAR. This is called in every frame, for each symbol in sight, so it must be
  // quick.
  virtual std::optional<SkyCondition> getSkyCondition(int elementIndex) = 0;
};
