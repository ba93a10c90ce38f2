/*
 * Settles questions that several renderers share: which fixes the layers show, whether the mouse
 * is over a symbol, how large a sketch may be and how names and frequencies read. The tests for
 * fixes see only the flags of a static record, so they work without the element itself. Both
 * functions that make a label from a text leave its anchor empty, and the caller must set it
 * before the map gets the label.
 */
#include "symbols/SymbolRules.h"

#include <algorithm>

#include "chart/elements/NavigationPoint.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "symbols/IMap3D.h"
#include "symbols/IMapView.h"

StaticRecord staticRecordOf(const IChartElement& element) {
  StaticRecord record;
  element.writeStaticData(record);
  return record;
}

bool isOnShownAirway(const MapLayers& layers, const StaticRecord& point) {
  return point.hasFlag(NavigationPoint::USED_BY_AIRWAYS) &&
         isOnShownNetwork(layers, point.hasFlag(NavigationPoint::LOW_ALT_USAGE),
                          point.hasFlag(NavigationPoint::HIGH_ALT_USAGE));
}

bool isShownFix(const Layers3D& layers, const StaticRecord& point) {
  // A stand-alone view skips the airway test, so fixes that no airway uses appear there too.
  return layers.standAlone || isOnShownAirway({.lowIFR = layers.lowIFR, .highIFR = layers.highIFR}, point);
}

bool isMouseOverBox(const IMapView& map, const ChartPosition& position, const irr::core::rectf& box,
                    const irr::core::vector2di& point) {
  const MapProjection& panel = map.getProjection();
  const bool isInPanel =
      point.X > 0 && point.Y > 0 && point.X < panel.size.Width && point.Y < panel.size.Height;
  // The box is relative, so the mouse is shifted first: with the position at pixel (300, 200), a
  // mouse at (310, 195) is tested as (10, -5).
  return isInPanel && box.isPointInside(toFloatPixel(point) - toFloatPixel(panel.toWholePixel(position)));
}

int getSketchSide(ICommonAppContext& app, const irr::core::dimension2di& place, double screenShare) {
  const irr::core::recti screen = getScreenArea(app);
  // On a screen of 1920 x 1080 a share of 0.1 allows 108 pixels; a place of 90 x 300 cuts that to
  // 90.
  return std::min(
      {int(std::min(screen.getWidth(), screen.getHeight()) * screenShare), place.Width, place.Height});
}

void keepInSight(IMapView& map, const ChartPosition& middle, double side) {
  map.addCallbackLabel({.anchor = {middle, 0, side, side}, .size = {}});
}

// The plate is dark under pale letters and white under dark ones: on no single grey could both be read.
TextLabel labelOnPlate(std::wstring text, irr::video::SColor colour) {
  constexpr irr::u32 dark = 0xFF202020, light = 0xFFFFFFFF;
  // Luminance above this counts as pale: 0xFF5D87FF has about 136 and gets the dark plate,
  // chartBlue about 30 and gets the white one.
  constexpr irr::f32 darkestPale = 100;
  return {.text = std::move(text),
          .anchor = {},
          .colour = colour,
          .drawBackground = true,
          .backgroundColour = colour.getLuminance() > darkestPale ? dark : light};
}

TextLabel bareLabel(std::wstring text, irr::video::SColor colour, float textScale) {
  return {.text = std::move(text), .anchor = {}, .colour = colour, .textScale = textScale};
}

std::wstring shortenName(const std::wstring& name, const wchar_t* mark) {
  constexpr std::size_t longest = 15, shortestWords = 4, beginning = 5;
  if (name.size() <= longest) return name;
  // The search runs backwards from index 15, so at most 15 characters stay. A blank before index 4
  // would leave too little, and five characters are kept instead: "La Konstantinopolis" becomes
  // "La Ko".
  const std::size_t blank = name.rfind(L' ', longest);
  return name.substr(0, blank != name.npos && blank >= shortestWords ? blank : beginning) + mark;
}

std::string describeFrequency(const Frequency& frequency) {
  return frequency.mhz > 0 && frequency.khz >= 0 && frequency.khz < 1000 ? frequency.toString() : "n/A";
}

std::wstring joinTitle(const std::string& identifier, const std::string& name) {
  return convertUtf8ToWString(identifier.empty() ? name : identifier + " " + name);
}
