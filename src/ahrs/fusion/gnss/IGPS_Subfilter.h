#pragma once

#include "ahrs/fusion/gnss/GPS_Filter.h"

// One test of whether a fix fits those before it.
class IGPS_Subfilter {
 public:
  virtual ~IGPS_Subfilter() = default;
  // True when the fix passes; it is then remembered. `now` is the time of its arrival, in seconds.
  virtual bool accept(double now, const GPS_Data& fix) = 0;
  // Forgets the fixes.
  virtual void reset() = 0;
  virtual GPS_Filter::QualityRating getGPSQualityRating() const = 0;
};
