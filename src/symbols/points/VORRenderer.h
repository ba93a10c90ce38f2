/*
 * Declares the BeaconRenderer for VORs and their relatives, with one picture for each of four
 * kinds and priorities that are the same for all of them.
 */
#pragma once

#include "symbols/points/BeaconRenderer.h"

class VORRenderer : public BeaconRenderer {
 public:
  explicit VORRenderer(ISymbolContext& context);

  int getPriority(const IChartElement&) const override { return 1000; }
  int getSelectPriority(const IChartElement&) const override { return 102410; }
  std::string getSelectionListLabel(const IChartElement&, const units::UnitConverter&) const override;
  std::vector<std::string> getSelectionListDetails(const IChartElement&, const units::UnitConverter&,
                                                   bool highlighted) const override;
  Titles getTitles(const IChartElement&, const units::UnitConverter&) const override;
  void render3D(const IChartElement&, IMap3D& view, int index) override;

 private:
  Symbol getSymbol(const IChartElement&, Style2D style) const override;
  Symbol getSketchSymbol(const IChartElement&, Style2D style) const override;
  std::optional<TextLabel> getLabel(const IChartElement&, const MapConditions& map, int index) const override;

  /* getSymbol hands out pointers to these members, so a Symbol must not outlive its renderer, and
     the pictures must not move while one is in use. */
  SymbolPicture plain, withDme, withTacan, tacan;
};
