/*
 * Smooths fixes with weights that fall with their age. `filter` puts a fix into the window and
 * rebuilds the output from the samples in it, and `popLast` takes it out again for a caller that
 * refuses it. The output starts as a copy of the newest fix, in which only position, altitude,
 * speed and track are replaced.
 */
#include "ahrs/fusion/gnss/GPSLowPassFilter.h"

#include "core/Logger.h"
#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "core/math/Numbers.h"

const GPS_Data& GPSLowPassFilter::filter(const GPS_Data& fix) {
  if (!samples.empty() && fix.timeStamp == samples.back().time) return output;
  if (!samples.empty() && fix.timeStamp < samples.back().time) {
    writeLog("GPS Lowpass filter cleared.\n");
    samples.clear();
  }
  // What a fix lacks is marked -1, which must not be smoothed into those that have it.
  if (fix.altitudeAvailable != output.altitudeAvailable || fix.speedAvailable != output.speedAvailable)
    samples.clear();
  // Without a track of its own, the fix takes the last smoothed one, so that its speed still has a
  // direction to be summed in.
  const double track = fix.groundTrackAvailable || samples.empty() ? fix.groundTrack : output.groundTrack;
  samples.push_back({fix.timeStamp, toSphereVector(fix.longitude, fix.latitude),
                     directionOfTrack(track) * std::max(0.0, fix.groundSpeedKnots), fix.altitudeMetres});
  while (fix.timeStamp - samples.front().time > 3 * sigma * 1000) samples.pop_front();
  output = fix;
  recalculateLowPass();
  return output;
}

const GPS_Data& GPSLowPassFilter::popLast() {
  if (samples.empty()) return output;
  samples.pop_back();
  output.timeStamp = samples.empty() ? 0 : samples.back().time;
  if (!samples.empty()) recalculateLowPass();
  return output;
}

// Needs at least one sample, since it reads the newest and divides by the sum of the weights.
void GPSLowPassFilter::recalculateLowPass() {
  Vector3 position, velocity;
  double altitude = 0, weights = 0;
  for (const FilteredGPSData& sample : samples) {
    const double weight = gauss((samples.back().time - sample.time) / 1000.0, sigma);
    position += sample.position * weight;
    velocity += sample.velocity * weight;
    altitude += sample.altitude * weight;
    weights += weight;
  }
  // Only the direction of this sum matters, so it isn't divided by the weights.
  fromSphereVector(position, output.longitude, output.latitude);
  output.longitude = Angle180(output.longitude);
  output.altitudeMetres = altitude / weights;
  // Opposite velocities cancel: 10 knots north and 10 knots south with equal weights give 0, and
  // the track is then left alone.
  output.groundSpeedKnots = velocity.getLength() / weights;
  if (output.groundSpeedKnots > 0) output.groundTrack = trackOf(velocity);
}
