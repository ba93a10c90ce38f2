/*
 * Runs the flight plan frame by frame: Update reads the sensors, makes up for a postponed layout,
 * adapts the level, guides along the current leg and goes on to the next. After a change
 * calculateCourseList lays out the remaining legs, and then the profile, the cautions and the
 * listener follow. Without a position or an altitude it sets isLayoutPending, which later updates
 * look at. Saved plans take a path of their own: legs to an element are looked up before it
 * changes and written back afterwards.
 */
#include "procedures/ProcedureManager.h"

#include <algorithm>
#include <utility>

#include "chart/IChartProvider.h"
#include "chart/elements/WaypointElement.h"
#include "core/IMessages.h"
#include "core/language/LanguageManager.h"
#include "core/math/Geodesy.h"
#include "procedures/IProcedureListener.h"
#include "procedures/geometry/Measures.h"
#include "procedures/kinds/DirectProcedure.h"
#include "procedures/manager/Chaining.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "terrain/OwnTaxiing.h"

static const PhraseTable defaultPhrases{
    {L"ProcedureManager::LEGS_LOST", L"Flight plan incomplete:\n%s of its legs could not be loaded."},
    {L"ProcedureManager::PLANS_NOT_CHANGED",
     L"Your saved flight plans could not be changed.\nCheck where they lead before you fly them."},
};

ProcedureManager::ProcedureManager(const Surroundings& surroundings, const std::string& savedPlansPath)
    : surroundings(surroundings),
      savedPlans(savedPlansPath),
      warnings(surroundings.messages),
      cautions(surroundings.messages),
      profile(surroundings.chart, surroundings.driver) {}

ProcedureManager::~ProcedureManager() = default;

void ProcedureManager::addProcedureFactory(std::unique_ptr<IProcedureFactory> factory) {
  factories.push_back(std::move(factory));
}

IProcedureFactory* ProcedureManager::findProcedureFactory(IProcedure::Type type) const {
  // The projection is applied through the unique_ptr, which std::invoke dereferences. If two
  // factories had the same type, the one registered first would be found.
  const auto found = std::ranges::find(factories, type, &IProcedureFactory::getType);
  return found == factories.end() ? nullptr : found->get();
}

bool ProcedureManager::areProceduresPossible(const IChartElement* element) const {
  if (const auto* waypoint = elementAs<WaypointElement>(element); waypoint && !waypoint->isPublic)
    return false;
  return std::ranges::any_of(factories,
                             [&](const auto& kind) { return kind->areProceduresPossible(element); });
}

FlightPlan::Leg ProcedureManager::createDirectTo(int chartIndex) const {
  return std::make_unique<DirectProcedure>(surroundings.chart.getChart(), chartIndex,
                                           findProcedureFactory(IProcedure::DIRECT));
}

FlightPlan::Leg ProcedureManager::createDirectTo(ChartPosition position) const {
  return std::make_unique<DirectProcedure>(position, findProcedureFactory(IProcedure::DIRECT));
}

std::optional<FlightState> ProcedureManager::readFlightState() const {
  const SensorManager& sensors = surroundings.sensors;
  const std::optional<ChartPosition> position = sensors.getPosition();
  const auto* altitude = sensors.getData<Altitude_Data>(ISensorData::ALTITUDE);
  const auto* speed = sensors.getData<GroundSpeed_Data>(ISensorData::GROUND_SPEED);
  // A missing speed is tolerated and stays empty in the state. Without a position or an altitude
  // there is no state, and callers skip what depends on it.
  if (!position || !altitude) return std::nullopt;
  return FlightState{*position, altitude->altitudeMetres,
                     speed ? std::optional(speed->groundSpeedKnots) : std::nullopt,
                     sensors.getHeadingOrTrack()};
}

// Both limits must hold: less than 500 feet (152.4 metres) above the threshold and less than 2
// nautical miles (3704 metres) from it. Over a threshold at 100 metres, 250 metres are low and 253
// are not. An altitude below the threshold counts as low too.
static bool isLowOver(const CourseElement& threshold, const FlightState& state) {
  constexpr double highEnough = 500 * metresPerFoot, farEnough = 2 * metresPerNauticalMile;
  return state.altitudeMetres - threshold.altitudeMetres < highEnough &&
         calcDistance(state.position, threshold.position) < farEnough;
}

void ProcedureManager::watchRunway(const IProcedure& flown, const FlightState& state) {
  IProcedure& leg = *getCurrentProcedure();
  // Without a switch in this frame the leg's own runwayBelow is tested again. Just after a switch
  // `flown` is another leg, and the runway at its end is taken instead.
  const std::optional<CourseElement> runway = &leg == &flown ? leg.runwayBelow : flown.getRunwayAtEnd();
  if (!runway) return;
  if (isLowOver(*runway, state)) {
    leg.runwayBelow = runway;
  } else if (leg.runwayBelow) {
    // The aircraft was low over the runway and has now left it, by height or by distance. The leg
    // is made current anew, so that its path can start from where the aircraft is now.
    setCurrentProcedure(*getCurrentIndex());
    calculateCourseList();
  }
}

void ProcedureManager::Update(double now) {
  const std::optional<FlightState> state = readFlightState();
  const bool isTaxiing = isOwnAircraftTaxiing(surroundings.sensors, surroundings.chart.getTerrainManager());
  // Uses the default arguments, so the listener is told and a new profile is requested, whatever
  // the postponed call asked for.
  if (isLayoutPending && state) calculateCourseList();
  // Comes before the guidance, which then works with the level of this frame.
  if (state) followAltitude(*state, isTaxiing, now);
  if (getProcedures().empty()) return;
  IProcedure& leg = *getCurrentProcedure();
  leg.updateGuidance(state);
  if (state) warnings.update(surroundings.chart.getChart(), leg, *state, isTaxiing);
  if (state) corridor.update(leg, *state);
  // The last leg stays current even when it asks for a switch, because there is nothing to go on
  // to.
  if (leg.shallSwitchToNextLeg() && getRemainingProcedures().size() > 1) {
    // Must be read before nextProcedure, after which getCurrentProcedure returns another leg.
    const std::optional<double> level = leg.getLevel();
    nextProcedure();
    calculateCourseList();
    // Not where an autopilot with another altimeter has settled, or each leg would lead it farther away.
    if (level && getCurrentProcedure()->getLevel()) setLevel(*level);
  }
  // After a switch `leg` still refers to the one flown until then. By that watchRunway tells the
  // two cases apart.
  if (state) watchRunway(leg, *state);
}

void ProcedureManager::followAltitude(const FlightState& state, bool isTaxiing, double now) {
  // The flag is cleared as it is read, so one call of expectAutopilot doesn't count for later
  // frames.
  const bool mayBeSteering = std::exchange(isSteering, false) && !getProcedures().empty();
  // Low over a runway it may go around without ever having taxied.
  const std::optional<CourseElement> runway = getCurrentProcedure()->getRunwayAtEnd();
  cruiseAltitude.watchGround(state.altitudeMetres, isTaxiing || (runway && isLowOver(*runway, state)));
  const std::optional<double> planned = getCurrentProcedure()->getLevel();
  const double altitude = cruiseAltitude.follow(planned, state.altitudeMetres, mayBeSteering, now);
  // An unchanged altitude must not get to setLevel, which would pass it on along the plan and
  // update the profile in each frame.
  if (planned && altitude != *planned) setLevel(altitude);
}

void ProcedureManager::setLevel(double altitude) {
  getCurrentProcedure()->setLevel(altitude);
  // The following legs have to know the new altitude before the profile reads them. Since the
  // track over ground stays, the profile is updated and not requested again.
  passOnAltitude(getRemainingProcedures());
  profile.updateAltitudes(getRemainingProcedures());
}

bool ProcedureManager::calculateCourseList(bool announce, bool keepAirspaces) {
  if (getProcedures().empty()) return false;
  const std::optional<FlightState> state = readFlightState();
  // Set and cleared here alone: a call with a state ends the waiting, one without a state starts
  // it.
  isLayoutPending = !state;
  if (state) layOutLegs(getRemainingProcedures(), getStart(*state));
  // Done before the views are told, so that they find guidance that fits the new path.
  getCurrentProcedure()->updateGuidance(state);
  if (announce) announceCourseLists(keepAirspaces);
  return state.has_value();
}

void ProcedureManager::announceCourseLists(bool keepAirspaces) {
  profile.request(getRemainingProcedures(), keepAirspaces);
  cautions.show(getRemainingProcedures());
  surroundings.listener.OnProcedureMeshDelete();
  surroundings.listener.OnProcedureChanged();
}

void ProcedureManager::OnLegsChanged() {
  // The profile and the cautions belong to the old legs, so both go before the listener hears of
  // the change. Paths aren't laid out here; that is left to calculateCourseList.
  profile.clear();
  cautions.remove();
  surroundings.listener.OnProcedureChanged();
}

void ProcedureManager::insertShortest(Leg leg) {
  std::span<const Leg> following = getRemainingProcedures();
  const std::optional<FlightState> state = readFlightState();
  // Without a state there is no starting point to measure from. A null second argument puts the
  // leg at the end.
  if (!state) return addProcedureBeforeOther(std::move(leg), nullptr);
  CourseElement start = getStart(*state);
  if (getCurrentProcedure()->isEstablished()) {
    // An established leg must be flown to its end, so the search begins there and leaves that leg
    // out. With A established and B and C to follow, the new leg can go before B, before C or to
    // the end, but not before A.
    start = getCurrentProcedure()->getCourseList().back();
    following = following.subspan(1);
  }
  const std::size_t place = findShortestPlace(*leg, following, start);
  // The place counts within `following`. With B and C in it, 1 means before C, and 2 equals the
  // size and means the end.
  addProcedureBeforeOther(std::move(leg), place < following.size() ? following[place].get() : nullptr);
}

void ProcedureManager::removeProceduresWithShortCourseLists(double minimumNauticalMiles, bool recalculate) {
  // Collected first, because deleting changes the list that the loop walks through. The lengths
  // are thus compared as they were before the first removal. A leg of exactly the minimum length
  // stays.
  std::vector<const IProcedure*> tooShort;
  for (const Leg& leg : getProcedures())
    if (leg.get() != getCurrentProcedure() && !leg->getCourseList().empty() &&
        leg->calcTotalLength() < minimumNauticalMiles)
      tooShort.push_back(leg.get());
  for (const IProcedure* leg : tooShort) deleteProcedure(leg);
  if (recalculate && !tooShort.empty()) calculateCourseList();
}

void ProcedureManager::retrieveFlightPlan(const std::string& name) {
  constexpr int untilTapped = -1;
  SavedFlightPlans::Plan plan = savedPlans.retrieve(name, factories, surroundings.chart.getChart());
  replaceAll(std::move(plan.legs));
  calculateCourseList();
  // Both messages about saved plans are filed under the address of savedPlans. A warning left from
  // an earlier plan therefore goes even if this plan has loaded in full.
  surroundings.messages.removeMessage(&savedPlans);
  if (plan.lostLegs == 0) return;
  surroundings.messages.setMessage(
      &savedPlans,
      getPhrase(L"ProcedureManager::LEGS_LOST", defaultPhrases, {std::to_wstring(plan.lostLegs)}),
      IMessages::MC_RED, untilTapped);
}

std::function<void()> ProcedureManager::prepareElementChange(int index) {
  // The capture runs now and the body later. Saved legs are matched to the element by its
  // position, so after a move they might no longer be found. The function holds `this` and must
  // not be called once the manager is gone.
  return [this, index, savedLegs = findSavedLegsTo(index)] {
    followElement(index);
    for (const SavedFlightPlans::SavedLeg& saved : *savedLegs)
      saved.leg->followElement(surroundings.chart.getChart());
    replace(savedLegs);
  };
}

std::function<void()> ProcedureManager::prepareElementRemoval(int index) {
  // Also looked up while the element is still there. The body changes saved plans and leaves the
  // plan being flown alone.
  return [this, savedLegs = findSavedLegsTo(index)] {
    for (const SavedFlightPlans::SavedLeg& saved : *savedLegs) saved.leg->leaveElement();
    replace(savedLegs);
  };
}

ProcedureManager::SavedLegs ProcedureManager::findSavedLegsTo(int index) {
  std::vector<SavedFlightPlans::SavedLeg> legs;
  // Without a chart the list stays empty, and replace then does nothing.
  if (IChart* chart = surroundings.chart.getChart()) legs = savedPlans.findLegsTo(index, factories, *chart);
  // Shared, because a std::function has to be copyable and its copies can then hold the same list.
  return std::make_shared<const std::vector<SavedFlightPlans::SavedLeg>>(std::move(legs));
}

void ProcedureManager::followElement(int index) {
  bool isInPlan = false;
  for (const Leg& leg : getProcedures()) {
    if (leg->getLocationChartIndex() != index) continue;
    leg->followElement(surroundings.chart.getChart());
    isInPlan = true;
  }
  // One layout after the loop is enough for several legs to the same element, and plans that don't
  // lead there aren't laid out again.
  if (isInPlan) calculateCourseList();
}

void ProcedureManager::replace(const SavedLegs& changed) {
  constexpr int milliseconds = 30000;
  // First the legs are exchanged in memory, then the file is written once for them together. An
  // empty list writes nothing. If writing fails, the changes remain in memory and the pilot sees
  // the message for 30 seconds.
  for (const SavedFlightPlans::SavedLeg& saved : *changed) savedPlans.replace(saved);
  if (changed->empty() || savedPlans.save()) return;
  surroundings.messages.setMessage(&savedPlans,
                                   getPhrase(L"ProcedureManager::PLANS_NOT_CHANGED", defaultPhrases),
                                   IMessages::MC_RED, milliseconds);
}
