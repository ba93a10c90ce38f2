#pragma once

#include <memory>

#include "map2d/MapFrame.h"
#include "map2d/cycle/IChartDrawing.h"
#include "map2d/labels/MapLabels.h"

class IPlanningContext;
class PlanLayer;

// The chart's elements on a map, with their labels and the flight plan. They are drawn into tiles if the
// driver can draw into textures, else directly.
class ChartLayer {
 public:
  ChartLayer(IPlanningContext& context, PlanLayer& plan, MapClock clock, bool useTiles);

  // See IChartDrawing.
  void invalidate();
  void addLateLabels();
  void postpone(const MapFrame& frame);
  void forgetTiles();

  // These three functions are called first in a frame, before the map's viewport is set.
  bool isRestartDue(const MapFrame& frame, bool isZooming);
  void restart(const MapFrame& frame) { drawing->restart(frame); }
  void proceed() { drawing->proceed(); }

  void draw(const MapFrame& frame) { drawing->draw(frame); }
  // Draws no labels before the drawing is finished.
  void drawLabels(const MapFrame& frame);
  // Shows "Drawing..." while the chart isn't drawn everywhere in the panel.
  void drawNotice(const MapView& view);

 private:
  void createDrawing(const MapView& view);

  IPlanningContext& context;
  PlanLayer& plan;
  MapClock clock;
  bool useTiles;
  MapLabels labels;
  std::unique_ptr<IChartDrawing> drawing;  // null before the first frame
  irr::core::dimension2di panelSize;       // the panel size that `drawing` was made for
};
