/*
 * Declares how airports are drawn and picked, on the 2D map and in the 3D view. The two
 * potential-renderable tests get only an index and a static record, while the calls that draw,
 * label or pick also get the element itself. The private drawing helpers are const and receive the
 * airport and the map on each call.
 */
#pragma once

#include "symbols/IChartElementRenderer.h"
#include "symbols/MapPainter.h"
#include "symbols/airport/AirportDarkStyle.h"
#include "symbols/airport/AirportDiagram.h"
#include "symbols/airport/AirportLightICAOStyle.h"
#include "symbols/airport/Runways3D.h"
#include "symbols/weather/WeatherRenderer.h"

class ISymbolContext;

// Draws an airport as a symbol of the map's style, until the map is near enough for the runways. The airport
// to which the current leg leads also gets the extended centre lines of its runways.
class AirportRenderer : public IChartElementRenderer {
 public:
  explicit AirportRenderer(ISymbolContext& context);

  void renderSketch(const IChartElement&, const irr::core::recti& place) override;
  // There is no element here, so the answer can rest only on the index, the record and the map's
  // conditions.
  bool isPotentiallyRenderable(int index, const MapConditions& map, const StaticRecord&) const override;
  // Above the airspaces, whose values end at 460 in AirspaceRenderer::getPriority, where the
  // higher value lies on top.
  int getPriority(const IChartElement&) const override { return 750; }
  void render2D(const IChartElement&, IMapView& map, int index, bool selected) override;
  void render2DText(const IChartElement&, IMapView& map, int index) override;
  bool isMouseOver2D(const IMapView& map, const IChartElement&, int index,
                     const irr::core::vector2di& point) const override;
  int getSelectPriority(const IChartElement&) const override;
  std::string getSelectionListLabel(const IChartElement&, const units::UnitConverter&) const override;
  std::vector<std::string> getSelectionListDetails(const IChartElement&, const units::UnitConverter&,
                                                   bool highlighted) const override;
  Titles getTitles(const IChartElement&, const units::UnitConverter&) const override;
  bool isPotentiallyRenderable3D(int index, const IMap3D& view, const StaticRecord&) const override;
  void render3D(const IChartElement&, IMap3D& view, int index) override;

 private:
  bool shallDrawAirport(const AirportElement&, const MapConditions& map, int index) const;
  const IAirportStyle& getStyle(const MapConditions& map) const;
  void drawSymbol(const AirportElement&, IMapView& map, bool withLabel) const;
  void drawRunways(const AirportElement&, IMapView& map, bool withLabels) const;
  void drawCentreLines(const AirportElement&, IMapView& map, bool withLabels) const;
  void drawIdentifier(const AirportElement&, const IMapView& map) const;
  TextLabel labelRunwayEnd(const AirportElement&, const Runway&, bool first, const ChartPosition& position,
                           const MapConditions& map) const;
  // Not const, unlike the other private helpers, so const methods such as isMouseOver2D can't call
  // it.
  void requestWeather(const AirportElement&, IMapView& map, int index);

  // Held by reference, so the context must outlive the renderer.
  ISymbolContext& context;
  MapPainter painter;
  SymbolPicture highlight, centreLine;
  // Must stay above darkStyle: members are initialised in the order of their declaration, and
  // darkStyle is built from this one.
  AirportDisc disc;
  RunwayPainter runwayPainter;
  AirportDarkStyle darkStyle{disc};
  AirportLightICAOStyle lightStyle;
  AirportDiagram diagram;
  WeatherRenderer weather;
  Runways3D runways3D;
};
