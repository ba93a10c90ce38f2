#pragma once

#include "symbols/points/PointRenderer.h"

// What the renderers of VORs and NDBs share.
class BeaconRenderer : public PointRenderer {
 public:
  bool isPotentiallyRenderable(int index, const MapConditions& map, const StaticRecord&) const override;
  bool isPotentiallyRenderable3D(int index, const IMap3D& view, const StaticRecord&) const override;

 protected:
  // On a map that is wider than `allShownArea`, only the beacons that the shown airways need remain.
  BeaconRenderer(ISymbolContext& context, double allShownArea)
      : PointRenderer(context), allShownArea(allShownArea) {}

 private:
  double allShownArea;
};
