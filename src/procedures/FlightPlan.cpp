#include "procedures/FlightPlan.h"

#include <algorithm>
#include <utility>

std::optional<int> FlightPlan::getCurrentIndex() const {
  return legs.empty() ? std::nullopt : std::optional(int(current));
}

bool FlightPlan::isProcedureTarget(int chartIndex) const {
  return !legs.empty() && legs[current]->getLocationChartIndex() == chartIndex;
}

std::size_t FlightPlan::find(const IProcedure* leg) const {
  return std::ranges::find(legs, leg, &Leg::get) - legs.begin();
}

void FlightPlan::insert(std::size_t place, Leg leg, bool isCurrent) {
  legs.insert(legs.begin() + place, std::move(leg));
  if (isCurrent) current = place;
  OnLegsChanged();
}

void FlightPlan::choose(std::size_t place) {
  current = place;
  getCurrentProcedure()->renewPath();
  getCurrentProcedure()->runwayBelow.reset();
}

void FlightPlan::addProcedureBeforeOther(Leg leg, const IProcedure* other) {
  const std::size_t place = find(other);
  insert(place, std::move(leg), place <= current);
}

void FlightPlan::replaceCurrentProcedure(Leg leg) {
  if (legs.empty()) return addProcedure(std::move(leg));
  std::swap(legs[current], leg);
  OnLegsChanged();
}

void FlightPlan::deleteProcedure(const IProcedure* leg) {
  const std::size_t place = find(leg);
  if (place == legs.size()) return;
  const Leg removed = std::move(legs[place]);
  legs.erase(legs.begin() + place);
  const bool wasCurrent = place == current;
  if (current > 0 && (place < current || current == legs.size())) --current;
  if (wasCurrent) choose(current);
  OnLegsChanged();
}

void FlightPlan::replaceAll(std::vector<Leg> newLegs) {
  std::swap(legs, newLegs);
  current = 0;
  OnLegsChanged();
}

void FlightPlan::nextProcedure() {
  if (current + 1 >= legs.size()) return;
  choose(current + 1);
  OnLegsChanged();
}

void FlightPlan::previousProcedure() {
  if (current == 0) return;
  choose(current - 1);
  OnLegsChanged();
}

void FlightPlan::setCurrentProcedure(int index) {
  if (index < getProcedureCount()) choose(std::max(index, 0));
}

void FlightPlan::moveProcedureBackwards(const IProcedure* leg) {
  if (const std::size_t place = find(leg); place > 0 && place < legs.size()) swapWithNext(place - 1);
}

void FlightPlan::moveProcedureForwards(const IProcedure* leg) {
  if (const std::size_t place = find(leg); place + 1 < legs.size()) swapWithNext(place);
}

void FlightPlan::swapWithNext(std::size_t place) {
  const IProcedure* flown = getCurrentProcedure();
  std::swap(legs[place], legs[place + 1]);
  current = find(flown);
}
