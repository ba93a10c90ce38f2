#pragma once

#include <deque>

#include "ahrs/estimators/parts/AttitudeMath.h"
#include "sensors/data/GPS_Data.h"

// Smooths position, altitude, speed and track over the fixes of the last three `sigma` seconds.
class GPSLowPassFilter {
 public:
  explicit GPSLowPassFilter(double sigma) : sigma(sigma) {}

  // The fix with those values smoothed. One with the newest time changes nothing; an earlier one starts anew.
  const GPS_Data& filter(const GPS_Data& fix);
  // Takes the newest fix back, and gives the values without it; they stay as they are when it was the only
  // one.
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
