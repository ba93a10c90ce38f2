#pragma once

#include <memory>
#include <optional>

#include "map2d/MapFrame.h"
#include "map2d/cycle/AltitudeWatch.h"
#include "map2d/cycle/ChartPass.h"
#include "map2d/cycle/IChartDrawing.h"
#include "map2d/cycle/MapCanvas.h"
#include "map2d/cycle/TileMosaic.h"

class PlanLayer;

// Draws the chart into tiles, for a short time in each frame, and shows the tiles until they are out of date
// or the map has moved beyond them. So a frame takes the same time however full the chart is.
class TileCycle : public IChartDrawing {
 public:
  // Null if the driver can't draw into textures.
  static std::unique_ptr<TileCycle> create(IPlanningContext& context, const MapView& view, MapClock clock,
                                           PlanLayer& plan, MapLabels& labels);

  void forgetTiles() override { isDrawn = false; }

  void invalidate() override { isStale = true; }
  void addLateLabels() override { canvas.addLateLabels(); }
  void postpone(const MapFrame& frame) override;
  bool isRestartDue(const MapFrame& frame, bool isZooming) override;
  void restart(const MapFrame& frame) override;
  void proceed() override;
  void draw(const MapFrame& frame) override;
  bool isFinished() const override { return nextTile == mosaic.getLayout().getTileCount(); }
  bool covers(const MapView& view) const override { return mosaic.getLayout().covers(view); }

 private:
  TileCycle(IPlanningContext& context, const MosaicLayout& layout, MapClock clock, PlanLayer& plan,
            MapLabels& labels);
  bool drawTile(const ChartPass::IsTimeUp& isTimeUp);
  bool areTilesFitting(const MapFrame& frame);

  IPlanningContext& context;
  MapClock clock;
  PlanLayer& plan;
  TileMosaic mosaic;
  MapCanvas canvas;
  AltitudeWatch altitude;

  bool isDrawn = false, isStale = false;
  double notBefore = 0;  // seconds: the time from which a stale drawing may be replaced
  int nextTile = 0, slices = 0;
  std::optional<ChartPass> pass;  // draws `nextTile`
};
