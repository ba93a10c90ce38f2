/*
 * Shows 3D views in a test's window and steers them with invented sensor data. A test loads
 * terrain if it needs any, then the views, then moves the aircraft with fly and draws with look.
 * Loading terrain replaces the chart, so pointers to the earlier one end there.
 */
#include "support/View3DApp.h"

#include <numbers>

#include "core/math/Geodesy.h"
#include "map3d/Map3DFactory.h"
#include "procedures/ProcedureManager.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "support/Finger.h"
#include "terrain/TerrainManager.h"

View3DApp::View3DApp(engine::Ref<irr::IrrlichtDevice> display) : PanelApp(std::move(display)) {
  chart = practice.getChart();
  panels.addPanelFactory(std::make_unique<Map3DFactory>(*this));
}

View3DApp::~View3DApp() {
  // The panels belong to the base class and would outlive this class's chart, renderers and
  // materials, which the views use. So the views are unloaded while those still exist, and the
  // base keeps no pointer to the chart.
  panels.unload();
  chart = nullptr;
}

void View3DApp::addPracticeTerrain() {
  copyPracticeTerrain(practice.setup.terrainFolder);
  loadTerrain(practice.setup.terrainFolder);
}

void View3DApp::loadTerrain(const std::string& folder) {
  // The chart takes the folder and the host from the setup when it is built, so both are set
  // before the reload.
  practice.setup.terrainFolder = folder;
  practice.setup.terrainHost = &terrainHost;
  practice.reload();
  chart = practice.getChart();
  getTerrainManager()->rebuildLevelsIfDirty(true);
}

// Two texts give PanelCount = 2 and the sections [P0] and [P1]. The test's text follows the
// defaults, so that it can overrule them.
void View3DApp::loadViews(const std::vector<std::string>& sections) {
  std::string config = "PanelCount = " + std::to_string(sections.size()) + "\n";
  for (std::size_t i = 0; i < sections.size(); ++i)
    config += "[P" + std::to_string(i) +
              "]\nFactoryIndex = 1\nFactoryName = 3D-Map\nViewPortTX = 1\nViewPortTY = 1\nuseSkyBox = 1\n"
              "terrain = 1\n" +
              sections[i] + "\n";
  load(config);
}

// Counts 111.19494 km to a degree in both directions. For longitude that fits only near the
// equator, where 0/0 lies.
ChartPosition View3DApp::at(double eastKm, double northKm) {
  return {eastKm / 111.19494, northKm / 111.19494};
}

void View3DApp::fly(ChartPosition position, double altitudeMetres, double heading, double pitch,
                    double roll) {
  constexpr double degree = std::numbers::pi / 180;
  sensor.put(Position_Data(position.longitude, position.latitude, 0));
  sensor.put(Altitude_Data(altitudeMetres, 0));
  sensor.put(Heading_Data(heading, 0));
  // The matrices take radians, and pitch and roll with the opposite sign. The order of the factors
  // matters, as matrix products can't be swapped.
  sensor.put(Attitude_Data(createYawMatrix(heading * degree) * createPitchMatrix(-pitch * degree) *
                           createRollMatrix(-roll * degree)));
  sensors.Update();
  // The terrain follows this host and not the sensors, so it has to be told the same place.
  terrainHost.position = position;
  terrainHost.altitudeMetres = altitudeMetres;
}

// Call fly first: it sets the position that is dereferenced here. The mesh's centre is looked at
// only once the mesh is defined.
bool View3DApp::waitForTerrain() {
  TerrainManager& terrain = *getTerrainManager();
  return updateTerrainUntil(terrain, [&] {
    return !terrain.getActiveMesh().isUndefined && terrain.getCurrentElevation() &&
           calcDistance(terrain.getActiveMesh().centre, *terrainHost.position) < 500;
  });
}

TrafficElement& View3DApp::addTarget(ChartPosition position, int feet) {
  // The traffic data is created just once, so that earlier targets stay. The addresses count up
  // from 1, which keeps them distinct as long as no target is removed.
  if (!sensor.getData(ISensorData::TRAFFIC)) sensor.put(Traffic_Data());
  auto& targets = static_cast<Traffic_Data*>(sensor.getData(ISensorData::TRAFFIC))->targets;
  const auto address = std::uint32_t(targets.size() + 1);
  TrafficElement& target = targets[address];
  target.icaoAddress = address;
  target.position = position;
  target.altitudeFeet = feet;
  return target;
}

void View3DApp::handleEvents() {
  calls.clear();
  while (events.isEventAvailable()) panels.processEvent(events.popEvent());
}

engine::Ref<irr::video::IImage> View3DApp::look() {
  handleEvents();
  return drawFrame(device.get(), 0xFF40465B, [&] {
    // The panels are drawn first, so that the GUI's elements lie on top of them.
    panels.Render();
    gui.getEnvironment().drawAll();
  });
}

bool View3DApp::click(const std::wstring& caption) {
  const irr::gui::IGUIElement* button = findByText(gui.getEnvironment().getRootGUIElement(), caption);
  if (button) tap(device.get(), button);
  return button != nullptr;
}

// Draws nothing by itself; a test uses onDialogFrame to act while the calling code waits for its
// next frame.
ScreenState View3DApp::yieldAndUpdate() {
  onDialogFrame();
  return SCREEN_UNCHANGED;
}
