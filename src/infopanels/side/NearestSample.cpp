#include "infopanels/side/NearestSample.h"

#include "core/math/Geodesy.h"
#include "procedures/profile/PointCall.h"

const NearestSample::Result& NearestSample::find(const PointCall& profile, ChartPosition position) {
  if (result && position.longitude == searched.longitude && position.latitude == searched.latitude)
    return *result;
  searched = position;
  result.reset();
  for (int sample = 0; sample < int(profile.getCount()); ++sample) {
    const double distance = calcDistance2(position, profile.positions[sample]);
    if (!result || distance < result->distanceMetres) result = {sample, distance};
  }
  return *result;
}
