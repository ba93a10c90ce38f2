#pragma once

#include <functional>

#include "chart/IChartProvider.h"
#include "procedures/IProcedureListener.h"
#include "procedures/ProcedureManager.h"
#include "support/OneSensor.h"
#include "support/SimulatedAircraft.h"

// A flight plan with all kinds of legs, and an aircraft that flies it, without a window. There is no chart
// unless the test sets one.
class PlannedFlight : private IChartProvider, private IProcedureListener {
  OneSensor sensors;

 public:
  explicit PlannedFlight(const std::string& savedPlans = "");

  // The sensors report where the aircraft is, and the guidance follows.
  void update();
  void addDirectTo(ChartPosition position, std::optional<double> altitude = std::nullopt);
  // Computes the paths of all legs from the aircraft's position.
  void layOut();
  // Flies until `isDone` is true. False if that doesn't happen within so many minutes of flight.
  bool flyUntil(const std::function<bool()>& isDone, double minutes = 60);
  bool flyUntilLeg(int index) {
    return flyUntil([&] { return plan.getCurrentIndex() == index; });
  }
  const std::optional<Guidance>& getGuidance() { return plan.getCurrentProcedure()->getGuidance(); }

  IChart* chart = nullptr;
  TestSensor& sensor = sensors.get();
  MessagesOnScreen& messages = sensors.context.messages;
  SimulatedAircraft aircraft;
  int changes = 0;  // how often the plan has reported a change
  const std::string savedPlansPath = sensors.context.home / "fpl.ini";
  ProcedureManager plan;

 private:
  IChart* getChart() override { return chart; }
  void OnProcedureChanged() override { ++changes; }
};

// The position so many metres east and north of the origin. It doesn't use the program's own geometry.
ChartPosition offsetBy(ChartPosition origin, double east, double north);
