#pragma once

#include "engine/Engine.h"
#include "symbols/Style2D.h"

// The colours of what the map draws itself.
struct MapStyle {
  static const MapStyle& get(Style2D style);

  irr::video::SColor bgColor;             // where there is no terrain
  irr::video::SColor unknownGroundColor;  // until the terrain has come: like no land and no water
  // Unseen by itself, but soft edges are blended with it: unlike the ground, it would give them a fringe.
  irr::video::SColor emptyTileColor;
  irr::video::SColor waterColor, minColor;
  float ambientLight, ambientLightOfWarnings;
  irr::video::SColor trafficCallsignColor;
  irr::video::SColor zoomWidgetColor, zoomWidgetPressedColor;
  irr::video::SColor scaleColor, dragIconColor;
};

// Behind the name of what the pilot has selected, in every style.
inline const irr::video::SColor selectedColor(0xC8FF8A14);
