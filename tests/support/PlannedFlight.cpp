/*
 * Lets a simulated aircraft fly a real flight plan in a closed loop: the aircraft reports its
 * state to the sensor, the plan computes guidance from it, and the aircraft takes its next step by
 * that guidance. The legs come from a saved text, which the plan reads from a file, or from
 * addDirectTo.
 */
#include "support/PlannedFlight.h"

#include <cmath>
#include <numbers>

#include "procedures/kinds/DirectProcedure.h"
#include "procedures/kinds/HoldingProcedure.h"
#include "procedures/kinds/IApproach.h"
#include "procedures/kinds/InterceptProcedure.h"
#include "support/Paths.h"

namespace {

// A procedure factory that can read saved legs, and has no dialog.
template <class Kind, IProcedure::Type type>
class Reader : public IProcedureFactory {
  IProcedure::Type getType() const override { return type; }
  std::unique_ptr<IProcedure> Create() override { return nullptr; }
  std::unique_ptr<IProcedure> CreateFromRecord(IChart* chart, const ProcedureRecord& record) override {
    // Decided at compile time, so a Kind needs only what its own branch uses: read for approaches,
    // a constructor for the others.
    if constexpr (type == IProcedure::APPROACH)
      return Kind::read(chart, record);
    else
      return std::make_unique<Kind>(chart, record);
  }
};

// Returns the path so that it can be called in the initialiser list, where the file must be
// written before the plan receives its path. An empty text writes no file.
const std::string& write(const std::string& path, const std::string& text) {
  if (!text.empty()) writeFile(path, text);
  return path;
}

}  // namespace

PlannedFlight::PlannedFlight(const std::string& savedPlans)
    : plan({sensors.manager, *this, messages, *this}, write(savedPlansPath, savedPlans)) {
  plan.addProcedureFactory(std::make_unique<Reader<DirectProcedure, IProcedure::DIRECT>>());
  plan.addProcedureFactory(std::make_unique<Reader<HoldingProcedure, IProcedure::HOLDING>>());
  plan.addProcedureFactory(std::make_unique<Reader<IApproach, IProcedure::APPROACH>>());
  plan.addProcedureFactory(std::make_unique<Reader<InterceptProcedure, IProcedure::INTERCEPT>>());
}

void PlannedFlight::update() {
  aircraft.report(sensor);
  plan.Update();
}

// The altitude is set on the current leg, so this relies on addProcedure making the new leg the
// current one.
void PlannedFlight::addDirectTo(ChartPosition position, std::optional<double> altitude) {
  plan.addProcedure(plan.createDirectTo(position));
  plan.getCurrentProcedure()->setLocationAltitude(altitude);
}

void PlannedFlight::layOut() {
  aircraft.report(sensor);
  plan.setCurrentProcedure(0);
  plan.calculateCourseList();
}

bool PlannedFlight::flyUntil(const std::function<bool()>& isDone, double minutes) {
  // Counts seconds of simulated flight, so a slow machine doesn't change the result. The condition
  // is tested between update and step, which leaves the aircraft where it became true.
  for (double seconds = 0; seconds < 60 * minutes; seconds += SimulatedAircraft::secondsPerStep) {
    update();
    if (isDone()) return true;
    aircraft.step(getGuidance());
  }
  return false;
}

// A degree of longitude shrinks with the cosine of the latitude: at 60 degrees north, 111195
// metres north are 1 degree, but as many metres east are 2. Near the poles the cosine approaches
// 0, so it doesn't suit positions there.
ChartPosition offsetBy(ChartPosition origin, double east, double north) {
  constexpr double metresPerDegree = 111195;
  return {origin.longitude + east / metresPerDegree / std::cos(origin.latitude * std::numbers::pi / 180),
          origin.latitude + north / metresPerDegree};
}
