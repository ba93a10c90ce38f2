/*
 * Declares the renderer of airways, which draws them on the map and in sketches and tests them
 * against the mouse. Its priorities are the same for every airway.
 */
#pragma once

#include "symbols/IChartElementRenderer.h"
#include "symbols/MapPainter.h"
#include "symbols/SymbolPicture.h"

class ISymbolContext;

class AirwayRenderer : public IChartElementRenderer {
 public:
  explicit AirwayRenderer(ISymbolContext& context);

  void renderSketch(const IChartElement&, const irr::core::recti& place) override;
  bool isPotentiallyRenderable(int index, const MapConditions& map, const StaticRecord&) const override;
  int getPriority(const IChartElement&) const override { return 400; }
  void render2D(const IChartElement&, IMapView& map, int index, bool selected) override;
  bool isMouseOver2D(const IMapView& map, const IChartElement&, int index,
                     const irr::core::vector2di& point) const override;
  int getSelectPriority(const IChartElement&) const override { return 102110; }

 private:
  /* This must stay above the painter and the pictures: members are initialised in the order of
     declaration, and the constructor builds those from `app`. */
  ICommonAppContext& app;
  MapPainter painter;
  SymbolPicture strip, glow, arrow;
};
