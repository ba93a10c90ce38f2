#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "sensors/data/GPS_Data.h"

class IGPS_Subfilter;

// Keeps out fixes that no aircraft could have flown to. The subfilters judge them. When these have let
// nothing pass for some seconds, they are taken to be wrong themselves, and start anew.
class GPS_Filter {
 public:
  enum FilterResult {
    ACCEPTED,   // the fix is the current one now
    DUPLICATE,  // the fix has the time of the current one
    REJECTED,
  };
  // From the worst to the best.
  enum QualityRating { BAD, MODERATE, GOOD };

  GPS_Filter();
  ~GPS_Filter();

  void addSubFilter(std::unique_ptr<IGPS_Subfilter> subfilter);
  // `now` is the time of the fix's arrival, in seconds.
  FilterResult filter(const GPS_Data& fix, double now);
  // The last fix that passed.
  const std::optional<GPS_Data>& getCurrentData() const { return current; }
  QualityRating getGPSQualityRating() const;
  void reset();

 private:
  void resetSubfilters();

  std::vector<std::unique_ptr<IGPS_Subfilter>> subfilters;
  std::optional<GPS_Data> current;
  std::optional<double> lastAcceptance;
  std::optional<std::uint32_t> lastRejectedStamp;
};
