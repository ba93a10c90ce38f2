#pragma once

#include <optional>

#include "support/Sensors.h"
#include "support/TappedApp.h"

// The whole application over the practice region, with one panel on its first page, an empty second page, and
// a sensor that the test feeds.
class FlyingApp {
 public:
  enum Terrain { WITHOUT_TERRAIN, WITH_TERRAIN };
  // `panel` is the rest of the panel's section. The panel fills the page unless that says otherwise.
  FlyingApp(engine::Ref<irr::IrrlichtDevice> device, const std::string& panel,
            Terrain terrain = WITHOUT_TERRAIN);

  TappedApp* operator->() { return &*app; }
  // The position that lies so many kilometres from the region's centre.
  static ChartPosition at(double eastKm, double northKm);
  // Lets the sensor report an aircraft that flies north.
  void fly(ChartPosition position, double altitudeMetres, double knots = 100, double verticalSpeed = 0);
  int find(const std::string& identifier);
  // Adds a leg at the plan's end, and computes the paths anew. The first leg is the current one.
  void addLeg(ChartPosition position, std::optional<double> altitudeMetres = std::nullopt);
  void addLeg(const std::string& identifier);

  void runFrame() { loop->runFrame(); }
  // Runs frames until the steps, and the dialogs that they open, are done.
  void work(std::initializer_list<TappedApp::Step> steps);
  // A picture of the panels and the GUI as they are now.
  engine::Ref<irr::video::IImage> look();

  ProgramHome home;
  engine::Ref<irr::IrrlichtDevice> device;
  std::optional<TappedApp> app;
  std::optional<FrameLoop> loop;
  TestSensor* sensor = nullptr;
};
