/*
 * Declares the renderer of marks, which supplies the flag, the label and fixed priorities to
 * PointRenderer.
 */
#pragma once

#include "symbols/points/PointRenderer.h"

class MarkRenderer : public PointRenderer {
 public:
  explicit MarkRenderer(ISymbolContext& context);

  int getPriority(const IChartElement&) const override { return 600; }
  int getSelectPriority(const IChartElement&) const override { return 102010; }
  bool isPotentiallyRenderable(int index, const MapConditions& map, const StaticRecord&) const override;

 private:
  Symbol getSymbol(const IChartElement&, Style2D style) const override;
  std::optional<TextLabel> getLabel(const IChartElement&, const MapConditions& map, int index) const override;

  /* getSymbol hands out a pointer to this picture, so it has to live as long as the renderer. */
  SymbolPicture flag;
};
