#pragma once

#include <map>
#include <string>
#include <string_view>

#include "symbols/IChartElementRenderer.h"

class AirspaceElement;
class ISymbolContext;
struct AirspaceStyle;

// Draws an airspace as its outline, in the manner of its class, along the inside of its edge. Controlled
// airspace that begins at the surface is filled too.
class AirspaceRenderer : public IChartElementRenderer {
 public:
  explicit AirspaceRenderer(ISymbolContext& context) : context(context) {}

  bool isEnabled2D(const AirspaceElement& airspace, const MapConditions& map) const;
  // The airspace's name in a side view. Nothing for an airspace that isn't drawn there.
  std::optional<std::string> getSideLabel(const AirspaceElement& airspace) const;
  // Draws the airspace's box in a side view, cut off at the panel's edges. Both rectangles are in pixels of
  // the screen.
  void renderSide(const AirspaceElement& airspace, const irr::core::recti& box,
                  const irr::core::recti& panel);

  void renderSketch(const IChartElement& element, const irr::core::recti& place) override;
  bool isPotentiallyRenderable(int index, const MapConditions& map,
                               const StaticRecord& record) const override;
  int getPriority(const IChartElement& element) const override;
  void render2D(const IChartElement& element, IMapView& map, int index, bool selected) override;
  // False while no part of the airspace's edge is in the panel, because the pilot is always inside some huge
  // airspace.
  bool isMouseOver2D(const IMapView& map, const IChartElement& element, int index,
                     const irr::core::vector2di& point) const override;
  int getSelectPriority(const IChartElement& element) const override;
  std::string getSelectionListLabel(const IChartElement& element, const units::UnitConverter&) const override;
  std::vector<std::string> getSelectionListDetails(const IChartElement& element,
                                                   const units::UnitConverter& units,
                                                   bool highlighted) const override;

 private:
  bool isClassShown(const std::string& name, int floorFeet, const MapConditions& map) const;
  void drawOutline(const AirspaceElement& airspace, const AirspaceStyle& style, const MapConditions& map,
                   bool selected);
  struct Stroke {
    irr::video::SColor colour;
    float width, outside;  // `outside` is the share of the width that lies outside the edge
    float pattern;
    const char* strip;
    bool isJoined;
  };
  void drawStroke(const Stroke& stroke);  // along the outline
  irr::video::ITexture* getStrip(std::string_view name);

  ISymbolContext& context;
  std::map<std::string_view, irr::video::ITexture*> strips;  // each is loaded when it is first drawn
  mutable irr::core::array<irr::core::vector2df> outline;    // kept for its memory
};
