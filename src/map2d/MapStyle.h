#pragma once

#include "engine/Engine.h"
#include "symbols/Style2D.h"

// The colours of what the map draws itself.
struct MapStyle {
  static const MapStyle& get(Style2D style);

  irr::video::SColor bgColor;             // where there is no terrain
  irr::video::SColor unknownGroundColor;  // while the terrain is loading; unlike any land or water colour
  // The colour of a chart tile's transparent pixels. Soft edges are blended with it: a colour unlike the
  // ground would give them a fringe.
  irr::video::SColor emptyTileColor;
  irr::video::SColor waterColor, minColor;
  float ambientLight, ambientLightOfWarnings;
  irr::video::SColor trafficCallsignColor;
  irr::video::SColor zoomWidgetColor, zoomWidgetPressedColor;
  irr::video::SColor scaleColor, dragIconColor;
};

// The background of the selected element's name, in every style.
inline const irr::video::SColor selectedColor(0xC8FF8A14);
