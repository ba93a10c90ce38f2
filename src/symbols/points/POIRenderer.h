#pragma once

#include "symbols/points/PointRenderer.h"

// The names of towns, islands, waters and peaks.
class POIRenderer : public PointRenderer {
 public:
  explicit POIRenderer(ISymbolContext& context);

  int getPriority(const IChartElement&) const override { return 250; }
  bool isPotentiallyRenderable(int index, const MapConditions& map, const StaticRecord&) const override;
  std::string getSelectionListLabel(const IChartElement&, const units::UnitConverter&) const override;

  // Breaks a name into at most two short lines.
  static std::wstring wrapName(std::wstring name);

 private:
  Symbol getSymbol(const IChartElement&, Style2D style) const override;
  Symbol getSketchSymbol(const IChartElement&, Style2D style) const override;
  std::optional<TextLabel> getLabel(const IChartElement&, const MapConditions& map, int index) const override;
  bool mayBeCovered() const override { return true; }  // else no label would find room in the mountains
  irr::core::rectf getHitBox(int mapElementSize) const override;

  SymbolPicture darkTown, lightTown, peak;
};
