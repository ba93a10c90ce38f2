#pragma once

#include <optional>

#include "map2d/cycle/IChartDrawing.h"
#include "map2d/cycle/MapCanvas.h"

class IPlanningContext;
class PlanLayer;

// Draws the whole chart in every frame, for drivers that can't draw into textures. The labels are kept until
// the view changes.
class DirectDrawing : public IChartDrawing {
 public:
  DirectDrawing(IPlanningContext& context, PlanLayer& plan, MapLabels& labels)
      : context(context), plan(plan), canvas(labels) {}

  void invalidate() override { labelledView.reset(); }
  void addLateLabels() override { canvas.addLateLabels(); }
  bool isRestartDue(const MapFrame& frame, bool isZooming) override;
  void restart(const MapFrame& frame) override;
  void draw(const MapFrame& frame) override;
  bool isFinished() const override { return true; }

 private:
  IPlanningContext& context;
  PlanLayer& plan;
  MapCanvas canvas;
  std::optional<MapProjection> labelledView;
};
