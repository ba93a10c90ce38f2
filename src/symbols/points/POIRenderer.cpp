/*
 * Shows the names of places, with a picture for towns and summits, all driven by one table. A
 * place's type number picks a row, which says up to what map area the place is shown, which layer
 * switches it on, and its sort and colours. Visibility is judged from the type in the packed
 * record, and looks and texts from the type in the element, so both must use the same numbering.
 * PointRenderer then draws the picture and passes on the label that getLabel builds.
 */
#include "symbols/points/POIRenderer.h"

#include <algorithm>
#include <limits>

#include "chart/elements/POIElement.h"
#include "chart/elements/records/DetailsText.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "symbols/ISymbolContext.h"
#include "symbols/MapConditions.h"
#include "symbols/SymbolRules.h"

namespace {

// LAND and WATER are names without a picture. TOWN has both, and SUMMIT gets its name only on a
// closely zoomed map.
enum Sort { LAND, TOWN, WATER, SUMMIT };

struct PlaceKind {
  const char* name;
  double widestArea;  // as MapConditions::screenSquareDegrees
  // Says which layer flag the row obeys, besides the pois flag that every place needs.
  bool MapLayers::*layer;
  Sort sort;
  irr::u32 darkColour, lightColour;  // of its name
};

// The area is tested with <=, so a limit of 0 hides a kind at any area above zero.
constexpr double always = std::numeric_limits<double>::max(), never = 0;
// The flag behind `all` is tested for every place anyway, so those rows need no second layer.
constexpr auto all = &MapLayers::pois, cities = &MapLayers::cities, peaks = &MapLayers::peaks;
constexpr irr::u32 black = 0xFF000000, sand = 0xFFE6DCBE, grey = 0xFFD6D6D6, darkWater = 0xFF5CA8FF,
                   lightWater = 0xFF0A6E8C;

// By POIElement::POIType.
constexpr PlaceKind kinds[POIElement::NO_KIND + 1] = {{"Country", always, all, LAND, sand, black},
                                                      {"State", 63, cities, LAND, sand, 0xFF202020},
                                                      {"Region", never, cities, LAND, sand, 0xFF404040},
                                                      {"Province", never, cities, TOWN, 0xFFFF0000, black},
                                                      {"District", never, cities, TOWN, 0xFF00FF00, black},
                                                      {"County", never, cities, TOWN, 0xFF0000FF, black},
                                                      {"Municipality", 0.87, cities, TOWN, grey, black},
                                                      {"City", 0.87, cities, TOWN, grey, black},
                                                      {"Borough", 0.5, cities, TOWN, grey, black},
                                                      {"Suburb", 0.044, cities, TOWN, grey, black},
                                                      {"Town", 0.225, cities, TOWN, grey, black},
                                                      {"Village", 0.044, cities, TOWN, grey, black},
                                                      {"Hamlet", 0.0038, cities, TOWN, grey, black},
                                                      {"Continent", always, all, LAND, sand, black},
                                                      {"Archipelago", 2.5, all, LAND, sand, black},
                                                      {"Island", 0.5, all, LAND, sand, black},
                                                      {"Islet", 0.5, all, LAND, sand, black},
                                                      {"Sea", always, all, WATER, darkWater, lightWater},
                                                      {"Ocean", always, all, WATER, darkWater, lightWater},
                                                      {"Peak", 0.5, peaks, SUMMIT, 0xFFD2B478, 0xFF4C3F20},
                                                      {"Volcano", 0.5, peaks, SUMMIT, 0xFFF08C78, 0xFFAE1613},
                                                      {"Lake", 0.008, all, WATER, darkWater, lightWater},
                                                      {"Lake", 0.045, all, WATER, darkWater, lightWater},
                                                      {"Lake", 1.1, all, WATER, darkWater, lightWater},
                                                      {"Lake", 2.5, all, WATER, darkWater, lightWater},
                                                      {"", never, all, LAND, grey, black}};

constexpr float townScale = 0.4f, summitScale = 0.28f;

const POIElement& asPlace(const IChartElement& element) { return static_cast<const POIElement&>(element); }
// A number past the table falls back to the last row, whose limit keeps it off the map. A negative
// one turns into a huge unsigned number and ends there too.
const PlaceKind& kindOf(unsigned type) { return kinds[std::min<unsigned>(type, POIElement::NO_KIND)]; }
irr::u32 colourOf(const PlaceKind& kind, Style2D style) {
  return style == Style2D::DARK ? kind.darkColour : kind.lightColour;
}

// The dots count towards the length: 35 letters with a limit of 30 become 28 letters and two dots.
// The limit must be at least 2, or the subtraction wraps round.
void shorten(std::wstring& text, std::size_t longest) {
  if (text.size() > longest) text = text.substr(0, longest - 2) + L"..";
}

}  // namespace

// The highlight scale of 0 gives the selection ring no size, so a selected place isn't ringed.
POIRenderer::POIRenderer(ISymbolContext& context)
    : PointRenderer(context, 0),
      darkTown(context.getApp(), "poi"),
      lightTown(context.getApp(), "icaoPOI"),
      peak(context.getApp(), "peak") {}

bool POIRenderer::isPotentiallyRenderable(int, const MapConditions& map, const StaticRecord& record) const {
  const PlaceKind& kind = kindOf(record.bytes[1]);
  // A Town shows up to an area of 0.225 and a City up to 0.87, so zooming out drops the smaller
  // places first.
  return map.layers.pois && map.layers.*kind.layer && map.screenSquareDegrees <= kind.widestArea;
}

PointRenderer::Symbol POIRenderer::getSymbol(const IChartElement& element, Style2D style) const {
  const PlaceKind& kind = kindOf(asPlace(element).type);
  if (kind.sort == SUMMIT) return {&peak, summitScale, colourOf(kind, style)};
  // Without a picture the scale still matters, because requestLabel sizes the label's anchor by
  // it.
  if (kind.sort != TOWN) return {nullptr, townScale, colourOf(kind, style)};
  if (style == Style2D::DARK) return {&darkTown, townScale, kind.darkColour};
  // Only the dark picture takes the kind's colour. The light one is tinted white, partly
  // transparent over tiles.
  return {&lightTown, townScale, style == Style2D::LIGHT_TILES ? 0xC4FFFFFF : 0xFFFFFFFF};
}

// Sketches stand on dark windows.
PointRenderer::Symbol POIRenderer::getSketchSymbol(const IChartElement& element, Style2D) const {
  Symbol symbol = getSymbol(element, Style2D::DARK);
  // renderSketch uses the picture without testing it for null, so places that are a name alone on
  // the map borrow the town's picture here.
  if (!symbol.picture) symbol.picture = &darkTown;
  return symbol;
}

std::optional<TextLabel> POIRenderer::getLabel(const IChartElement& element, const MapConditions& map,
                                               int) const {
  constexpr double namedSummitsArea = 0.095, below = 180;
  constexpr float smallestText = 0.7f;
  const POIElement& place = asPlace(element);
  const PlaceKind& kind = kindOf(place.type);
  // Between areas of 0.095 and 0.5 a summit is a bare picture.
  if (kind.sort == SUMMIT && map.screenSquareDegrees > namedSummitsArea) return std::nullopt;

  TextLabel label =
      bareLabel(wrapName(convertUtf8ToWString(place.name)), colourOf(kind, map.style), smallestText);
  // Added after the wrapping, so the elevation gets a line of its own and doesn't count towards
  // the name's length.
  if (kind.sort == SUMMIT && place.elevationFeet)
    label.text +=
        L"\n" + convertStringToWString(formatAltitude(*place.elevationFeet, &context.getUnitConverter()));
  label.anchor.angle = below;
  label.alwaysShow = label.centerLines = true;
  return label;
}

std::wstring POIRenderer::wrapName(std::wstring name) {
  constexpr std::size_t line = 13, twoLines = 30, longestWord = 20;
  if (name.size() <= line) return name;
  shorten(name, twoLines);
  constexpr const wchar_t* separators = L" \t\n_-";
  // Both searches include index 13 itself, so a separator there is found by both and wins with
  // distance 0.
  const std::size_t before = name.find_last_of(separators, line),
                    after = name.find_first_of(separators, line);
  // Breaks at the separator closer to index 13. In "Fort Lauderdale Beach" they are at 4 and 15,
  // so the break comes after "Lauderdale". If there is none after, npos makes that distance huge
  // and the one before wins.
  const std::size_t nearest = before != name.npos && line - before <= after - line ? before : after;
  // A single long word can't be broken, so it is cut to 18 letters and two dots if it has more
  // than 20.
  if (nearest == name.npos)
    shorten(name, longestWord);
  else
    name[nearest] = L'\n';
  return name;
}

irr::core::rectf POIRenderer::getHitBox(int mapElementSize) const {
  return squareAround(mapElementSize * townScale);
}

std::string POIRenderer::getSelectionListLabel(const IChartElement& element,
                                               const units::UnitConverter& units) const {
  const POIElement& place = asPlace(element);
  std::string text = kindOf(place.type).name + (place.name.empty() ? "" : ": " + place.name);
  if (!place.elevationFeet) return text;
  // The list adds the unit, which the label on the map leaves out.
  return text + "\n(" + formatAltitude(*place.elevationFeet, &units) +
         convertWStringToUtf8String(units.getUnitLabel(units::ALTITUDE)) + ")";
}
