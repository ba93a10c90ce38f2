/*
 * Fills the traffic record from three rows that arrive one after the other. The latitudes are only
 * remembered; the longitudes then complete the positions and feed the trails, which yield the
 * tracks. An aircraft is known only by its index in the row, which also serves as its address.
 */
#include "devices/simulators/XPlaneTraffic.h"

#include "core/math/Geodesy.h"
#include "sensors/data/Plausible.h"
#include "sensors/data/Traffic_Data.h"

// Makes the record hold as many targets as the row has, and calls `take` for each target with its value.
template <class Take>
static void readRow(const XPlaneRow& row, Traffic_Data& traffic, Take take) {
  // A row of 51, 48, 0 and so on counts 2 targets, and a row without a 0 counts all 8. When the
  // number changes, the old targets are dropped, so that none is left of an aircraft that is gone.
  const auto count = std::uint32_t(std::ranges::find(row, 0.f) - row.begin());
  if (count != traffic.targets.size()) traffic.deleteTraffic();
  for (std::uint32_t i = 0; i < count; ++i) {
    TrafficElement& target = traffic.targets[i];
    target.icaoAddress = i;
    // An implausible value skips only this target's update; the ones after it keep their index.
    if (isPlausibleValue(row[i])) take(target, row[i]);
  }
}

void XPlaneTraffic::readLatitudes(const XPlaneRow& row, Traffic_Data& traffic) {
  readRow(row, traffic,
          [this](TrafficElement& target, float degrees) { latitudes[target.icaoAddress] = degrees; });
}

void XPlaneTraffic::readLongitudes(const XPlaneRow& row, Traffic_Data& traffic, double now) {
  readRow(row, traffic, [&](TrafficElement& target, float degrees) {
    const float latitude = latitudes[target.icaoAddress];
    // Cleared first, so that a target without a usable latitude shows no old position.
    target.position.reset();
    if (latitude == 0 || std::abs(latitude) > 90) return;
    target.position = {Angle0to360(degrees), latitude};
    if (const auto track = trails[target.icaoAddress].follow(*target.position, now))
      target.trackDegrees = float(*track);
  });
}

void XPlaneTraffic::readAltitudes(const XPlaneRow& row, Traffic_Data& traffic) {
  readRow(row, traffic,
          [](TrafficElement& target, float feet) { target.altitudeFeet = int(std::lround(feet)); });
}

std::optional<double> XPlaneTraffic::Trail::follow(ChartPosition position, double now) {
  // A standing target has no bearing, so an unchanged position adds nothing to the mean.
  if (last && (last->longitude != position.longitude || last->latitude != position.latitude)) {
    const double radians = calcBearing(*last, position) / degreesPerRadian;
    direction.add({std::sin(radians), 0, std::cos(radians)}, now);
  }
  last = position;
  const auto mean = direction.get();
  return mean ? std::optional(bearingOfOffset(mean->X, mean->Z)) : std::nullopt;
}
