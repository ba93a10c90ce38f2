#include "devices/gdl90/GDL90Traffic.h"

#include <cmath>

#include "core/math/Angles.h"
#include "core/units/UnitConverter.h"
#include "devices/DeviceRecords.h"
#include "devices/gdl90/GDL90MessageStore.h"
#include "protocols/gdl90/StandardMessages.h"
#include "sensors/data/Traffic_Data.h"

static std::optional<std::int32_t> toWhole(const std::optional<double>& value, double unit) {
  return value ? std::optional(std::int32_t(std::lround(*value / unit))) : std::nullopt;
}

static TrafficElement createTarget(const TrafficGDL90Message& report) {
  TrafficElement target;
  target.icaoAddress = report.address;
  if (report.pos) target.position = {Angle0to360(report.pos->longitude), wrapLatitude(report.pos->latitude)};
  target.altitudeFeet = toWhole(report.pressureAltitudeMetres, units::metresPerFoot);
  target.groundSpeedKnots = toWhole(report.groundSpeedKnots, 1);
  target.climbFeetPerMinute =
      toWhole(report.verticalSpeedMetresPerSecond, units::metresPerSecondPerFootPerMinute);
  // Accuracies that the standard leaves free tell how near a target without position is.
  constexpr int firstNearness = 13, firstCapabilityIndex = 8;
  if (report.navigationAccuracyCategoryPosition >= firstNearness)
    target.capabilityIndex = report.navigationAccuracyCategoryPosition - firstNearness + firstCapabilityIndex;
  // Without a kind, a track of 0 is none: it would be drawn as a flight to the north.
  if (report.trackKind != report.NO_TRACK || report.trackDegrees != 0)
    target.trackDegrees = float(report.trackDegrees);
  target.name = report.callSign;
  return target;
}

// An empty sky is news too: the record lasts as long as the link does.
static Traffic_Data& changeTraffic(DeviceRecords& records) {
  return records.change<Traffic_Data>(ISensorData::TRAFFIC, DeviceRecords::never);
}

void GDL90Traffic::add(const TrafficGDL90Message& report) {
  const std::uint32_t key = std::uint32_t(report.addressType) << 24 | report.address;
  TrafficElement& target = changeTraffic(records).targets[key] = createTarget(report);
  target.lastReportSeconds = records.getTime();
}

bool GDL90Traffic::removeLostTargets() {
  const double maximumAge = GDL90MessageStore::getMaximumAge(GDL90MessageType::TRAFFIC);
  auto* traffic = static_cast<Traffic_Data*>(records.get(ISensorData::TRAFFIC));
  const auto isLost = [&](const Traffic_Data::Target& target) {
    return records.getTime() - target.second.lastReportSeconds > maximumAge;
  };
  const bool hasLost = traffic && std::erase_if(traffic->targets, isLost) > 0;
  if (hasLost) changeTraffic(records);  // so that the record counts as updated
  return hasLost;
}
