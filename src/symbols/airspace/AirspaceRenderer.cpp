/*
 * Decides which airspaces are shown, draws them on the map, in a side view and as sketches, finds
 * those under the finger and writes their list texts. Static records and elements go through the
 * same class rule. On the map the vertices are projected into `outline`, turned clockwise, filled
 * where the style asks for it, simplified and stroked with a tiled strip. render2D, renderSide and
 * isMouseOver2D share that buffer and refill it before use, so none of them may run while another
 * still needs its points.
 */
#include "symbols/airspace/AirspaceRenderer.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <span>

#include "chart/elements/AirspaceElement.h"
#include "chart/elements/AirspaceLimit.h"
#include "chart/elements/RemarksExtension.h"
#include "core/math/InsidePolygon.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/ClippedViewPort.h"
#include "gui/draw/Drawer2D.h"
#include "gui/draw/Outlines.h"
#include "gui/text/FlexibleFont.h"
#include "symbols/IMapView.h"
#include "symbols/ISymbolContext.h"
#include "symbols/airspace/AirspaceStyles.h"

using irr::core::rectf;
using irr::core::recti;
using irr::core::vector2df;
using Outline = std::span<vector2df>;

// The cast is unchecked: only airspace elements may be passed to this renderer.
static const AirspaceElement& asAirspace(const IChartElement& element) {
  return static_cast<const AirspaceElement&>(element);
}

// ---- which are shown, and in which order ----

static constexpr int belowEveryLimit = std::numeric_limits<int>::min();

// Used for records and for elements, so that the two tests follow one rule.
bool AirspaceRenderer::isClassShown(const std::string& name, int floorFeet, const MapConditions& map) const {
  constexpr double widestWithPatterns = 0.3;
  if (!map.layers.airspaces) return false;
  // Traffic patterns depend on the scale alone. Neither the height limit nor the list of
  // irrelevant classes applies to them.
  if (name == "TP") return map.screenSquareDegrees <= widestWithPatterns;
  // An unknown floor comes in as belowEveryLimit, which is above no limit, so such an airspace
  // isn't hidden for its height.
  if (floorFeet > map.airspacesBelowFeet) return false;
  return map.layers.irrelevant || name.empty() || !context.isIrrelevantAirspace(name);
}

bool AirspaceRenderer::isEnabled2D(const AirspaceElement& airspace, const MapConditions& map) const {
  // The kind of a RAS is known only from its name, which a static record doesn't give here. A RAS
  // can therefore pass isPotentiallyRenderable and still be refused at this point.
  if (airspace.Class == "RAS" && context.isIrrelevantAirspace(extractRASLocalType(airspace.name)))
    return false;
  return isClassShown(airspace.Class, airspace.bottomFeet.value_or(belowEveryLimit), map);
}

bool AirspaceRenderer::isPotentiallyRenderable(int, const MapConditions& map,
                                               const StaticRecord& record) const {
  // The record's floor is rounded: the true one is no lower than the step below.
  const unsigned code = record.getWord() & altitude_code::twelveBits;
  // Code 0 has no step below it, and code - 1 would wrap round as it is unsigned, so it counts as
  // an unknown floor. Taking the lower step means the record test may let too much through, but
  // doesn't hide an airspace that isEnabled2D would show.
  const int floorFeet =
      code == 0 ? belowEveryLimit : int(decode12BitAltitude(code - 1) / units::metresPerFoot);
  const std::string name(AirspaceElement::staticAirspaceClassNames[readStaticAirspaceClass(record)]);
  return isClassShown(name, floorFeet, map);
}

// How far the class's first letter is from "A".
static int getLetterRank(const AirspaceElement& airspace) {
  // An empty class reads the terminating zero and so ranks 65, farther than any capital letter.
  return std::abs(airspace.Class.c_str()[0] - 'A');
}

int AirspaceRenderer::getPriority(const IChartElement& element) const {
  // The first lies on top. Classes that aren't listed lie over all of them.
  static constexpr std::array<std::string_view, 33> listed{
      "A",  "B",  "C",   "CTR",     "D",   "RA",   "PA",  "UTA", "TMA", "TSA",    "OCA",
      "WA", "AA", "DA",  "CTA",     "MOA", "ADIZ", "NSA", "RAS", "AWY", "AMA",    "E",
      "F",  "G",  "TRA", "PROTECT", "TP",  "FIR",  "UIR", "DO",  "O",   "Border", "OTHER"};
  constexpr int belowAll = 400, letters = 26;
  const AirspaceElement& airspace = asAirspace(element);
  const auto place = std::ranges::find(listed, airspace.Class);
  // "A" gets 400 + 33 = 433 and "OTHER" 401.
  if (place != listed.end()) return belowAll + int(listed.end() - place);
  // From 434 up to 460, the latter for an unlisted class that begins with "A". The cap at 26 keeps
  // odd first characters from sinking among the listed classes.
  return belowAll + int(listed.size()) + 1 + letters - std::min(getLetterRank(airspace), letters);
}

// Smaller airspaces come first. Among those of a size the stricter class comes first, then the lower floor.
int AirspaceRenderer::getSelectPriority(const IChartElement& element) const {
  // A box with sides of 25.3 km, class C and a floor of 4000 feet gives 400 + 74000 + 800 + 90 =
  // 75290.
  constexpr int base = 400, largestSideMetres = 100000, highestFloorFeet = 40000, lastLetter = 10;
  const AirspaceElement& airspace = asAirspace(element);
  const int sideMetres = std::min<double>(std::sqrt(airspace.boxSquareMetres), largestSideMetres);
  // The division drops the part below 1000, so airspaces of nearly the same size tie and the class
  // and floor decide.
  const int bySize = (largestSideMetres - sideMetres) / 1000 * 1000;
  const int byClass = 100 * (lastLetter - std::min(getLetterRank(airspace), lastLetter));
  // Multiplied before it is divided, as whole numbers would otherwise give 0 for each floor below
  // the highest. An unknown floor counts as the ground and gets the full 100.
  const int byFloor =
      100 - 100 * std::clamp(airspace.bottomFeet.value_or(0), 0, highestFloorFeet) / highestFloorFeet;
  return base + bySize + byClass + byFloor;
}

// ---- drawing ----

static constexpr double usualWidthShare = 0.0037947, patternsPerScreenScale = 47.4346;

// A stroke is drawn on the right of its way. Clockwise that is the inside, so the points are brought into
// that order.
static void makeClockwise(Outline points) {
  // Sums the cross products of triangles that fan out from the first point. Y grows downwards on
  // the screen, so a positive sum means clockwise: (0, 0), (10, 0), (10, 10) gives 100. Fewer than
  // three points give 0 and stay as they are.
  double twiceTheArea = 0;
  for (std::size_t i = 2; i < points.size(); ++i) {
    const vector2df a = points[i - 1] - points[0], b = points[i] - points[0];
    twiceTheArea += double(a.X) * b.Y - double(a.Y) * b.X;
  }
  if (twiceTheArea < 0) std::reverse(points.begin(), points.end());
}

// An airspace that would tint the whole map isn't filled.
static bool isFilled(const AirspaceElement& airspace, const AirspaceStyle& style, const MapConditions& map) {
  // Very large airspaces are left out, and so is a map so close that one airspace could cover it.
  constexpr double largestSquareMetres = 5e9, closestFilled = 0.02;
  return style.shadeSurface && airspace.isFromSurface() && airspace.boxSquareMetres < largestSquareMetres &&
         map.screenSquareDegrees > closestFilled;
}

void AirspaceRenderer::render2D(const IChartElement& element, IMapView& map, int, bool selected) {
  const AirspaceElement& airspace = asAirspace(element);
  const MapConditions& conditions = map.getConditions();
  if (!airspace.hasBox || !isEnabled2D(airspace, conditions)) return;
  // The box is tested before the vertices are projected, which spares that work for airspaces off
  // the map.
  const rectf box = map.getProjection().toPixels({airspace.boxNorthWest, airspace.boxSouthEast});
  if (!map.getProjection().overlaps(box)) return;

  map.getProjection().toPixels(airspace.vertices, outline);
  // The span points into `outline`, so the points are reversed in place. This must come before
  // drawOutline, which relies on their order.
  makeClockwise({outline.pointer(), outline.size()});
  const AirspaceStyle& style = AirspaceStyle::of(airspace, conditions.style);
  // Filled before the strokes, so that they lie on top, and before drawOutline simplifies the
  // points.
  if (!selected && isFilled(airspace, style, conditions))
    context.getApp().getDrawer()->drawFilledPolygon(outline, style.fillColor, box.UpperLeftCorner,
                                                    box.LowerRightCorner, nullptr, 1);
  drawOutline(airspace, style, conditions, selected);
}

void AirspaceRenderer::drawOutline(const AirspaceElement& airspace, const AirspaceStyle& style,
                                   const MapConditions& map, bool selected) {
  constexpr double widestWithFullLines = 30;
  // The width follows the screen: at a scale of 1000 a style width of 1 gives about 3.8 pixels, or
  // 1.9 on a map of more than 30 square degrees.
  const float core = style.width * usualWidthShare * map.screenScale *
                     (map.screenSquareDegrees > widestWithFullLines ? 0.5 : 1);
  // The share of the stroke that lies outside the border: all of it where the airspace excludes
  // its inside, half for a shaded one from the surface, else none.
  const float outside = airspace.excludes ? 1 : airspace.isFromSurface() && style.shadeSurface ? 0.5f : 0;
  // The tolerance is the square of a quarter of the stroke's width, so thin lines keep more
  // detail. The strokes below all use the simplified points.
  optimizePolygon(outline, core * core / 16, true);

  // Divided by the scale, while the width is multiplied by it, so the pattern keeps its
  // proportions on screens of different sizes.
  const float pattern = style.patternScale * patternsPerScreenScale / map.screenScale;
  if (style.keyline) {
    const float edge = std::max(1.0f, core / 4), width = core + 2 * edge;
    // The keyline goes under the coloured stroke and shows by `edge` on both sides. Its outside
    // share is worked out anew to stay centred on it: core 8 and outside 0 give an edge of 2, a
    // width of 12 and a share of 2 / 12.
    drawStroke({*style.keyline, width, (outside * core + edge) / width, pattern, style.strip, style.joined});
  }
  drawStroke({style.color, core, outside, pattern, style.strip, style.joined});
  // Comes last, so that the glow lies over the coloured stroke.
  if (selected) drawStroke({0xFFFFFFFF, core, outside, 0.1f, "airspace_glow", true});
}

void AirspaceRenderer::drawStroke(const Stroke& stroke) {
  constexpr float softEdge = 1;  // pixels; a tile smooths no edge by itself
  const float width = stroke.width + softEdge;
  Drawer2D& drawer = *context.getApp().getDrawer();
  const float usualAntiAlias = drawer.getDefaultPolygonAntiAlias();
  // The soft edge is given as a share of the width: a stroke of 3 pixels is drawn 4 wide with
  // 0.25. The cap of a half matters for strokes thinner than a pixel. The default belongs to the
  // shared drawer, so it is put back after the drawing.
  drawer.setDefaultPolygonAntiAlias(std::min(softEdge / width, 0.5f));
  drawer.drawPolygon(outline, stroke.colour, width, stroke.pattern, getStrip(stroke.strip), true,
                     stroke.outside, stroke.isJoined);
  drawer.setDefaultPolygonAntiAlias(usualAntiAlias);
}

// No value means that the airspace has no place in the side view, and renderSide draws nothing for
// it.
std::optional<std::string> AirspaceRenderer::getSideLabel(const AirspaceElement& airspace) const {
  if (airspace.Class != "RAS") return airspace.Class;
  const std::string type = extractRASLocalType(airspace.name);
  if (type == "FIS" || context.isIrrelevantAirspace(type)) return std::nullopt;
  return type;
}

void AirspaceRenderer::renderSide(const AirspaceElement& airspace, const recti& box, const recti& panel) {
  constexpr irr::u32 fillAlpha = 0x60;
  if (!getSideLabel(airspace) || !box.isRectCollided(panel)) return;
  const AirspaceStyle& style = AirspaceStyle::of(airspace, context.getStyle2D());
  ICommonAppContext& app = context.getApp();
  irr::video::IVideoDriver* driver = app.getIrrlichtDevice()->getVideoDriver();

  recti visible = box;
  // The fill is cut to the panel by hand, as the clipping view port is set up only after it.
  visible.clipAgainst(panel);
  // The style's own alpha is replaced, so all fills are equally translucent.
  driver->draw2DRectangle(irr::video::SColor(fillAlpha << 24 | (style.color.color & 0xFFFFFF)), visible);

  const ClippedViewPort clip(driver, &panel);
  // Inside the clipped view port, positions count from its origin.
  const recti local = box - clip.getOrigin();
  const rectf edges(toFloatPixel(local.UpperLeftCorner), toFloatPixel(local.LowerRightCorner));
  // Empties the array but keeps its memory for the next outline.
  outline.set_used(0);
  for (const vector2df& corner : {edges.UpperLeftCorner,
                                  {edges.UpperLeftCorner.X, edges.LowerRightCorner.Y},
                                  edges.LowerRightCorner,
                                  {edges.LowerRightCorner.X, edges.UpperLeftCorner.Y}})
    outline.push_back(corner);
  const double screenScale = std::sqrt(app.getScreen().screenArea);
  // These corners run anticlockwise on the screen. With half of the stroke on each side that makes
  // no difference, so makeClockwise isn't needed.
  app.getDrawer()->drawPolygon(outline, style.color, style.width * usualWidthShare * screenScale,
                               style.patternScale * patternsPerScreenScale / screenScale,
                               getStrip(style.strip), true, 0.5f, style.joined);
}

irr::video::ITexture* AirspaceRenderer::getStrip(std::string_view name) {
  const auto [strip, isNew] = strips.try_emplace(name);
  // Loaded once for each name. The result is kept even if it is null, so a failed load isn't tried
  // again.
  if (isNew) strip->second = getPictureTexture(context.getApp(), "media/" + std::string(name) + ".png");
  return strip->second;
}

static std::string getSketchText(const AirspaceElement& airspace) {
  if (airspace.isTrafficPattern()) return "Traffic Pattern";
  if (airspace.Class == "RAS") return "Class: RAS (" + extractRASLocalType(airspace.name) + ")";
  return "Class: " + airspace.Class;
}

// Writes the airspace's class in its colour on a black plate.
void AirspaceRenderer::renderSketch(const IChartElement& element, const recti& place) {
  FlexibleFont* font = context.getApp().getFlexibleFont();
  if (!font) return;
  const AirspaceElement& airspace = asAirspace(element);
  const std::wstring text = convertUtf8ToWString(getSketchText(airspace));
  const irr::core::dimension2du size = font->getDimension(text.c_str());
  const irr::core::vector2di half(size.Width, size.Height);
  // The plate reaches the text's full width and height to each side of the centre, which makes it
  // twice the text's size. Whatever goes beyond `place` is cut off.
  const recti plate(place.getCenter() - half, place.getCenter() + half);
  context.getApp().getIrrlichtDevice()->getVideoDriver()->draw2DRectangle(0xFF000000, plate, &place);

  // The font is shared, so its settings must not leak into other texts. The edge level is restored
  // to what it was, the border to width 0 and black.
  const float usualEdgeLevel = font->getDefaultEdgeLevel();
  font->setDefaultBorderColor(0xFFFFFFFF);
  font->setDefaultBorderSize(0.025f);
  font->setDefaultEdgeLevel(0.4f);
  font->draw(text.c_str(), plate, AirspaceStyle::of(airspace, context.getStyle2D()).color, true, true,
             &place);
  font->setDefaultEdgeLevel(usualEdgeLevel);
  font->setDefaultBorderSize(0);
  font->setDefaultBorderColor(0xFF000000);
}

// ---- the pilot's finger ----

static bool isEdgeInView(const vector2df& from, const vector2df& to, const MapProjection& panel) {
  rectf box(from, from);
  box.addInternalPoint(to);
  // Cheap, but not enough for a slanting edge: its box can overlap the panel while the line passes
  // by a corner.
  if (!panel.overlaps(box)) return false;
  // The edge's line passes between the panel's corners when their distances from it differ in sign.
  const vector2df way = to - from, half(panel.size.Width / 2.0f, panel.size.Height / 2.0f);
  // In a panel of 200 by 100, the edge from (150, -60) to (260, 60) gives 110 * 110 + 120 * 50 =
  // 18100. The corners differ from the middle by at most 110 * 50 + 120 * 100 = 17500, so all lie
  // on one side and the edge isn't in view.
  const double ofMiddle = double(way.X) * (half.Y - from.Y) - double(way.Y) * (half.X - from.X);
  return std::abs(ofMiddle) <= std::abs(way.X) * half.Y + std::abs(way.Y) * half.X;
}

bool AirspaceRenderer::isMouseOver2D(const IMapView& map, const IChartElement& element, int,
                                     const irr::core::vector2di& point) const {
  const AirspaceElement& airspace = asAirspace(element);
  const MapProjection& panel = map.getProjection();
  const vector2df finger = toFloatPixel(point);
  // The box and the class are tested first, as projecting all vertices costs more.
  if (!panel.toPixels({airspace.boxNorthWest, airspace.boxSouthEast}).isPointInside(finger)) return false;
  if (!isEnabled2D(airspace, map.getConditions())) return false;

  panel.toPixels(airspace.vertices, outline);
  const Outline points(outline.pointer(), outline.size());
  if (!isInsidePolygon(finger, points)) return false;
  // An airspace that covers the whole panel has no edge in view and can't be picked there. The
  // remainder joins the last point to the first.
  for (std::size_t i = 0; i < points.size(); ++i)
    if (isEdgeInView(points[i], points[(i + 1) % points.size()], panel)) return true;
  return false;
}

// ---- texts ----

std::string AirspaceRenderer::getSelectionListLabel(const IChartElement& element,
                                                    const units::UnitConverter&) const {
  const AirspaceElement& airspace = asAirspace(element);
  if (airspace.Class == "RAS") return extractRASLocalType(airspace.name);
  return airspace.isTrafficPattern() ? "Traffic Pattern" : "Class " + airspace.Class;
}

static std::string describeLimits(const AirspaceElement& airspace, const units::UnitConverter& units) {
  const std::string top =
      airspace.topFeet ? describeAirspaceLimit(*airspace.topFeet, airspace.topReference, " ", units) : "UNL";
  // For a traffic pattern only the top is given.
  if (airspace.isTrafficPattern()) return top;
  const std::string floor =
      airspace.isFromSurface()
          ? "SFC"
          : describeAirspaceLimit(*airspace.bottomFeet, airspace.bottomReference, "", units);
  return floor + " - " + top;
}

std::vector<std::string> AirspaceRenderer::getSelectionListDetails(const IChartElement& element,
                                                                   const units::UnitConverter& units,
                                                                   bool highlighted) const {
  const AirspaceElement& airspace = asAirspace(element);
  if (!highlighted) return {describeLimits(airspace, units)};

  std::vector<std::string> lines;
  // Skips empty texts, so no heading stands without a value.
  const auto add = [&](const char* before, const std::string& text, const char* after = "") {
    if (!text.empty()) lines.push_back(before + text + after);
  };
  RemarksExtensions extensions;
  parseRemarksExtension(airspace.remarks, nullptr, &extensions);
  add("", airspace.name);
  add("", describeLimits(airspace, units));
  add("Code: ", extensions["t"]);
  add("Monitor: ", extensions["m"]);
  // "fn" is the heading of the "fr" line that follows, so it is left out when "fr" is empty.
  if (!extensions["fr"].empty()) add("", extensions["fn"], ": ");
  add("", extensions["fr"]);
  return lines;
}
