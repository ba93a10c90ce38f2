/*
 * Shows airports on the 2D map, in the 3D view and as a sketch, and supplies their texts for lists
 * and titles. In 2D the zoom decides between a style's symbol and the real runways on a disc, and
 * render2DText repeats that decision for the identifier. Visibility is judged from the static
 * record, and for a loaded airport shallDrawAirport adds what the record can't tell. A procedure's
 * target is exempt from the layer switches, but not from the 2D limit for untowered airports.
 */
#include "symbols/airport/AirportRenderer.h"

#include "chart/elements/AirportElement.h"
#include "chart/elements/airport/LandingNote.h"
#include "chart/elements/airport/RunwayEnds.h"
#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"
#include "symbols/IMap3D.h"
#include "symbols/IMapView.h"
#include "symbols/ISymbolContext.h"
#include "symbols/SymbolRules.h"
#include "symbols/airport/AirportTexts.h"

namespace {

// Limits of MapConditions::screenSquareDegrees.
constexpr double untoweredArea = 55, fullSizeArea = 15, centreLinesArea = 2.5;

const AirportElement& asAirport(const IChartElement& element) {
  // The cast is unchecked, so callers may pass nothing but airports.
  return static_cast<const AirportElement&>(element);
}

bool isFarOut(const MapConditions& map) { return map.screenSquareDegrees > fullSizeArea; }
// With a mapElementSize of 40 the symbol is 44 pixels wide, and 22 when zoomed far out.
int getSymbolSide(const MapConditions& map) { return int(map.mapElementSize * (isFarOut(map) ? 0.55 : 1.1)); }

bool showsRunways(const AirportElement& airport, const MapConditions& map) {
  constexpr double leastRadius = 1.5;  // in symbols
  // Runways are worth drawing only when they reach well beyond the symbol: at 44 pixels and 10
  // metres per pixel, the radius must exceed 660 metres.
  return airport.sketch &&
         airport.sketch->getRadiusMetres() > leastRadius * getSymbolSide(map) * map.metresPerPixel;
}

// A template because the 2D and the 3D layers are separate types that name these four switches
// alike.
template <class Layers>
bool isSwitchedOn(const Layers& layers, const StaticRecord& airport) {
  using enum AirportElement::Flag;
  // An airport must pass all four tests, so one switched-off trait hides it. There are two
  // exceptions: a heliport with a runway stays when heliports are off, and a towered airport stays
  // when gliders are off.
  return (layers.heliports || !airport.hasFlag(HELIPORT) || !airport.hasFlag(NO_RUNWAY)) &&
         (layers.privateAirports || !airport.hasFlag(PRIVATE)) &&
         (layers.glider || !airport.hasFlag(GLIDERS) || airport.hasFlag(TOWERED)) &&
         (layers.closed || !airport.hasFlag(CLOSED));
}

// The place that lies so far beyond the threshold, on the line from the runway's other end.
ChartPosition extend(const ChartPosition& threshold, const ChartPosition& otherEnd, double metres) {
  // The unit vector points from the threshold to the other end, and the negative length turns it
  // round: with the other end to the north, the place lies south of the threshold.
  return fromLocalFrame(threshold, toLocalFrame(threshold, otherEnd, 0).normalize() * -metres);
}

}  // namespace

// The diagram keeps references to this object's disc and runwayPainter, so a plain copy of the
// renderer would go on drawing with the original's members.
AirportRenderer::AirportRenderer(ISymbolContext& context)
    : context(context),
      painter(context.getApp()),
      highlight(context.getApp(), "selected"),
      centreLine(context.getApp(), "finalLine"),
      disc(context.getApp()),
      runwayPainter(context.getApp()),
      lightStyle(context.getApp()),
      diagram(context.getApp(), disc, runwayPainter),
      weather(context),
      runways3D(context.getApp()) {}

void AirportRenderer::renderSketch(const IChartElement& element, const irr::core::recti& place) {
  diagram.draw(asAirport(element), place);
}

bool AirportRenderer::isPotentiallyRenderable(int index, const MapConditions& map,
                                              const StaticRecord& record) const {
  // This limit comes before the test for a procedure's target, so on a map of more than 55 square
  // degrees an untowered airport is hidden even if it is one.
  if (map.screenSquareDegrees > untoweredArea && !record.hasFlag(AirportElement::TOWERED)) return false;
  return isSwitchedOn(map.layers, record) || context.isProcedureTarget(index);
}

// The static record can't tell a heliport's pad from a runway.
bool AirportRenderer::shallDrawAirport(const AirportElement& airport, const MapConditions& map,
                                       int index) const {
  const bool isPad = airport.isHeliport && airport.runways.size() == 1 &&
                     airport.runways[0].lengthFeet <= Runway::longestPadFeet;
  // The record is made afresh from the loaded airport and put through the same test as before
  // loading, so the two can't disagree. A pad then also needs the heliport switch or a procedure.
  return isPotentiallyRenderable(index, map, staticRecordOf(airport)) &&
         (!isPad || map.layers.heliports || context.isProcedureTarget(index));
}

void AirportRenderer::render2D(const IChartElement& element, IMapView& map, int index, bool selected) {
  constexpr double highlightScale = 2.5;
  const AirportElement& airport = asAirport(element);
  const MapConditions& conditions = map.getConditions();
  if (!shallDrawAirport(airport, conditions, index)) return;
  // Where the labels are already taken, the shapes are still drawn, but neither texts nor weather
  // are requested.
  const bool withLabels = !map.areLabelsTaken(index, selected);
  if (withLabels) requestWeather(airport, map, index);

  const irr::core::vector2di centre = map.getProjection().toWholePixel(airport.position);
  // The highlight goes beneath the symbol and is 2.5 times as wide, so it shows as a rim. The
  // selected airport gets no centre lines.
  if (selected)
    highlight.draw(centre, int(highlightScale * getSymbolSide(conditions)));
  else if (conditions.screenSquareDegrees < centreLinesArea && context.isProcedureTarget(index))
    drawCentreLines(airport, map, withLabels);

  if (!showsRunways(airport, conditions)) return drawSymbol(airport, map, withLabels);
  disc.drawGround(airport, centre, getSymbolSide(conditions));
  // The selected airport shows its identifier on the disc in place of its runways.
  if (selected)
    drawIdentifier(airport, map);
  else
    drawRunways(airport, map, withLabels);
}

// Passes the same two tests as the disc in render2D, so the identifier never lands on a symbol
// that has a label of its own.
void AirportRenderer::render2DText(const IChartElement& element, IMapView& map, int index) {
  const AirportElement& airport = asAirport(element);
  if (showsRunways(airport, map.getConditions()) && shallDrawAirport(airport, map.getConditions(), index))
    drawIdentifier(airport, map);
}

const IAirportStyle& AirportRenderer::getStyle(const MapConditions& map) const {
  if (map.style == Style2D::DARK) return darkStyle;
  return lightStyle;
}

void AirportRenderer::drawSymbol(const AirportElement& airport, IMapView& map, bool withLabel) const {
  constexpr double toTheRight = 80;
  const MapConditions& conditions = map.getConditions();
  const IAirportStyle& style = getStyle(conditions);
  const int side = getSymbolSide(conditions);
  style.render2DIcon(airport, map.getProjection().toWholePixel(airport.position), side);
  if (!withLabel) return;
  // A private airport gets no name; its square is only kept free of other labels.
  if (airport.isPrivate) return keepInSight(map, airport.position, side);
  TextLabel label = style.getLabel(airport, createAirportLabel(airport, conditions.screenSquareDegrees));
  // The name starts at an angle of 80, roughly opposite the weather at 270, so the two don't
  // compete for one side.
  label.anchor = {airport.position, toTheRight, double(side), double(side)};
  map.addTextLabel(label);
}

void AirportRenderer::drawRunways(const AirportElement& airport, IMapView& map, bool withLabels) const {
  constexpr double widestRunwayMetres = 100;  // more is a whole field, or a fault of the data
  const MapProjection& projection = map.getProjection();
  std::vector<RunwayLine> lines;
  for (const Runway& runway : airport.runways) {
    const auto [end0, end1] = selectAndCorrectThresholdPositions(airport, runway);
    // Water has no edges to show and gets a width of 0. A runway of 150 feet is 45.72 metres wide,
    // which at 10 metres per pixel is cut to 4 pixels.
    const double widthMetres =
        runway.isWater() ? 0 : std::min(runway.Width * units::metresPerFoot, widestRunwayMetres);
    lines.push_back({&runway, projection.toWholePixel(end0), projection.toWholePixel(end1),
                     int(widthMetres / map.getConditions().metresPerPixel)});
    if (!withLabels) continue;
    map.addTextLabel(labelRunwayEnd(airport, runway, true, end0, map.getConditions()));
    map.addTextLabel(labelRunwayEnd(airport, runway, false, end1, map.getConditions()));
  }
  // Called once with all lines and not per runway, so the painter knows the whole set.
  runwayPainter.draw(lines, map.getConditions().mapElementSize);
}

void AirportRenderer::drawCentreLines(const AirportElement& airport, IMapView& map, bool withLabels) const {
  constexpr float widthShare = 0.005f, dashesPerScreen = 40;
  const bool isNautical = context.getUnitConverter().getUnit(units::DISTANCE) == units::NAUTICAL_MILES;
  // The lines are ten units long in the pilot's own measure: 18520 metres with nautical miles,
  // otherwise 10000.
  const double metres = 10 * (isNautical ? units::metresPerNauticalMile : 1000);
  const float screenScale = float(map.getConditions().screenScale);
  irr::core::array<irr::core::vector2df> pixels;
  for (const Runway& runway : airport.runways) {
    const auto [end0, end1] = selectAndCorrectThresholdPositions(airport, runway);
    for (const bool first : {true, false}) {
      const ChartPosition threshold = first ? end0 : end1,
                          farEnd = extend(threshold, first ? end1 : end0, metres);
      map.getProjection().toPixels({threshold, farEnd}, pixels);
      // Width and dashes follow the screen's scale so that the lines look alike on any screen: at
      // a scale of 1000 the width is 5 and the dash value 0.04, or 40 per 1000 pixels.
      context.getApp().getDrawer()->drawPolygon(pixels, 0xFF00FF00, widthShare * screenScale,
                                                dashesPerScreen / screenScale, centreLine.get(), false, 0.5f,
                                                true);
      if (!withLabels) continue;
      // This label stands at the line's far end and not at the threshold, and it is marked to be
      // shown always, so that the line can be told from others.
      TextLabel label = labelRunwayEnd(airport, runway, first, farEnd, map.getConditions());
      label.alwaysShow = true;
      map.addTextLabel(label);
    }
  }
}

void AirportRenderer::drawIdentifier(const AirportElement& airport, const IMapView& map) const {
  if (airport.Ident.empty()) return;
  // Over a background the plate is a neutral grey; otherwise its colour tells whether there is a
  // tower.
  const irr::u32 plate = map.getConditions().hasBackground ? 0xFF404040
                         : airport.isTowered               ? 0xFF0F4888
                                                           : 0xFF882858;
  painter.drawText(map, airport.Ident, map.getProjection().toWholePixel(airport.position), 0xFFFFFFFF,
                   {0.5f, 0.5f}, plate);
}

// The label of a runway's end stands before the threshold. The labels of parallel runways start a little
// apart, so that the map can part them.
TextLabel AirportRenderer::labelRunwayEnd(const AirportElement& airport, const Runway& runway, bool first,
                                          const ChartPosition& position, const MapConditions& map) const {
  // The index comes from the runway's address, so `runway` must be an element of airport.runways
  // and not a copy. Indices 0, 1 and 2 give -5, 5 and 15 degrees, and index 3 starts again at -5.
  const double spread = 10. * ((&runway - airport.runways.data()) % 3) - 5;
  TextLabel label =
      getStyle(map).getRunwayLabel(convertUtf8ToWString(runway.getDesignator(first)), map.hasBackground);
  // Adding 180 turns the label away from the runway: for the first runway with a direction of 90,
  // the angle is 90 + 180 - 5 = 265, to the west of the threshold.
  label.anchor = {.position = position,
                  .angle = selectRunwayDirection(runway, first) + 180 + spread,
                  .turnsWithMap = true};
  return label;
}

void AirportRenderer::requestWeather(const AirportElement& airport, IMapView& map, int index) {
  constexpr double toTheLeft = 270;
  const int side = getSymbolSide(map.getConditions());
  // The map gets a pointer to `weather` and the airport's index, not a finished text, so `weather`
  // must live as long as the map may call it back.
  map.addCallbackLabel({&weather,
                        index,
                        {airport.position, toTheLeft, double(side), double(side)},
                        irr::core::dimension2du(side, side)});
}

bool AirportRenderer::isMouseOver2D(const IMapView& map, const IChartElement& element, int index,
                                    const irr::core::vector2di& point) const {
  const MapConditions& conditions = map.getConditions();
  // Reaches a little beyond the symbol's edge to make it easier to hit: with a mapElementSize of
  // 40, 26 pixels against a half width of 22, and 13 against 11 far out.
  const float reach = conditions.mapElementSize * (isFarOut(conditions) ? 0.325f : 0.65f);
  return shallDrawAirport(asAirport(element), conditions, index) &&
         isMouseOverBox(map, element.getPosition(), squareAround(reach), point);
}

int AirportRenderer::getSelectPriority(const IChartElement& element) const {
  return asAirport(element).isTowered ? 102530 : 102520;
}

std::string AirportRenderer::getSelectionListLabel(const IChartElement& element,
                                                   const units::UnitConverter&) const {
  const AirportElement& airport = asAirport(element);
  const std::string note = getLandingNote(airport);
  // Without an identifier the name takes its place, behind the note. The note may be empty, and
  // stripSpaces then removes the blank left at the end.
  return stripSpaces(airport.Ident.empty() ? note + airport.Name : airport.Ident + " " + note);
}

std::vector<std::string> AirportRenderer::getSelectionListDetails(const IChartElement& element,
                                                                  const units::UnitConverter&,
                                                                  bool highlighted) const {
  const AirportElement& airport = asAirport(element);
  const auto* group = findBestFrequencyForIndication(airport);
  // Null means that no frequency suits, and the name is then left out as well.
  if (!group) return {};
  std::vector<std::string> lines{group->first, listFrequencies(group->second)};
  // The name is added only where the list's label shows the identifier; otherwise the label holds
  // the name already.
  if (highlighted && !airport.Ident.empty() && !airport.Name.empty())
    lines.insert(lines.begin(), airport.Name);
  return lines;
}

IChartElementRenderer::Titles AirportRenderer::getTitles(const IChartElement& element,
                                                         const units::UnitConverter&) const {
  const AirportElement& airport = asAirport(element);
  const auto* group = findBestFrequencyForIndication(airport);
  return {createAirportTitle(airport),
          group ? convertUtf8ToWString(listFrequencies(group->second) + " " + group->first + "\n") : L""};
}

// There is no limit by zoom here; render3D limits the distance instead.
bool AirportRenderer::isPotentiallyRenderable3D(int index, const IMap3D& view,
                                                const StaticRecord& record) const {
  return isSwitchedOn(view.getLayers(), record) || context.isProcedureTarget(index);
}

void AirportRenderer::render3D(const IChartElement& element, IMap3D& view, int index) {
  constexpr double runwaysWithinMetres = 14000;
  const AirportElement& airport = asAirport(element);
  const double distance = calcDistance(view.getPosition(), airport.position);
  // The distance is tested first, so that the static record isn't built for airports out of range.
  if (distance >= IMap3D::elementRange || !isPotentiallyRenderable3D(index, view, staticRecordOf(airport)))
    return;
  // Farther away than 14 kilometres the label stands alone.
  if (distance < runwaysWithinMetres) runways3D.draw(airport, view);
  // The label floats at the viewer's own altitude. An unknown elevation is passed on as no value
  // and not as 0, which would mean sea level; 1000 feet become 304.8 metres.
  view.renderLabel({.text = airport.getIndicatedLabel(false, &context.getUnitConverter()),
                    .position = airport.position,
                    .distanceMetres = distance,
                    .labelHeight = view.getAltitude(),
                    .stemHeight = airport.elevationFeet
                                      ? std::optional(*airport.elevationFeet * units::metresPerFoot)
                                      : std::nullopt,
                    .textColour = 0xFF000000,
                    .boxColour = 0xFFC8C8C8});
}
