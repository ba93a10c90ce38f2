/*
 * Holds the map's two sets of colours, one dark and one light, and picks one by style. Colours are
 * written as alpha, red, green, blue.
 */
#include "map2d/MapStyle.h"

const MapStyle& MapStyle::get(Style2D style) {
  // Built at the first call and kept until the program ends, so a frame can hold a reference to
  // it. The initialisers must keep the order of the fields in the header.
  static const MapStyle dark{.bgColor = 0xFF518949,
                             .unknownGroundColor = 0xFF1A1C22,
                             .emptyTileColor = 0x00283028,
                             .waterColor = 0xFF00326C,
                             .minColor = 0xFF000000,
                             .ambientLight = 0.5f,
                             .ambientLightOfWarnings = 0.5f,
                             .trafficCallsignColor = 0xFFFFFFFF,
                             .zoomWidgetColor = 0xA0FFFFFF,
                             .zoomWidgetPressedColor = 0xC8FFFFFF,
                             .scaleColor = 0xFFFFFFFF,
                             .dragIconColor = 0x80FFFFFF};
  // Here `minColor` equals `bgColor`, while in the dark set it is black.
  static const MapStyle light{.bgColor = 0xFFE8FFDB,
                              .unknownGroundColor = 0xFFE0E0E0,
                              .emptyTileColor = 0x00C0C0C0,
                              .waterColor = 0xFFA1CFE6,
                              .minColor = 0xFFE8FFDB,
                              .ambientLight = 0,
                              .ambientLightOfWarnings = 0.5f,
                              .trafficCallsignColor = 0xFF202020,
                              .zoomWidgetColor = 0xFF808080,
                              .zoomWidgetPressedColor = 0xFF808080,
                              .scaleColor = 0xFF000000,
                              .dragIconColor = 0x40606060};
  // Every style but DARK gets the light set, LIGHT_TILES included.
  return style == Style2D::DARK ? dark : light;
}
