#pragma once

#include <string>
#include <vector>

#include "materials/MaterialManager.h"
#include "support/PanelApp.h"
#include "support/Terrain.h"
#include "support/TestChart.h"
#include "support/TestSymbols.h"

class TrafficElement;

// Real 3D views on real pages, over the practice region's chart. In a window of 800 x 480 a full page is the
// rectangle 0, 40, 800, 440.
class View3DApp : public PanelApp {
 public:
  explicit View3DApp(engine::Ref<irr::IrrlichtDevice> display = createWindowDevice(800, 480));
  ~View3DApp() override;

  void addPracticeTerrain();
  // Takes the tiles in that folder, and computes their levels.
  void loadTerrain(const std::string& folder);
  // Each text is the rest of a view's section. Unless that says otherwise, it fills the first page and has a
  // sky, the terrain and no tapes.
  void loadViews(const std::vector<std::string>& sections = {""});
  static constexpr const char* withTapes =
      "renderSpeedBar = 1\nrenderAltBar = 1\nrenderVSpeedBar = 1\nrenderTrackBar = 1\nrenderBank = 1\n";

  // A position in kilometres east and north of 0/0, as in the region's description. All angles are in
  // degrees.
  static ChartPosition at(double eastKm, double northKm);
  void fly(ChartPosition position, double altitudeMetres, double heading = 0, double pitch = 0,
           double roll = 0);
  // Waits until the near terrain mesh lies round the aircraft, and the ground below it is known.
  bool waitForTerrain();
  TrafficElement& addTarget(ChartPosition position, int feet);

  // Processes the events, and draws a frame.
  engine::Ref<irr::video::IImage> look();
  void handleEvents();
  // False if there is no such button.
  bool click(const std::wstring& caption);

  const ChartRenderers& getRenderers() override { return *renderers.all; }
  MaterialManager& getMaterialManager() override { return materials; }
  ScreenState yieldAndUpdate() override;

  std::function<void()> onDialogFrame = [] {};
  TestTerrainHost terrainHost;
  TestChart practice;
  MaterialManager materials{device.get()};
  TestRenderers renderers{*this};
};
