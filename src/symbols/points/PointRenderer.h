#pragma once

#include <optional>

#include "symbols/IChartElementRenderer.h"
#include "symbols/LabelRequest.h"
#include "symbols/MapPainter.h"
#include "symbols/Style2D.h"
#include "symbols/SymbolPicture.h"

class ISymbolContext;

// Draws an element as one picture with a label beside it. A kind says which picture and which label; whether
// it is shown at all, it says in isPotentiallyRenderable.
class PointRenderer : public IChartElementRenderer {
 public:
  void renderSketch(const IChartElement&, const irr::core::recti& place) override;
  void render2D(const IChartElement&, IMapView& map, int index, bool selected) override;
  bool isMouseOver2D(const IMapView& map, const IChartElement&, int index,
                     const irr::core::vector2di& point) const override;

 protected:
  struct Symbol {
    const SymbolPicture* picture = nullptr;  // null for a name alone
    float scale = 1;                         // of the map's usual symbol
    irr::video::SColor tint{0xFFFFFFFF};
  };

  // The ring round the selected element is `highlightScale` usual symbols wide.
  explicit PointRenderer(ISymbolContext& context, float highlightScale = 2);

  virtual Symbol getSymbol(const IChartElement&, Style2D style) const = 0;
  virtual Symbol getSketchSymbol(const IChartElement& element, Style2D style) const {
    return getSymbol(element, style);
  }
  // Of its anchor only the angle counts.
  virtual std::optional<TextLabel> getLabel(const IChartElement&, const MapConditions&, int /*index*/) const {
    return std::nullopt;
  }
  // By the labels of others, while it has none itself.
  virtual bool mayBeCovered() const { return false; }
  virtual void requestLabel(const IChartElement&, IMapView& map, int index) const;
  virtual void drawSymbol(const IChartElement&, const IMapView& map, bool selected) const;
  // Where a finger means it, in pixels from its position.
  virtual irr::core::rectf getHitBox(int mapElementSize) const;

  void drawHighlight(const IChartElement&, const IMapView& map, const SymbolPose& pose = {}) const;
  // Its name on a plate, in those colours, at the aircraft's own altitude.
  void renderName3D(const IChartElement&, IMap3D& view, int index, irr::video::SColor text,
                    irr::video::SColor plate) const;

  ISymbolContext& context;

 private:
  bool isShown(const IChartElement&, const MapConditions& map, int index) const;

  MapPainter painter;
  SymbolPicture highlight;
  float highlightScale;
};
