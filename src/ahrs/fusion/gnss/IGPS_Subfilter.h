#pragma once

#include "ahrs/fusion/gnss/GPS_Filter.h"

// One test of whether a fix fits those before it.
class IGPS_Subfilter {
 public:
  virtual ~IGPS_Subfilter() = default;
  // A fix that passes is remembered. The time is that of its arrival, in seconds.
  virtual bool accept(double now, const GPS_Data& fix) = 0;
  // Forgets the fixes.
  virtual void reset() = 0;
  virtual GPS_Filter::QualityRating getGPSQualityRating() const = 0;
};
