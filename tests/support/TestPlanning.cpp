/*
 * Creates the two managers over ini files in the test's home folder, and hands this object to the
 * plan as the listener that passes changes on to onPlanChanged.
 */
#include "support/TestPlanning.h"

#include "aircraft/AircraftManager.h"
#include "procedures/ProcedureManager.h"
#include "support/TempFolder.h"

TestPlanning::TestPlanning(IChartProvider& chart, const SensorManager& sensors, IMessages& messages,
                           const TempFolder& home, irr::video::IVideoDriver* driver)
    : aircraft(std::make_unique<AircraftManager>(home / "aircrafts.ini")),
      plan(std::make_unique<ProcedureManager>(
          ProcedureManager::Surroundings{sensors, chart, messages, *this, driver}, home / "fpl.ini")) {}

// Defined here because the header only declares the managers' classes, and unique_ptr needs the
// complete types to delete them.
TestPlanning::~TestPlanning() = default;
