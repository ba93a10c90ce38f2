/*
 * Turns a GlideState into the finished strings of both glide panels. The table works with sink
 * ratios, metres of height lost per metre flown, while the glide information works with the
 * reciprocal, such as 40 for 1:40. Missing inputs pass through the helpers as empty optionals and
 * come out as "n/A". The caller has to set the averages in the state beforehand, because nothing
 * is remembered between calls.
 */
#include "infopanels/glide/GlideTexts.h"

#include <cmath>

#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "infopanels/glide/GlideState.h"

namespace {

using Value = std::optional<double>;
const std::wstring missing = L"n/A";

std::wstring toWhole(double value) { return std::to_wstring(std::llround(value)); }
std::wstring toTenths(double value) {
  // Rounding -0.04 gives a negative zero, and adding 0.0 makes it a positive one.
  return convertStringToWString(roundToString(std::round(value * 10) / 10 + 0.0, 1));  // never "-0.0"
}

// ---- the glide computer ----

// A smaller sink ratio counts as level flight.
constexpr double leastSinkRatio = 0.001;

// Metres of height lost for each metre flown. Nothing for an aircraft that is too slow.
Value getSinkRatio(Value verticalSpeed, Value groundSpeed) {
  // About 2.6 m/s. The limit also keeps the division below away from zero.
  constexpr double leastGroundSpeed = 5 * units::metresPerSecondPerKnot;
  if (!verticalSpeed || !groundSpeed || *groundSpeed < leastGroundSpeed) return std::nullopt;
  // The sign is turned so that sinking is positive: -1 m/s at 40 m/s gives 0.025.
  return -*verticalSpeed / *groundSpeed;
}

std::wstring describeSinkRatio(Value ratio) {
  // Near level flight the reciprocal would grow without bound, so no ratio is shown.
  if (!ratio || std::abs(*ratio) < leastSinkRatio) return missing;
  // 0.025 becomes "1 : 40"; a climb of the same steepness becomes "-1 : 40".
  return (*ratio < 0 ? L"-1 : " : L"1 : ") + toWhole(std::abs(1 / *ratio));
}

std::wstring describeVerticalSpeed(Value speed, GlideUnits units) {
  if (!speed) return missing;
  // Metres per second in tenths or feet per minute in whole numbers: -1 m/s is about -197 ft/min.
  return units == GlideUnits::KM_METRES ? toTenths(*speed)
                                        : toWhole(*speed / units::metresPerSecondPerFootPerMinute);
}

std::wstring describeSpeed(std::optional<int> knots, GlideUnits units) {
  if (!knots) return missing;
  // Knots become km/h by way of metres: 60 * 1852 / 1000 gives "111".
  return toWhole(units == GlideUnits::KM_METRES ? *knots * units::metresPerNauticalMile / 1000 : *knots);
}

// The height over the airport on arrival, when the aircraft reaches only `share` of the distance that its
// glide ratio promises.
std::wstring describeReach(const GlideState& state, Value sinkRatio, double share, GlideUnits units) {
  constexpr double deepest = -999000;
  // The current speeds are required for every column, so even the best glide figures read "n/A"
  // while one of them is missing.
  const bool isKnown = state.altitudeMetres && state.groundSpeedMetresPerSecond &&
                       state.verticalSpeedMetresPerSecond && state.wayToGo && state.airportElevationMetres &&
                       sinkRatio;
  // Dividing by the share steepens the descent. The limit applies to the result, so a ratio of
  // 0.0006 is missing at 100% but counts at 50%, where it is 0.0012. Level flight and climbs never
  // come down to the airport and are missing too.
  if (!isKnown || *sinkRatio / share < leastSinkRatio) return missing;
  // From 1500 m, with 20000 m to go, a ratio of 0.025 and a share of 0.5, the descent takes 1000
  // m; over an airport at 300 m, 200 m remain. In feet that is cut to 656. A negative result means
  // that the aircraft would arrive below the airport.
  const double metres =
      std::trunc(*state.altitudeMetres - *state.wayToGo * *sinkRatio / share - *state.airportElevationMetres);
  if (metres < deepest) return missing;
  return toWhole(units == GlideUnits::KM_METRES ? metres : std::trunc(metres / units::metresPerFoot));
}

// ---- the glide information ----

const wchar_t* getSign(double value) { return value < 0 ? L"-" : L"+"; }

std::wstring describeGlideAltitude(const GlideState& state, Value ratio, const units::UnitConverter& units) {
  constexpr double leastRatio = 0.0001;
  // The ratio is the distance flown per metre of height, so zero for level flight and negative
  // values for a climb give no altitude.
  if (!state.altitudeMetres || !state.straightDistance || !ratio || *ratio <= leastRatio) return missing;
  const double metres = *state.altitudeMetres - *state.straightDistance / *ratio;
  // The elevation of the airport is not taken off, as this is an altitude above the sea: 1500 m
  // less 20000 / 40 leaves +1000 m. The number is made unsigned because getSign has already put a
  // sign in front, a plus included.
  return getSign(metres) + toWhole(std::abs(units.convert(units::ALTITUDE, metres, units::METRES)));
}

std::wstring describeAverageVerticalSpeed(Value speed, const units::UnitConverter& units) {
  if (!speed) return missing;
  const double size = std::abs(units.convert(units::VERTICAL_SPEED, *speed, units::METRES_PER_SECOND));
  const bool isMetric = units.getUnit(units::VERTICAL_SPEED) == units::METRES_PER_SECOND;
  return getSign(*speed) + (isMetric ? toTenths(size) : toWhole(size));
}

}  // namespace

// GliderPanel::drawRow derives the layout from the number of cells, so a row must have one, two or
// four, and a single cell marks the heading.
std::vector<std::vector<std::wstring>> createGlideTable(const GlideState& state, GlideUnits units) {
  const Value current = getSinkRatio(state.verticalSpeedMetresPerSecond, state.groundSpeedMetresPerSecond);
  const Value average =
      getSinkRatio(state.averageVerticalSpeedMetresPerSecond, state.averageGroundSpeedMetresPerSecond);
  // Turned into a sink ratio to match the other two columns: 40 becomes 0.025.
  const Value best = state.bestGlideRatio ? Value(1 / *state.bestGlideRatio) : std::nullopt;
  std::vector<std::vector<std::wstring>> table{
      {L"VSpeed: " + describeVerticalSpeed(state.verticalSpeedMetresPerSecond, units),
       L"Av. VSpeed: " + describeVerticalSpeed(state.averageVerticalSpeedMetresPerSecond, units)},
      {L"current GR: " + describeSinkRatio(current), L"average GR: " + describeSinkRatio(average)},
      {L"MinSinkSpeed: " + describeSpeed(state.minimumSinkKnots, units),
       L"BestGlideSpeed: " + describeSpeed(state.bestGlideKnots, units)},
      {L"Altitude above destination " + state.destination +
       (units == GlideUnits::KM_METRES ? L" [m]" : L" [ft]")},
      {L"Factor:", L"current:", L"average:", L"best glide:"}};
  for (const int percent : {100, 75, 50, 25}) {
    // The reference holds only until the next row is added, so each row is filled completely
    // before that.
    std::vector<std::wstring>& row = table.emplace_back(1, std::to_wstring(percent) + L"%");
    for (const Value& ratio : {current, average, best})
      row.push_back(describeReach(state, ratio, percent / 100.0, units));
  }
  return table;
}

GlideInfoTexts createGlideInfoTexts(const GlideState& state, int pilotRatio,
                                    const units::UnitConverter& units) {
  constexpr double leastVerticalSpeed = 0.0001;
  Value chosen, measured;
  // The aircraft's ratio is rounded before use, so the altitude fits the ratio on display: 37.6 is
  // shown and computed as 38. The pilot's choice goes first, and without either one both texts are
  // missing.
  if (pilotRatio != 0 || state.bestGlideRatio)
    chosen = pilotRatio != 0 ? pilotRatio : std::round(*state.bestGlideRatio);
  std::wstring measuredText = missing;
  if (state.averageGroundSpeedMetresPerSecond && state.averageVerticalSpeedMetresPerSecond) {
    // Level flight is recorded as 0 instead of dividing by almost nothing. It shows as "-", and
    // describeGlideAltitude then gives no altitude.
    const bool isLevel = std::abs(*state.averageVerticalSpeedMetresPerSecond) < leastVerticalSpeed;
    measured =
        isLevel ? 0 : -*state.averageGroundSpeedMetresPerSecond / *state.averageVerticalSpeedMetresPerSecond;
    // 30 m/s forward with 0.75 m/s of sink gives "+1:40". A climb gives a minus and, again, no
    // altitude.
    measuredText = *measured == 0 ? L"-" : getSign(*measured) + (L"1:" + toWhole(std::abs(*measured)));
  }
  // Designated initialisers must follow the order in which GlideInfoTexts declares its fields.
  return {
      .chosenRatio = chosen ? L"1:" + toWhole(*chosen) : missing,
      .altitudeAtChosen = describeGlideAltitude(state, chosen, units),
      .measuredRatio = measuredText,
      .altitudeAtMeasured = describeGlideAltitude(state, measured, units),
      .averageVerticalSpeed = describeAverageVerticalSpeed(state.averageVerticalSpeedMetresPerSecond, units)};
}
