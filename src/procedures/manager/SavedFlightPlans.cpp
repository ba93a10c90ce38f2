/*
 * Converts between legs and their records in an ini file. Changes are made to the copy in memory
 * and reach the disk only with save(). Reading goes through findRecords(), which picks the usable
 * indices, and readLeg(), which lets the factory of the recorded name build the leg.
 */
#include "procedures/manager/SavedFlightPlans.h"

#include <algorithm>
#include <set>
#include <utility>

#include "chart/IChart.h"
#include "core/ini/IniIterator.h"
#include "core/text/Strings.h"
#include "procedures/ProcedureRecord.h"

SavedFlightPlans::SavedFlightPlans(std::string filePath) : path(std::move(filePath)) {
  std::optional<IniFile> stored = IniFile::openToChange(path);
  // Lets save() refuse to replace a file that could not be opened, since its plans are not in
  // memory.
  wasReadable = stored.has_value();
  if (stored) file = std::move(*stored);
}

void SavedFlightPlans::insert(const std::string& name, std::span<const std::unique_ptr<IProcedure>> legs) {
  // Clears a former plan of that name, whose keys could otherwise linger in the new records.
  file.removeSection(name);
  for (unsigned i = 0; i < legs.size(); ++i) {
    ProcedureRecord record(file, name, i);
    legs[i]->writeToRecord(record);
  }
  file.set(name, "cnt", std::to_string(legs.size()));
}

// The indices of the records that the plan counts and really has. A broken count alone would keep its reader
// busy for hours.
static std::set<unsigned> findRecords(const IniFile& file, const std::string& name) {
  const std::string prefix = "proc[";
  const int count = convertStringTo<int>(file.get(name, "cnt"));
  // Several keys of one record yield its index once, and the set's ascending order puts the legs
  // back in sequence.
  std::set<unsigned> indices;
  const std::unique_ptr<IniIterator> keys = file.createNewIterator();
  while (keys->hasSection() && keys->getCurrentSection() != name) keys->gotoNextSection();
  for (; keys->hasSection() && keys->hasValue(); keys->gotoNextValue()) {
    if (!keys->getCurrentKey().starts_with(prefix)) continue;
    const int index = convertStringTo<int>(keys->getCurrentKey().substr(prefix.size()));
    // With a count of 3 the indices 0 to 2 pass; a record 3 is ignored.
    if (index >= 0 && index < count) indices.insert(index);
  }
  return indices;
}

static std::unique_ptr<IProcedure> readLeg(const ProcedureRecord& record, const ProcedureFactories& factories,
                                           IChart* chart) {
  const auto kind = std::ranges::find(factories, record.getText("name"), &IProcedureFactory::getName);
  if (kind == factories.end()) return nullptr;
  // Each kind but the null procedure needs a position; without one the leg counts as unreadable.
  if ((*kind)->getType() != IProcedure::NULL_PROCEDURE && !record.hasPosition("locpos")) return nullptr;
  return (*kind)->CreateFromRecord(chart, record);
}

SavedFlightPlans::Plan SavedFlightPlans::retrieve(const std::string& name,
                                                  const ProcedureFactories& factories, IChart* chart) {
  Plan plan;
  const std::set<unsigned> records = findRecords(file, name);
  for (const unsigned index : records)
    if (auto leg = readLeg(ProcedureRecord(file, name, index), factories, chart))
      plan.legs.push_back(std::move(leg));
  // Gaps count as lost too: records 0, 1 and 4, of which one can't be read, give 5 - 2 = 3.
  if (!records.empty()) plan.lostLegs = *records.rbegin() + 1 - unsigned(plan.legs.size());
  return plan;
}

std::vector<SavedFlightPlans::SavedLeg> SavedFlightPlans::findLegsTo(int element,
                                                                     const ProcedureFactories& factories,
                                                                     IChart& chart) {
  std::vector<SavedLeg> legs;
  const IChartElement* target = chart.getChartElement(element);
  const std::unique_ptr<IniIterator> plans = file.createNewIterator();
  for (; target && plans->hasSection(); plans->gotoNextSection()) {
    const std::string& plan = plans->getCurrentSection();
    for (const unsigned index : findRecords(file, plan)) {
      const ProcedureRecord record(file, plan, index);
      // Rules out most work early: the leg is built only if its record may fit, and its chart
      // index then decides.
      if (!ProcedureLocation::mayBeAt(*target, record)) continue;
      auto leg = readLeg(record, factories, &chart);
      if (leg && leg->getLocationChartIndex() == element) legs.push_back({plan, index, std::move(leg)});
    }
  }
  return legs;
}

void SavedFlightPlans::replace(const SavedLeg& changed) {
  // The index must still be valid: an insert() under this name since findLegsTo() may have put
  // another leg there.
  ProcedureRecord record(file, changed.plan, changed.index);
  changed.leg->writeToRecord(record);
}
