#pragma once

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "procedures/kinds/NullProcedure.h"

// The legs in flying order, one of them the current one. A leg stays at its address until it is removed. No
// change here lays out a path: after changing the plan, call ProcedureManager::calculateCourseList. That lays
// out a leg anew from the aircraft when it has just become the current one.
class FlightPlan {
 public:
  using Leg = std::unique_ptr<IProcedure>;

  FlightPlan() = default;
  virtual ~FlightPlan() = default;

  const std::vector<Leg>& getProcedures() const { return legs; }
  int getProcedureCount() const { return int(legs.size()); }
  // The current leg and all behind it.
  std::span<const Leg> getRemainingProcedures() const { return std::span(legs).subspan(current); }
  // Nothing while the plan is empty.
  std::optional<int> getCurrentIndex() const;
  // Never null: while the plan is empty it is the null procedure, which has no path.
  IProcedure* getCurrentProcedure() { return legs.empty() ? &nullProcedure : legs[current].get(); }
  IProcedure* getNullProcedure() { return &nullProcedure; }
  // Whether the leg is still in the plan. The pointer isn't followed, so it may point to a removed leg.
  bool contains(const IProcedure* leg) const { return find(leg) < legs.size(); }
  // Whether the current leg leads to that chart element.
  bool isProcedureTarget(int chartIndex) const;

  // The new leg becomes the current one.
  void addProcedure(Leg leg) { insert(legs.size(), std::move(leg), true); }
  void addProcedureAfterCurrent(Leg leg) { insert(legs.empty() ? 0 : current + 1, std::move(leg), true); }
  void addProcedureBeforeCurrent(Leg leg) { insert(current, std::move(leg), true); }
  void replaceCurrentProcedure(Leg leg);
  // Adds the leg at the end when `other` isn't in the plan. The current leg stays current if it comes before
  // the new one.
  void addProcedureBeforeOther(Leg leg, const IProcedure* other);

  // When the current leg is deleted, the following one becomes current, or else the last one.
  void deleteCurrentProcedure() { deleteProcedure(getCurrentProcedure()); }
  void deleteProcedure(const IProcedure* leg);
  void deleteAllProcedures() { replaceAll({}); }

  // These do nothing at the plan's ends.
  void nextProcedure();
  void previousProcedure();
  // Changes the order or the current leg without a call to OnLegsChanged, like the functions that follow.
  // Choosing the current leg again has it laid out anew from the aircraft. An index below 0 means the first
  // leg; one beyond the last leg changes nothing.
  void setCurrentProcedure(int index);
  // Moves a leg by one place. The current leg stays current.
  void moveProcedureBackwards(const IProcedure* leg);
  void moveProcedureForwards(const IProcedure* leg);
  void moveCurrentProcedureBackwards() { moveProcedureBackwards(getCurrentProcedure()); }
  void moveCurrentProcedureForwards() { moveProcedureForwards(getCurrentProcedure()); }

 protected:
  // The first of the new legs becomes current.
  void replaceAll(std::vector<Leg> newLegs);
  // Called after a change. Removed legs still exist until it returns.
  virtual void OnLegsChanged() {}

 private:
  std::size_t find(const IProcedure* leg) const;
  void insert(std::size_t place, Leg leg, bool isCurrent);
  void swapWithNext(std::size_t place);
  void choose(std::size_t place);

  std::vector<Leg> legs;
  std::size_t current = 0;  // 0 while there are no legs
  NullProcedure nullProcedure;
};
