/*
 * Holds one row of display rules per kind of ground geometry and answers from it whether a feature
 * is shown and in what colour. The visibility test works on the static record alone, so it needs
 * no loaded element: it checks the layers, then the map's width, then the size of waters. The
 * colour function overrides the row for selected features, waters and highways.
 */
#include "symbols/lines/GroundFeature.h"

using Ground = GroundGeometryElement;
using enum GroundFeature::Sort;
using enum GroundFeature::Pattern;

namespace {

constexpr double airportArea = 0.085, borderArea = 11, waterArea = 27;
constexpr auto taxiways = &MapLayers::taxiways, borders = &MapLayers::countryborders,
               water = &MapLayers::water;
// `byStyle` marks a row whose colour getGroundColour works out itself, so the 0 is not meant to be
// drawn.
constexpr irr::u32 byStyle = 0, taxiway = 0xFF323232, apron = 0xFF191919, closed = 0xFF9B4B4B,
                   building = 0xFFC8C8C8, border = 0xFFFF00FF;
constexpr float sharp = 0.25f, soft = 0.33f;

// By GroundGeometryElement::Kind.
constexpr GroundFeature features[Ground::NO_KIND + 1] = {
    {AIRPORT_WAY, 9, taxiways, nullptr, airportArea, taxiway, PLAIN, sharp},  // lighted
    {AIRPORT_WAY, 9, taxiways, nullptr, airportArea, taxiway, PLAIN, sharp},
    {AIRPORT_WAY, 11, taxiways, nullptr, airportArea, closed, PLAIN, sharp},
    {AIRPORT_AREA, 10, taxiways, nullptr, airportArea, apron, PLAIN, sharp},  // lighted
    {AIRPORT_AREA, 10, taxiways, nullptr, airportArea, apron, PLAIN, sharp},
    {AIRPORT_AREA, 11, taxiways, nullptr, airportArea, closed, PLAIN, sharp},
    {AIRPORT_AREA, 8, taxiways, nullptr, airportArea, building},  // terminal
    {AIRPORT_AREA, 6, taxiways, nullptr, airportArea, 0xFFFFFFFF, HELIPAD},
    {AIRPORT_AREA, 8, taxiways, nullptr, airportArea, building},  // hangar
    {TRAFFIC, 17, &MapLayers::highways, nullptr, 4.21, byStyle, PLAIN, soft, 12},
    {TRAFFIC, 18, &MapLayers::railways, nullptr, 0.44, 0xFFFFFFFF, DASHED, soft, 1},
    {WATER, 20, water, nullptr, waterArea, byStyle},  // river
    {WATER, 19, &MapLayers::coastlines, nullptr, 12, byStyle},
    {WATER, 20, water, nullptr, waterArea, byStyle},  // lake
    {BORDER, 12, borders, nullptr, borderArea, border, DASHED},
    {BORDER, 13, borders, &MapLayers::highways, borderArea, border, DASHED},
    {BORDER, 14, borders, &MapLayers::railways, borderArea, border, DASHED},
    {BORDER, 16, borders, water, borderArea, border, DASHED},
    {BORDER, 15, borders, &MapLayers::coastlines, borderArea, border, DASHED},
    {AIRPORT_AREA, 7, taxiways, nullptr, airportArea, 0xFF000000, PLAIN, sharp},  // runway
    {OTHER, 30, nullptr, nullptr, airportArea, 0xFF000000}};

// A border that follows another feature has two layers and shows when either is on. A border along
// a river, say, appears with the borders or with the water.
bool isSwitchedOn(const GroundFeature& feature, const MapLayers& layers) {
  return !feature.layer || layers.*feature.layer || (feature.otherLayer && layers.*feature.otherLayer);
}

// Any one of three tests hides the water. The last compares areas: on a panel that covers 10,000
// square kilometres, water under 1 square kilometre is dropped. An area byte of 0 skips that test.
bool isWaterTooSmall(const MapConditions& map, const StaticRecord& record) {
  constexpr double pondsArea = 0.0875, leastShareOfView = 0.0001;
  const bool isBrook = Ground::getStaticKind(record) == Ground::RIVER && record.hasFlag(Ground::IS_LINE) &&
                       record.hasFlag(Ground::HAS_NO_SIZE);
  const std::uint8_t areaByte = Ground::getStaticAreaByte(record);
  return (isBrook && map.screenSquareDegrees > airportArea) ||
         (record.hasFlag(Ground::HAS_SMALL_BOX) && map.screenSquareDegrees > pondsArea) ||
         (areaByte && decodeArea(areaByte) < map.panelSquareMetres * leastShareOfView);
}

// In the dark style, tarmac is as dark as the lowland, so it gets a lighter colour.
irr::u32 onDarkGround(irr::u32 colour) {
  // The choice goes by the colour's value, so a new kind with the taxiway or apron colour is
  // lightened too. Closed tarmac keeps its own colour.
  return colour == taxiway ? 0xFF787878 : colour == apron ? 0xFF5A5A5A : colour;
}

irr::u32 waterColour(Style2D style) {
  return style == Style2D::DARK ? 0xFF00326C : style == Style2D::LIGHT ? 0xFFA1CFE6 : 0x40A1CFE6;
}

}  // namespace

const GroundFeature* GroundFeature::of(Ground::Kind kind) {
  // The kind is used as the index, so the rows must keep the order of the enum, with NO_KIND as
  // the last.
  return kind <= Ground::NO_KIND ? &features[kind] : nullptr;
}

bool isGroundShown(const MapConditions& map, const StaticRecord& record) {
  const GroundFeature* feature = GroundFeature::of(Ground::getStaticKind(record));
  // The null test has to come first, since a record may hold a number without a row.
  return feature && isSwitchedOn(*feature, map.layers) && map.screenSquareDegrees <= feature->widestArea &&
         !(feature->sort == WATER && isWaterTooSmall(map, record));
}

// The kind must have a row, as the pointer is not tested here. The order of the cases matters:
// selection beats everything, and the coastline is handled before the other waters because it has
// their sort and would else get their colour.
irr::video::SColor getGroundColour(const Ground& ground, const MapConditions& map, bool selected) {
  const GroundFeature& feature = *GroundFeature::of(ground.type);
  if (selected) return feature.sort == WATER ? 0xD2FF8000 : 0xA0FF8000;
  if (ground.type == Ground::COASTLINE) return map.layers.terrainEnable ? 0xDC000000 : 0xDC808080;
  if (feature.sort == WATER) return waterColour(map.style);
  if (ground.type != Ground::HIGHWAY)
    return map.style == Style2D::DARK ? onDarkGround(feature.colour) : feature.colour;
  // In the styles other than dark, a highway drawn as a line is red, while one that is an area
  // stays brown.
  return map.style == Style2D::DARK || ground.geotype == Ground::AREA ? 0xFF593721 : 0xFFFF0000;
}
