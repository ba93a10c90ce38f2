#include "fuzz/driver/Target.h"
#include "procedures/corridor/Gates.h"
#include "sensors/data/Plausible.h"
#include "support/PlannedFlight.h"
#include "support/TestChart.h"

static TestChart& getChart() {
  static TestChart chart;
  return chart;
}

static ChartPosition getAirport() {
  return getChart()->getChartElement(getChart().find("XXIN"))->getPosition();
}

// Checks the values that the map draws, the needles show and the autopilot follows.
static void requireFlyable(IProcedure& leg, const FlightState& state) {
  constexpr double highestMetres = 1e6, longestMiles = 1e5;
  leg.getName();
  leg.getCautions();
  for (const CourseElement& point : leg.getCourseList())
    require(isWithin(point.position.latitude, -90, 90) &&
            std::isfinite(point.position.longitude + point.direction) &&
            isWithin(point.altitude, -highestMetres, highestMetres));
  placeGates(leg.getCourseList(), state.position, state.altitude, {200, 20, 5});
  leg.updateGuidance(state);
  if (const std::optional<Guidance>& guidance = leg.getGuidance())
    require(isWithin(guidance->bearing, 0, 360) && isWithin(guidance->length, 0, longestMiles) &&
            std::isfinite(guidance->crossTrackError + guidance->altitudeDeviation));
}

static void feed(std::string_view input) {
  static IChart& chart = *getChart();  // created before the plan, so that it is deleted after it
  static PlannedFlight flight;
  flight.chart = &chart;
  flight.aircraft.position = offsetBy(getAirport(), -9000, 4000);
  flight.update();
  flight.plan.getSavedFlightPlans() = IniFile();
  flight.plan.getSavedFlightPlans().setFromString("[Trip]\n" + std::string(input));
  flight.plan.retrieveFlightPlan("Trip");
  for (const auto& leg : flight.plan.getProcedures()) requireFlyable(*leg, flight.aircraft.getState());
  flight.plan.insertFlightPlan("Again");
}

static std::string writeLeg(int index, std::vector<std::string> lines) {
  for (const auto& [key, east] : {std::pair<std::string, double>("locpos", 0), {"fafPos", -6000}}) {
    const ChartPosition position = offsetBy(getAirport(), east, 0);
    lines.push_back(key + ".longitude=" + std::to_string(position.longitude));
    lines.push_back(key + ".latitude=" + std::to_string(position.latitude));
  }
  lines.insert(lines.end(), {"loctype=2", "ownType=7", "targetAltitude=900", "targetTurnRate=3",
                             "targetGroundSpeed=115", "altitudeTolerance=15", "checkAltitude=1"});
  std::string text = "cnt=" + std::to_string(index + 1) + "\n";
  for (const std::string& line : lines) text += "proc[" + std::to_string(index) + "]." + line + "\n";
  return text;
}

static const Target target("plans", feed, [] {
  const std::vector<std::string> kinds[] = {
      {"name=Direct"},
      {"name=Holding", "course=90", "dmedistance=2", "rightturns=1"},
      {"name=Intercept Airway/Radial", "courseToElement=45", "interceptOffset=30", "to=0"},
      {"name=Approach", "appId=FinalApproach", "threshold.name=09L", "fafAlt=350"},
      {"name=Approach", "appId=TrafficPatternApproach", "threshold.name=09R", "fafAlt=250",
       "tpAltitude=330"}};
  Seeds seeds{writeLeg(0, kinds[1]) + writeLeg(1, kinds[2])};
  for (const auto& kind : kinds) seeds.push_back(writeLeg(0, kind));
  return seeds;
});
