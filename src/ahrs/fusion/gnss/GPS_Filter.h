#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "sensors/data/GPS_Data.h"

class IGPS_Subfilter;

// Keeps fixes out that no aircraft could have flown to. Its subfilters judge; when they have let nothing pass
// for some seconds, it is they who are wrong, and they start anew.
class GPS_Filter {
 public:
  enum FilterResult {
    ACCEPTED,   // it is the current fix now
    DUPLICATE,  // it has the time of the current fix
    REJECTED,
  };
  // From the worst to the best.
  enum QualityRating { BAD, MODERATE, GOOD };

  GPS_Filter();
  ~GPS_Filter();

  void addSubFilter(std::unique_ptr<IGPS_Subfilter> subfilter);
  // The time is that of its arrival, in seconds.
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
