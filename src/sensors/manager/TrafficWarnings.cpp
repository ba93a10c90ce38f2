#include "sensors/manager/TrafficWarnings.h"

#include <cmath>
#include <iterator>
#include <limits>

#include "core/IMessages.h"
#include "core/ini/IniFile.h"
#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "sensors/data/ExtendedHeading_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/manager/AltitudeSource.h"
#include "sensors/manager/DefaultSensors.h"
#include "sensors/manager/NearestTraffic.h"

namespace {

constexpr double farAway = std::numeric_limits<double>::infinity();

struct Zone {
  const wchar_t* label;
  double radius;  // metres
  IMessages::MESSAGECOLOR level;
};
constexpr Zone zones[] = {{L"<0.5NM", 926, IMessages::MC_RED},
                          {L"<1.0NM", 1852, IMessages::MC_YELLOW},
                          {L"<2.0NM", 3704, IMessages::MC_GREY}};

struct ZoneTraffic {
  int count = 0;
  bool allHavePosition = true, allHaveHeight = true;
  double nearestHeight = farAway;  // metres above this aircraft
};

std::string normalize(const std::string& callSign) { return convertStringToUpper(stripSpaces(callSign)); }

}  // namespace

struct TrafficWarnings::Survey {
  ZoneTraffic traffic[std::size(zones)];
  const TrafficElement* closest = nullptr;
  double closestDistance = farAway;
};

void TrafficWarnings::loadSettingsFromIni(IniFile& config) {
  enabled = convertStringTo<int>(config.get("", "enableTrafficWarnings")) != 0;
  // Stored configurations spell the key so.
  heightBand = std::abs(convertStringTo<int>(config.get("", "trafficWarningAlitude")) * units::metresPerFoot);
}

void TrafficWarnings::setOwnAircraft(const std::string& callSign, int icaoAddress) {
  ownCallSign = normalize(callSign);
  ownAddress = icaoAddress;
}

void TrafficWarnings::update() {
  const auto* data = sensors.getData<Traffic_Data>(ISensorData::TRAFFIC);
  if (!enabled || !data || data->targets.empty()) return;

  const OwnPosition own = sensors.getPosition();
  Survey survey;
  for (const auto& [address, target] : data->targets) add(survey, target, own);
  if (!survey.closest) return;

  std::size_t nearest = 0;
  while (survey.traffic[nearest].count == 0) ++nearest;
  constexpr int shownMilliseconds = 5000;
  messages.setMessage(this, describe(survey, own), zones[nearest].level, shownMilliseconds);
}

bool TrafficWarnings::isOwnAircraft(const TrafficElement& target) const {
  const bool sameAddress = ownAddress > 0 && target.icaoAddress == std::uint32_t(ownAddress);
  return sameAddress || (!ownCallSign.empty() && normalize(target.name) == ownCallSign);
}

bool TrafficWarnings::isInHeightBand(std::optional<double> metresAbove) const {
  return !metresAbove || std::abs(*metresAbove) <= heightBand;
}

bool TrafficWarnings::isWarnedOf(const TrafficElement& target) const {
  return getDistance(target, sensors.getPosition()) < std::rbegin(zones)->radius && !isOwnAircraft(target) &&
         isInHeightBand(altimeter.getHeightAbove(target));
}

void TrafficWarnings::add(Survey& survey, const TrafficElement& target, const OwnPosition& own) const {
  const double distance = getDistance(target, own);
  std::size_t zone = 0;
  while (zone < std::size(zones) && !(distance < zones[zone].radius)) ++zone;
  if (zone == std::size(zones) || isOwnAircraft(target)) return;

  ZoneTraffic& traffic = survey.traffic[zone];
  const std::optional<double> height = altimeter.getHeightAbove(target);
  if (!isInHeightBand(height)) return;
  if (!height) traffic.allHaveHeight = false;
  if (height && std::abs(*height) < std::abs(traffic.nearestHeight)) traffic.nearestHeight = *height;
  traffic.allHavePosition = traffic.allHavePosition && target.position;
  ++traffic.count;
  if (distance >= survey.closestDistance) return;
  survey.closest = &target;
  survey.closestDistance = distance;
}

std::wstring TrafficWarnings::describe(const Survey& survey, const OwnPosition& own) const {
  std::wstring text = L"TRAFFIC WARNING:\n";
  for (std::size_t zone = 0; zone < std::size(zones); ++zone) {
    const ZoneTraffic& traffic = survey.traffic[zone];
    if (traffic.count == 0) continue;
    text += zones[zone].label;
    if (traffic.allHaveHeight) text += L' ' + describeHeight(traffic.nearestHeight) + L' ';
    text += traffic.allHavePosition ? L" ADS-B " : L" Mode-S/C ";
    text += convertToWString(traffic.count) + L"x\n";
  }
  return text + describeClosest(*survey.closest, own);
}

std::wstring TrafficWarnings::describeHeight(double metres) const {
  const double height = units.convert(units::ALTITUDE, metres, units::METRES);
  const int rounded = static_cast<int>(std::round(height / 10)) * 10;
  return (height < 0 ? L"" : L"+") + convertToWString(rounded) + units.getUnitLabel(units::ALTITUDE);
}

std::wstring TrafficWarnings::describeClosest(const TrafficElement& target, const OwnPosition& own) const {
  std::wstring text = L"Closest:";
  const std::string name = stripSpaces(target.name);
  if (!name.empty()) text += L" Callsign: " + convertUtf8ToWString(name);
  std::wstring place;
  const std::optional<double> heading = getHeading();
  if (own && target.position && heading) {
    const double bearing = calcBearing(*own, *target.position);
    const int hour = static_cast<int>(std::round(Angle0to360(bearing - *heading) / 30));
    place = convertToWString(hour == 0 ? 12 : hour) + L" o'clock";
  }
  // The zones' heights may be those of other aircraft.
  if (const std::optional<double> height = altimeter.getHeightAbove(target))
    place += (place.empty() ? L"" : L", ") + describeHeight(*height);
  // Behind the call sign it would make the box so wide that one more digit moves it to another place.
  return place.empty() ? text : text + L"\n(" + place + L")";
}

std::optional<double> TrafficWarnings::getHeading() const {
  const auto* both = sensors.getData<ExtendedHeading_Data>(ISensorData::EXTENDED_HEADING);
  if (both && isPlausibleDirection(both->trueHeading)) return both->trueHeading;
  const auto* one = sensors.getData<Heading_Data>(ISensorData::HEADING);
  if (one) return one->heading;
  return std::nullopt;
}
