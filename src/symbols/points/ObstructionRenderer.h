/*
 * Declares a PointRenderer whose symbol stands on its position instead of being centred there,
 * which is why it replaces the drawing, the hit box and the label request together. These three
 * must keep agreeing on where the symbol is.
 */
#pragma once

#include "symbols/points/PointRenderer.h"

// Shows the obstacles that reach up near the aircraft, in a colour that tells how near. While its altitude
// isn't known, all are shown, in red.
class ObstructionRenderer : public PointRenderer {
 public:
  explicit ObstructionRenderer(ISymbolContext& context);

  int getPriority(const IChartElement&) const override { return 350; }
  int getSelectPriority(const IChartElement&) const override { return 399; }
  bool isPotentiallyRenderable(int index, const MapConditions& map, const StaticRecord&) const override;
  // Answers from the packed record alone, while will2DMapChange also looks at the element and so
  // can rule out more.
  bool may2DMapPotentiallyChange(const MapConditions& map, const StaticRecord&, double fromMetres,
                                 double toMetres) const override;
  bool will2DMapChange(const MapConditions& map, const IChartElement&, double fromMetres,
                       double toMetres) const override;
  std::string getSelectionListLabel(const IChartElement&, const units::UnitConverter&) const override;
  bool isPotentiallyRenderable3D(int index, const IMap3D& view, const StaticRecord&) const override;
  void render3D(const IChartElement&, IMap3D& view, int index) override;

 private:
  Symbol getSymbol(const IChartElement&, Style2D style) const override;
  void requestLabel(const IChartElement&, IMapView& map, int index) const override;
  void drawSymbol(const IChartElement&, const IMapView& map, bool selected) const override;
  irr::core::rectf getHitBox(int mapElementSize) const override;

  SymbolPicture low, high;
  // Set once in the constructor and used for every obstacle in 3D, including both halves of a
  // group.
  irr::scene::IMesh* model;
};
