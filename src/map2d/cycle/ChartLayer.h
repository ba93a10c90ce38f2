#pragma once

#include <memory>

#include "map2d/MapFrame.h"
#include "map2d/cycle/IChartDrawing.h"
#include "map2d/labels/MapLabels.h"

class IPlanningContext;
class PlanLayer;

// The chart's elements on a map, with their labels and the flight plan: through tiles where the driver has
// them, else drawn directly.
class ChartLayer {
 public:
  ChartLayer(IPlanningContext& context, PlanLayer& plan, MapClock clock, bool useTiles);

  // See IChartDrawing.
  void invalidate();
  void addLateLabels();
  void postpone(const MapFrame& frame);
  void forgetTiles();

  // These three come first in a frame, before its viewport is set.
  bool isRestartDue(const MapFrame& frame, bool isZooming);
  void restart(const MapFrame& frame) { drawing->restart(frame); }
  void proceed(const MapFrame& frame) { drawing->proceed(frame); }

  void draw(const MapFrame& frame) { drawing->draw(frame); }
  // None before the drawing is finished.
  void drawLabels(const MapFrame& frame);
  // "Drawing...", until then.
  void drawNotice();

 private:
  void createDrawing(const MapView& view);

  IPlanningContext& context;
  PlanLayer& plan;
  MapClock clock;
  bool useTiles;
  MapLabels labels;
  std::unique_ptr<IChartDrawing> drawing;  // from the first frame on
  irr::core::dimension2di panelSize;       // that it is made for
};
