#pragma once

#include <functional>

#include "chart/IChartProvider.h"
#include "procedures/IProcedureListener.h"
#include "procedures/ProcedureManager.h"
#include "support/OneSensor.h"
#include "support/SimulatedAircraft.h"

// A flight plan of all kinds of legs and an aircraft that flies it, without a window. There is no chart
// unless the test gives one.
class PlannedFlight : private IChartProvider, private IProcedureListener {
  OneSensor sensors;

 public:
  explicit PlannedFlight(const std::string& savedPlans = "");

  // The sensors report where the aircraft is, and the guidance follows.
  void update();
  void addDirectTo(ChartPosition position, std::optional<double> altitude = std::nullopt);
  // From where the aircraft is.
  void layOut();
  // False when that doesn't come true within so many minutes of flight.
  bool flyUntil(const std::function<bool()>& isDone, double minutes = 60);
  bool flyUntilLeg(int index) {
    return flyUntil([&] { return plan.getCurrentIndex() == index; });
  }
  const std::optional<Guidance>& getGuidance() { return plan.getCurrentProcedure()->getGuidance(); }

  IChart* chart = nullptr;
  TestSensor& sensor = sensors.get();
  MessagesOnScreen& messages = sensors.context.messages;
  SimulatedAircraft aircraft;
  int changes = 0;  // that the views were told of
  const std::string savedPlansPath = sensors.context.home / "fpl.ini";
  ProcedureManager plan;

 private:
  IChart* getChart() override { return chart; }
  void OnProcedureChanged() override { ++changes; }
};

// So many metres east and north of the origin, worked out apart from the program's own geometry.
ChartPosition offsetBy(ChartPosition origin, double east, double north);
