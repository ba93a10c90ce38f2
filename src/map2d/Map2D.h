#pragma once

#include <optional>

#include "core/time/Timing.h"
#include "map2d/MapFrame.h"
#include "map2d/controls/MapControls.h"
#include "map2d/cycle/ChartLayer.h"
#include "map2d/layers/Ownship.h"
#include "map2d/layers/PlanLayer.h"
#include "map2d/layers/RasterLayer.h"
#include "map2d/layers/TerrainLayer.h"
#include "map2d/layers/TrafficLayer.h"
#include "panels/IPanel.h"

// The options that a map keeps for life.
struct MapOptions {
  bool useTiles = true;  // draw the chart into textures; otherwise it is drawn in every frame
  std::optional<irr::u32> alpha = std::nullopt;  // the alpha of a see-through map
  MapClock clock = getSecs;
};

// The moving map. Keeps the view and the pilot's settings, and draws its layers from the ground up.
// `MapControls` handles the pilot's fingers.
class Map2D : public IPanel {
 public:
  static constexpr const char* name = "2D-Map";

  Map2D(IPlanningContext& context, const MapSettings& settings, MapOptions options = {});

  void render(irr::core::recti viewport) override;
  bool processEvent(const irr::SEvent& event) override;
  std::string getName() const override { return name; }

  void OnPageChange() override;
  void OnHideGUI() override { controls.hide(); }
  void OnChartChanged() override;
  void OnChartStyleChanged() override { redraw(); }
  void OnProcedureChanged() override { redraw(); }
  void OnFISDataChanged(bool changed) override;
  void applyFlyingProfile(FlyingProfile profile) override;
  void applyCurrentConfiguration(IniFile* config, const std::string& section) override;

  const MapView& getView() const { return view; }
  const MapSettings& getSettings() const { return settings; }

 private:
  MapFrame getFrame();
  void followAircraft();
  void prepareChart();
  void drawGround(const MapFrame& frame);
  void redraw();
  void takeOver(const MapSettings& chosen, bool forAllMaps);

  IPlanningContext& context;
  MapOptions options;
  MapSettings settings;
  MapLayers configuredLayers;  // the pilot's own choice, to return to when a profile is switched off
  MapView view;
  MapConditions conditions;
  bool isShown = false;  // whether it has been drawn since the page was turned

  RasterLayer raster;
  TerrainLayer terrain;
  PlanLayer plan;
  ChartLayer chart;
  TrafficLayer traffic;
  Ownship ownship;
  MapControls controls;
};
