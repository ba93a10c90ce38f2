#pragma once

#include "symbols/IChartElementRenderer.h"
#include "symbols/SymbolPicture.h"

class GroundGeometryElement;
class ISymbolContext;

// Taxiways and aprons, roads, waters and borders. GroundFeature has the rules of each kind.
class GroundGeometryRenderer : public IChartElementRenderer {
 public:
  explicit GroundGeometryRenderer(ISymbolContext& context);

  bool isPotentiallyRenderable(int index, const MapConditions& map, const StaticRecord&) const override;
  int getPriority(const IChartElement&) const override;
  void render2D(const IChartElement&, IMapView& map, int index, bool selected) override;
  bool isMouseOver2D(const IMapView& map, const IChartElement&, int index,
                     const irr::core::vector2di& point) const override;
  int getSelectPriority(const IChartElement&) const override;

 private:
  void fill(const GroundGeometryElement&, const MapConditions& map, const irr::core::rectf& box,
            bool selected);
  void stroke(const GroundGeometryElement&, const MapConditions& map, bool selected);
  // Null for a plain colour.
  irr::video::ITexture* getPattern(const GroundGeometryElement&, bool selected) const;

  Drawer2D& drawer;
  SymbolPicture helipad, rail;
  irr::core::array<irr::core::vector2df> pixels;  // kept for its memory
};
