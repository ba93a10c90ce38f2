/*
 * Tells fixes from a searching receiver's output, compares their places, and moves their times on.
 */
#include "ahrs/fusion/gnss/Fixes.h"

bool isFix(const GPS_Data& fix) { return fix.positionAvailable && (fix.fixQuality != 0 || fix.status != 0); }

bool isSamePlace(const GPS_Data& a, const GPS_Data& b) {
  // Only an exact repeat counts; the smallest change in one value makes it another place.
  return a.longitude == b.longitude && a.latitude == b.latitude && a.altitudeMetres == b.altitudeMetres;
}

void extrapolateTime(GPS_Data& out, const GPS_Data& in, std::uint32_t milliseconds) {
  out.timeStamp = in.timeStamp + milliseconds;
  if (in.hours < 0) return;  // the time of day isn't known
  // 200 ms after 23:59:59.900 the sum is 86400100 ms, which the remainders turn into 00:00:00.100.
  const std::int64_t ofDay =
      ((in.hours * std::int64_t(60) + in.minutes) * 60 + in.seconds) * 1000 + in.milliseconds + milliseconds;
  out.milliseconds = ofDay % 1000;
  out.seconds = ofDay / 1000 % 60;
  out.minutes = ofDay / 60000 % 60;
  out.hours = ofDay / 3600000 % 24;
}
