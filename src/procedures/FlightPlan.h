#pragma once

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "procedures/kinds/NullProcedure.h"

// The legs in flying order, one of them the current one. A leg stays at its address until it is removed.
// No change here lays out a path: whoever changes the plan then calls ProcedureManager::calculateCourseList.
// That starts a leg which has just become current anew from the aircraft.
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
  // Never null: while the plan is empty it is the null procedure.
  IProcedure* getCurrentProcedure() { return legs.empty() ? &nullProcedure : legs[current].get(); }
  IProcedure* getNullProcedure() { return &nullProcedure; }
  // For who keeps a pointer to a leg. It isn't followed.
  bool contains(const IProcedure* leg) const { return find(leg) < legs.size(); }
  // Whether the current leg leads to that chart element.
  bool isProcedureTarget(int chartIndex) const;

  // The new leg becomes the current one.
  void addProcedure(Leg leg) { insert(legs.size(), std::move(leg), true); }
  void addProcedureAfterCurrent(Leg leg) { insert(legs.empty() ? 0 : current + 1, std::move(leg), true); }
  void addProcedureBeforeCurrent(Leg leg) { insert(current, std::move(leg), true); }
  void replaceCurrentProcedure(Leg leg);
  // At the end where the other isn't in the plan. The current leg stays so if it comes before the new one.
  void addProcedureBeforeOther(Leg leg, const IProcedure* other);

  // In place of a deleted current leg the following one is current, else the last one.
  void deleteCurrentProcedure() { deleteProcedure(getCurrentProcedure()); }
  void deleteProcedure(const IProcedure* leg);
  void deleteAllProcedures() { replaceAll({}); }

  // These do nothing at the plan's ends.
  void nextProcedure();
  void previousProcedure();
  // These tell nobody.
  // To choose the current leg again also starts it anew from the aircraft. Below 0 is the first leg; beyond
  // the last one nothing changes.
  void setCurrentProcedure(int index);
  // By one place. The current leg stays current.
  void moveProcedureBackwards(const IProcedure* leg);
  void moveProcedureForwards(const IProcedure* leg);
  void moveCurrentProcedureBackwards() { moveProcedureBackwards(getCurrentProcedure()); }
  void moveCurrentProcedureForwards() { moveProcedureForwards(getCurrentProcedure()); }

 protected:
  // The first of them is current.
  void replaceAll(std::vector<Leg> newLegs);
  // Legs that were removed live until it returns.
  virtual void OnLegsChanged() {}

 private:
  std::size_t find(const IProcedure* leg) const;
  void insert(std::size_t place, Leg leg, bool isCurrent);
  void swapWithNext(std::size_t place);
  void choose(std::size_t place);

  std::vector<Leg> legs;
  std::size_t current = 0;  // 0 while there are none
  NullProcedure nullProcedure;
};
