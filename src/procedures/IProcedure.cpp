/*
 * Takes one leg from its location and settings through a laid-out path to guidance.
 * calculateCourseList has the derived class lay out the path and clears what was known about the
 * old one. After that, each updateGuidance compares the aircraft with the path, moves the flown
 * entry on and notes whether the leg is finished. Dragging the leg or setting its altitude leaves
 * the path alone and only marks it as due for renewal.
 */
#include "procedures/IProcedure.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "chart/IChart.h"
#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/IProcedureFactory.h"
#include "procedures/ProcedureRecord.h"
#include "procedures/geometry/CourseLists.h"
#include "procedures/geometry/Measures.h"

// The constructor from a record and writeToRecord both go through these tables, so an entry added
// here is saved and restored alike. Plans saved earlier hold the present keys, which a rename
// would miss.
static constexpr std::pair<const char*, double ProcedureSettings::*> storedNumbers[] = {
    {"targetTurnRate", &ProcedureSettings::targetTurnRate},
    {"targetGroundSpeed", &ProcedureSettings::targetGroundSpeedKnots},
    {"positionTolerance", &ProcedureSettings::positionToleranceMetres},
    {"altitudeTolerance", &ProcedureSettings::altitudeToleranceMetres},
    {"speedTolerance", &ProcedureSettings::speedToleranceKnots}};
static constexpr std::pair<const char*, bool ProcedureSettings::*> storedFlags[] = {
    {"checkAltitude", &ProcedureSettings::checkAltitude},
    {"checkCourse", &ProcedureSettings::checkCourse},
    {"checkGroundSpeed", &ProcedureSettings::checkGroundSpeed}};

IProcedure::IProcedure(const ProcedureLocation& location, const IProcedureFactory* factory)
    : location(location) {
  if (factory) factory->writeGeneralValues(settings);
}

IProcedure::IProcedure(IChart* chart, const ProcedureRecord& record)
    : location(ProcedureLocation::read(chart, record)) {
  for (const auto& [key, number] : storedNumbers) settings.*number = record.getNumber(key);
  for (const auto& [key, flag] : storedFlags) settings.*flag = record.getFlag(key);
  // writeToRecord stores "auto" for a leg without an altitude of its own, so the text is tested
  // before it is read as a number.
  if (record.getText("targetAltitude") != "auto") locationAltitude = record.getNumber("targetAltitude");
}

void IProcedure::writeToRecord(ProcedureRecord& record) const {
  record.setText("name", getKindName(getType()));
  location.write(record);
  for (const auto& [key, number] : storedNumbers) record.setNumber(key, settings.*number);
  for (const auto& [key, flag] : storedFlags) record.setFlag(key, settings.*flag);
  if (locationAltitude)
    record.setNumber("targetAltitude", *locationAltitude);
  else
    record.setText("targetAltitude", "auto");
}

const char* IProcedure::getKindName(Type type) {
  // Indexed by Type, so the order must follow the enum's values: HOLDING is 2 and yields
  // "Holding".
  constexpr const char* names[] = {"Unspecified", "Direct", "Holding", "Approach", "Intercept Airway/Radial"};
  return names[type];
}

std::optional<int> IProcedure::getLocationChartIndex() const {
  return location.type == CHART_ELEMENT ? std::optional(location.chartIndex) : std::nullopt;
}

const IChartElement* IProcedure::getLocationElement(IChart* chart) const {
  return chart && location.type == CHART_ELEMENT ? chart->getChartElement(location.chartIndex) : nullptr;
}

void IProcedure::dragTo(const ChartPosition& position) {
  if (isDraggable()) location = ProcedureLocation::at(position);
  renewPath();
}

void IProcedure::dragTo(IChart* chart, int index) {
  const ProcedureLocation element = ProcedureLocation::of(chart, index);
  if (isDraggable() && element.isKnown) location = element;
  renewPath();
}

void IProcedure::followElement(IChart* chart) {
  const ProcedureLocation now = ProcedureLocation::of(chart, location.chartIndex);
  if (location.type != CHART_ELEMENT || !now.isKnown) return;
  // Must come before the assignment, which overwrites the old place. An element that was only
  // renamed leaves the path as it is.
  if (calcDistance(now.position, location.position) > 0) renewPath();
  location = now;
}

void IProcedure::setLocationAltitude(std::optional<double> metres) {
  locationAltitude = metres;
  renewPath();
}

// False for NaN, too.
static bool canBeFlownTo(const CourseElement& point) {
  constexpr double edgeOfSpaceMetres = 100e3;
  // Comparisons with NaN are false. A sum with an infinite or NaN part isn't finite, so one test
  // covers longitude and direction.
  return std::abs(point.position.latitude) <= 90 && std::abs(point.altitudeMetres) < edgeOfSpaceMetres &&
         std::isfinite(point.position.longitude + point.direction);
}

CourseList IProcedure::tryCourseList(CourseElement start) const {
  if (!location.isKnown) return {};
  start.direction = Angle0to360(start.direction);
  CourseList path = layOut(start);
  if (!std::ranges::all_of(path, canBeFlownTo)) path.clear();  // a setting holds a wild number
  return path;
}

void IProcedure::calculateCourseList(ChartPosition start, double altitude, double heading) {
  courseList = tryCourseList({start, altitude, heading});
  isRenewalDue = false;
  flownEntry = {};
  OnLaidOut();
  // The old guidance holds an index into the old list, so it is dropped, and a pending switch with
  // it.
  updateGuidance(std::nullopt);
}

void IProcedure::setLevel(double altitude) {
  for (CourseElement& point : courseList) point.altitudeMetres = altitude;
}

std::optional<double> IProcedure::getLevel() const {
  return isLevel() && !courseList.empty() ? std::optional(courseList.front().altitudeMetres) : std::nullopt;
}

bool IProcedure::isEstablished() const {
  if (!keepsPath() || !guidance) return false;
  // A pattern's departure is highlighted as well, but comes after the way onto it.
  const auto first = courseList.begin();
  // With points 0 to 3 highlighted, a nearest piece that ends at 3 is still on the way in, and one
  // that ends at 4 isn't.
  return !std::ranges::all_of(first, first + guidance->closest.pieceEnd + 1, &CourseElement::highlight);
}

double IProcedure::calcTotalLength() const { return calcLength(courseList) / metresPerNauticalMile; }

std::optional<ChartPosition> IProcedure::getStartPosition() const {
  return courseList.empty() ? std::nullopt : std::optional(courseList.front().position);
}

std::optional<ChartPosition> IProcedure::getFinalPosition() const {
  return courseList.empty() ? std::nullopt : std::optional(courseList.back().position);
}

void IProcedure::updateGuidance(const std::optional<FlightState>& state) {
  // The jump is handled first, so that the search below covers the whole path again. The entry
  // moves on only afterwards, because guidance supplies the nearest place.
  if (state && flownEntry.restartAfterJump(state->position)) OnJump();
  guidance =
      state ? calcGuidance(courseList, settings, *state, flownEntry.getFirstPointAhead(), getType() == DIRECT)
            : std::nullopt;
  if (guidance) flownEntry.follow(courseList, guidance->closest, *state);
  // Set anew at each update, so an arrival that nobody has asked about lapses when the next update
  // doesn't confirm it.
  switchPending = guidance && isFinished(*state, guidance->closest);
}

bool IProcedure::isFinished(const FlightState& state, const ClosestPoint& closest) {
  // There is guidance whenever updateGuidance calls this, so the list isn't empty and the index
  // can't wrap around.
  return hasArrivedAt(courseList, courseList.size() - 1, closest, state);
}

std::optional<double> IProcedure::getBearing() const {
  return guidance ? std::optional(guidance->bearingDegrees) : std::nullopt;
}

std::optional<double> IProcedure::getLength() const {
  return guidance ? std::optional(guidance->lengthNM) : std::nullopt;
}

bool IProcedure::shallSwitchToNextLeg() { return std::exchange(switchPending, false); }
