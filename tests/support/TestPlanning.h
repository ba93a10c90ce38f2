#pragma once

#include <functional>
#include <memory>

#include "engine/Engine.h"
#include "procedures/IProcedureListener.h"

class AircraftManager;
class IChartProvider;
class IMessages;
class ProcedureManager;
class SensorManager;
class TempFolder;

// The aircraft and the flight plan of a test's context, both empty. The plan knows no kinds until
// addProcedureKinds registers them, and the test calls its Update where the frame loop would. A chart with
// terrain must outlive it.
class TestPlanning : private IProcedureListener {
 public:
  TestPlanning(IChartProvider& chart, const SensorManager& sensors, IMessages& messages,
               const TempFolder& home, irr::video::IVideoDriver* driver);
  ~TestPlanning() override;

  AircraftManager& getAircraft() { return *aircraft; }
  ProcedureManager& getPlan() { return *plan; }

  std::function<void()> onPlanChanged = [] {};

 private:
  void OnProcedureChanged() override { onPlanChanged(); }

  std::unique_ptr<AircraftManager> aircraft;
  std::unique_ptr<ProcedureManager> plan;
};
