#pragma once

#include "chart/elements/GroundGeometryElement.h"
#include "engine/Engine.h"
#include "symbols/MapConditions.h"

// When and how a kind of ground geometry is shown.
struct GroundFeature {
  enum Sort { AIRPORT_WAY, AIRPORT_AREA, TRAFFIC, WATER, BORDER, OTHER };
  enum Pattern { PLAIN, HELIPAD, DASHED };

  // Null for a number that names no kind.
  static const GroundFeature* of(GroundGeometryElement::Kind kind);

  Sort sort;
  int depth;  // features of greater depth lie underneath
  // The feature is shown when one of these layers is on, and always when both are null.
  bool MapLayers::*layer, MapLayers::*otherLayer;
  double widestArea;  // as MapConditions::screenSquareDegrees
  irr::u32 colour;    // 0 where the map's style decides it
  Pattern pattern = PLAIN;
  float antiAlias = 0.33f;
  int usualWidthMetres = 20;  // for a line without a width
};

bool isGroundShown(const MapConditions& map, const StaticRecord& record);
irr::video::SColor getGroundColour(const GroundGeometryElement& ground, const MapConditions& map,
                                   bool selected);
