/*
 * Starts the whole application on a program folder that it has just written, with a test sensor as
 * the source of flight data. The constructor writes chart, terrain and settings before it creates
 * the application that works on that folder. Afterwards a test feeds the sensor, adds legs to the
 * plan, runs steps frame by frame, and takes pictures without advancing the frame loop.
 */
#include "support/FlyingApp.h"

#include "panels/PanelManager.h"
#include "procedures/ProcedureManager.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"
#include "support/OneSensor.h"
#include "support/Paths.h"
#include "support/Pictures.h"
#include "support/Terrain.h"
#include "support/TestChart.h"

FlyingApp::FlyingApp(engine::Ref<irr::IrrlichtDevice> display, const std::string& panel, Terrain terrain)
    : device(std::move(display)) {
  installPracticeChart(home / ".Velmora/ChartData");
  if (terrain == WITH_TERRAIN) copyPracticeTerrain(home / ".Velmora/Terrain/");
  std::filesystem::copy(buildFolder() + "media/defaults/aircrafts.ini", home / "data/aircrafts.ini");
  const irr::core::dimension2du size = device->getVideoDriver()->getScreenSize();
  // `std::to_string` turns the comparison into "1" or "0": a screen of 480 x 800 gives `Portrait =
  // 1`, one of 800 x 480 gives 0.
  const std::string fullPage =
      "ViewPortTX = 1\nViewPortTY = 1\nPortrait = " + std::to_string(size.Height > size.Width) + "\n";
  // `panel` follows the full-page defaults, so that its own values can override them. The second
  // panel likewise repeats the viewport keys with 0.1.
  writeFile(home / "data/config.ini",
            "major = 3\nminor = 0\nPanelCount = 2\n[P0]\n" + fullPage + panel + "\n[P1]\n" + fullPage +
                "Page = 1\nFactoryIndex = 12\nViewPortTX = 0.1\nViewPortTY = 0.1\n");
  // The loop refers to the application, so it is created after it and, as the later member,
  // destroyed before it.
  app.emplace(device.get(), home);
  loop.emplace(*app);
  sensor = &loadTestSensor(app->getSensorManager());
}

// A degree on a sphere of 6371 km radius is about 111.195 km long. Using this for the longitude
// too suits a region at the equator: `at(111.195, 0)` is 1 degree east.
ChartPosition FlyingApp::at(double eastKm, double northKm) { return {eastKm / 111.195, northKm / 111.195}; }

void FlyingApp::fly(ChartPosition position, double altitudeMetres, double knots, double verticalSpeed) {
  sensor->put(Position_Data(position.longitude, position.latitude, 0));
  sensor->put(Altitude_Data(altitudeMetres, 0));
  sensor->put(Heading_Data(0, 0));
  sensor->put(GroundSpeed_Data(knots, 0));
  sensor->put(VerticalSpeed_Data(verticalSpeed, 0));
}

int FlyingApp::find(const std::string& identifier) {
  return app->getChart()->getMatchingChartElements(identifier, 0).at(0);
}

// Selects the first leg after each addition, then computes the courses from the complete list.
static void addLast(ProcedureManager& plan, FlightPlan::Leg leg) {
  plan.addProcedure(std::move(leg));
  plan.setCurrentProcedure(0);
  plan.calculateCourseList();
}

void FlyingApp::addLeg(ChartPosition position, std::optional<double> altitudeMetres) {
  FlightPlan::Leg leg = app->getProcedureManager().createDirectTo(position);
  leg->setLocationAltitude(altitudeMetres);
  addLast(app->getProcedureManager(), std::move(leg));
}

void FlyingApp::addLeg(const std::string& identifier) {
  addLast(app->getProcedureManager(), app->getProcedureManager().createDirectTo(find(identifier)));
}

void FlyingApp::work(std::initializer_list<TappedApp::Step> steps) {
  app->plan(steps);
  while (app->hasSteps()) runFrame();
  for (int i = 0; i < 2; ++i) runFrame();
}

engine::Ref<irr::video::IImage> FlyingApp::look() {
  return drawFrame(device.get(), irr::video::SColor(0xFF40465B), [&] {
    // Keeps the order of the layers: panels, then the GUI, then what the panels draw over the GUI.
    app->getPanelManager().Render();
    device->getGUIEnvironment()->drawAll();
    app->getPanelManager().RenderAfterGUI();
  });
}
