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

// The static record of a loaded element. Renderers judge the element by it, too, so that their answers before
// and after loading can't differ.
StaticRecord staticRecordOf(const IChartElement& element);

// Whether an airway or a fix with these uses belongs to a network that the map shows.
inline bool isOnShownNetwork(const MapLayers& layers, bool lowAltUsage, bool highAltUsage) {
  return (lowAltUsage && layers.lowIFR) || (highAltUsage && layers.highIFR);
}
// Both judge a waypoint or a beacon by its static record: whether a shown airway uses it, and whether a 3D
// view shows it.
bool isOnShownAirway(const MapLayers& layers, const StaticRecord& navigationPoint);
bool isShownFix(const Layers3D& layers, const StaticRecord& navigationPoint);

// Whether the point lies within the map's panel and in the box, which counts from the position's pixel.
bool isMouseOverBox(const IMapView& map, const ChartPosition& position, const irr::core::rectf& box,
                    const irr::core::vector2di& point);
inline irr::core::rectf squareAround(float reach) { return {-reach, -reach, reach, reach}; }

// The side of a symbol that is drawn by itself in a place of that size: a share of the screen's shorter side,
// as far as it fits.
int getSketchSide(ICommonAppContext& app, const irr::core::dimension2di& place, double screenShare = 0.1);

// Keeps the labels of others off the square round `middle`. For a symbol without a label of its own.
void keepInSight(IMapView& map, const ChartPosition& middle, double side);
// A name as a label: on a plate that stands out from the text, or without one and a little smaller, as on a
// printed chart.
TextLabel labelOnPlate(std::wstring text, irr::video::SColor colour);
TextLabel bareLabel(std::wstring text, irr::video::SColor colour, float textScale = 0.8f);
// Shortens a name of more than 15 characters by its last words, or else to its beginning, and adds `mark`.
std::wstring shortenName(const std::wstring& name, const wchar_t* mark);
// "n/A" for a frequency that the chart or the pilot has left out.
std::string describeFrequency(const Frequency& frequency);
// The identifier, a blank and the name, as far as there are any.
std::wstring joinTitle(const std::string& identifier, const std::string& name);
