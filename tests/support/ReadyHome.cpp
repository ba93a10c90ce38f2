/*
 * Fills a home by first working the cockpit on a null device to save the plan, then copying the
 * terrain, and last changing the configuration file. The cockpit is gone before the other two
 * steps touch the home.
 */
#include "support/ReadyHome.h"

#include "core/ini/IniFile.h"
#include "procedures/ProcedureManager.h"
#include "support/Devices.h"
#include "support/Terrain.h"

static void savePlan(const Cockpit::Home& home) {
  const auto device = createNullDevice(800, 480);
  Cockpit cockpit(device.get(), home);
  cockpit.play({L"direct", [&] { cockpit.type(L"XCV"); }, L"Holding", L"Next", L"Add Directly"});
  cockpit.play({L"direct", [&] { cockpit.type(L"XXIN"); }, L"RWY 27R Approach", L"Next", L"Add Directly"});
  ProcedureManager& plan = cockpit.getProcedureManager();
  plan.insertShortest(plan.createDirectTo(cockpit.findElement("MIDSO")));
  plan.insertFlightPlan(ReadyHome::plan);
  plan.saveFlightPlans();
}

// Loads the file and saves it again, so that settings not named here stay, among them those of the
// first sensor, S0.
static void chooseReceiver(const std::string& configFile, int port) {
  IniFile config(configFile);
  config.set("", "SensorCount", "2");
  for (int type = 0; type <= 20; ++type) config.set("", std::string("D").append(std::to_string(type)), "1");
  config.set("S1", "FactoryIndex", "6");
  config.set("S1", "port", std::to_string(port));
  config.save(configFile);
}

ReadyHome::ReadyHome(int receiverPort) {
  savePlan(*this);
  copyPracticeTerrain(*this / ".Velmora/Terrain/");
  chooseReceiver(*this / "data/config.ini", receiverPort);
}
