#pragma once

#include <optional>

#include "weather/SkyCondition.h"

// The weather at the elements of the chart. Main thread only.
class ISkyConditions {
 public:
  virtual ~ISkyConditions() = default;
  // None without a current METAR. It is asked in every frame, for each symbol in sight.
  virtual std::optional<SkyCondition> getSkyCondition(int elementIndex) = 0;
};
