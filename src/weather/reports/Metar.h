#pragma once

#include <optional>

#include "weather/SkyCondition.h"
#include "weather/reports/Observation.h"
#include "weather/reports/Report.h"

// A station's observation, decoded once.
class Metar : public Report {
 public:
  explicit Metar(Report report);

  const Observation& getObservation() const { return observation; }
  // The sky at a station of that longitude, which tells day from night. Nothing when the report doesn't
  // mention the sky.
  std::optional<SkyCondition> getSkyCondition(double longitude) const;

 private:
  Observation observation;
  std::optional<SkyCondition> sky;
};
