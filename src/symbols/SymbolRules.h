// What the renderers have in common.
#pragma once

#include <string>

#include "chart/elements/StaticRecord.h"
#include "symbols/LabelRequest.h"
#include "symbols/MapLayers.h"

class ICommonAppContext;
class IMapView;
struct Layers3D;

// The ink of the light styles.
constexpr irr::u32 chartBlue = 0xFF0012B4;

// A renderer judges a loaded element by this too, so that its two answers can't differ.
StaticRecord staticRecordOf(const IChartElement& element);

// Whether something of the airways, with these uses, belongs to a network that the map shows.
inline bool isOnShownNetwork(const MapLayers& layers, bool lowAltUsage, bool highAltUsage) {
  return (lowAltUsage && layers.lowIFR) || (highAltUsage && layers.highIFR);
}
// For the static record of a waypoint or a beacon.
bool isOnShownAirway(const MapLayers& layers, const StaticRecord& navigationPoint);
bool isShownFix(const Layers3D& layers, const StaticRecord& navigationPoint);

// Whether the point lies within the map's panel and in the box, which counts from the position's pixel.
bool isMouseOverBox(const IMapView& map, const ChartPosition& position, const irr::core::rectf& box,
                    const irr::core::vector2di& point);
inline irr::core::rectf squareAround(float reach) { return {-reach, -reach, reach, reach}; }

// How large a symbol is by itself in that place: a share of the screen's shorter side, as far as it fits.
int getSketchSide(ICommonAppContext& app, const irr::core::dimension2di& place, double screenShare = 0.1);

// For a symbol without a label: keeps the labels of others off the square round its middle.
void keepInSight(IMapView& map, const ChartPosition& middle, double side);
// A name as a label: on a plate that stands out from it, or bare and a little smaller, as on a printed chart.
TextLabel labelOnPlate(std::wstring text, irr::video::SColor colour);
TextLabel bareLabel(std::wstring text, irr::video::SColor colour, float textScale = 0.8f);
// A name of more than 15 characters loses its last words, or all but its beginning. `mark` then follows it.
std::wstring shortenName(const std::wstring& name, const wchar_t* mark);
// "n/A" for one that the chart or the pilot has left out.
std::string describeFrequency(const Frequency& frequency);
// The identifier, a blank and the name, as far as there are any.
std::wstring joinTitle(const std::string& identifier, const std::string& name);
