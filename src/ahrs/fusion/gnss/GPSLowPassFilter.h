#pragma once

#include <deque>

#include "ahrs/estimators/parts/AttitudeMath.h"
#include "sensors/data/GPS_Data.h"

// Smooths position, altitude, speed and track over the fixes of the last three `sigma` seconds.
class GPSLowPassFilter {
 public:
  explicit GPSLowPassFilter(double sigma) : sigma(sigma) {}

  // Returns the fix with those values smoothed. A fix with the same time as the newest one changes nothing;
  // one with an earlier time starts the filter anew.
  const GPS_Data& filter(const GPS_Data& fix);
  // Takes the newest fix back, and returns the values without it. When it was the only one, the values stay
  // as they are.
  const GPS_Data& popLast();

 private:
  // Directions are smoothed as vectors: they have no seam at north or at the date line.
  struct FilteredGPSData {
    std::uint32_t time;
    Vector3 position, velocity;
    double altitude;
  };

  void recalculateLowPass();

  double sigma;
  std::deque<FilteredGPSData> samples;  // oldest first
  GPS_Data output;
};
