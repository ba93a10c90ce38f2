/*
 * Scans the samples once for a new position and keeps the answer, so an object must serve a single
 * profile.
 */
#include "infopanels/side/NearestSample.h"

#include <limits>

#include "core/math/Geodesy.h"
#include "procedures/profile/SideProfile.h"

const NearestSample::Result& NearestSample::find(const SideProfile& profile, ChartPosition position) {
  if (result && position.longitude == searched.longitude && position.latitude == searched.latitude)
    return *result;
  searched = position;
  double least = std::numeric_limits<double>::infinity();
  for (int sample = 0; sample < int(profile.getCount()); ++sample) {
    const double distance = calcDistance(position, profile.positions[sample]);
    // With a handicap of 2000, a later leg 500 m away counts as 2500 and loses to a first leg at
    // 2400 m.
    const double counted = distance + (sample < profile.firstLegSamples ? 0 : laterLegHandicap);
    if (sample > 0 && counted >= least) continue;
    least = counted;
    result = {sample, distance};
  }
  return *result;
}
