#pragma once

#include <optional>

#include "symbols/IChartElementRenderer.h"
#include "symbols/LabelRequest.h"
#include "symbols/MapPainter.h"
#include "symbols/Style2D.h"
#include "symbols/SymbolPicture.h"

class ISymbolContext;

// Draws an element as one picture with a label beside it. Each derived class says which picture and which
// label, and in isPotentiallyRenderable whether the element is shown at all.
class PointRenderer : public IChartElementRenderer {
 public:
  void renderSketch(const IChartElement&, const irr::core::recti& place) override;
  void render2D(const IChartElement&, IMapView& map, int index, bool selected) override;
  bool isMouseOver2D(const IMapView& map, const IChartElement&, int index,
                     const irr::core::vector2di& point) const override;

 protected:
  struct Symbol {
    const SymbolPicture* picture = nullptr;  // null for a name alone
    float scale = 1;                         // in usual symbols of the map
    irr::video::SColor tint{0xFFFFFFFF};
  };

  // The ring round the selected element is `highlightScale` usual symbols wide.
  explicit PointRenderer(ISymbolContext& context, float highlightScale = 2);

  virtual Symbol getSymbol(const IChartElement&, Style2D style) const = 0;
  virtual Symbol getSketchSymbol(const IChartElement& element, Style2D style) const {
    return getSymbol(element, style);
  }
  // The label's text and looks. Of its anchor only the angle counts.
  virtual std::optional<TextLabel> getLabel(const IChartElement&, const MapConditions&, int /*index*/) const {
    return std::nullopt;
  }
  // Whether labels of other elements may cover the symbol while it has no label itself.
  virtual bool mayBeCovered() const { return false; }
  virtual void requestLabel(const IChartElement&, IMapView& map, int index) const;
  virtual void drawSymbol(const IChartElement&, const IMapView& map, bool selected) const;
  // The box in which a finger means the element, in pixels from its position.
  virtual irr::core::rectf getHitBox(int mapElementSize) const;

  void drawHighlight(const IChartElement&, const IMapView& map, const SymbolPose& pose = {}) const;
  // Draws the element's name on a plate, in those colours, at the aircraft's own altitude.
  void renderName3D(const IChartElement&, IMap3D& view, int index, irr::video::SColor text,
                    irr::video::SColor plate) const;

  ISymbolContext& context;

 private:
  bool isShown(const IChartElement&, const MapConditions& map, int index) const;

  MapPainter painter;
  SymbolPicture highlight;
  float highlightScale;
};
