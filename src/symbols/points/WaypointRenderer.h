/*
 * Answers what a point renderer asks about a waypoint: whether it may be drawn on a map or in the
 * 3D view, with which symbol, sketch and label, and how it is titled and ranked in a selection.
 * `getPriority` ignores the element and gives 800 throughout, so waypoints don't differ in it.
 */
#pragma once

#include "symbols/points/PointRenderer.h"

// A waypoint that isn't public has neither picture nor label, but can be chosen where an airway passes it.
class WaypointRenderer : public PointRenderer {
 public:
  explicit WaypointRenderer(ISymbolContext& context);

  int getPriority(const IChartElement&) const override { return 800; }
  bool isPotentiallyRenderable(int index, const MapConditions& map, const StaticRecord&) const override;
  int getSelectPriority(const IChartElement&) const override;
  std::string getSelectionListLabel(const IChartElement&, const units::UnitConverter&) const override;
  Titles getTitles(const IChartElement&, const units::UnitConverter&) const override;
  bool isPotentiallyRenderable3D(int index, const IMap3D& view, const StaticRecord&) const override;
  void render3D(const IChartElement&, IMap3D& view, int index) override;

 private:
  // Private here, yet reachable through the base class, whose virtual functions these override.
  Symbol getSymbol(const IChartElement&, Style2D style) const override;
  Symbol getSketchSymbol(const IChartElement&, Style2D style) const override;
  std::optional<TextLabel> getLabel(const IChartElement&, const MapConditions& map, int index) const override;

  SymbolPicture waypoint, darkReportingPoint, lightReportingPoint;
};
