/*
 * Declares the BeaconRenderer for NDBs, which supplies its own picture, label, texts and 3D
 * drawing. Both priorities ignore the element: 900 and 102210 each stand below VORRenderer's 1000
 * and 102410, so changing one can change how NDBs rank against VORs.
 */
#pragma once

#include "symbols/points/BeaconRenderer.h"

class NDBRenderer : public BeaconRenderer {
 public:
  explicit NDBRenderer(ISymbolContext& context);

  int getPriority(const IChartElement&) const override { return 900; }
  int getSelectPriority(const IChartElement&) const override { return 102210; }
  std::string getSelectionListLabel(const IChartElement&, const units::UnitConverter&) const override;
  std::vector<std::string> getSelectionListDetails(const IChartElement&, const units::UnitConverter&,
                                                   bool highlighted) const override;
  Titles getTitles(const IChartElement&, const units::UnitConverter&) const override;
  void render3D(const IChartElement&, IMap3D& view, int index) override;

 private:
  Symbol getSymbol(const IChartElement&, Style2D style) const override;
  std::optional<TextLabel> getLabel(const IChartElement&, const MapConditions& map, int index) const override;

  SymbolPicture dark, light;
};
