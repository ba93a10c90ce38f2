/*
 * Selects the aircraft to show, lays each out as a Mark in panel pixels and then draws the marks.
 * Their order from bottom to top serves both for painting and for deciding whose text gives way.
 * leaveOutCoveredTexts() needs the boxes of all marks, so nothing is drawn before the layout is
 * finished. Texts are measured and drawn under the same font scale, otherwise they wouldn't fit
 * their boxes.
 */
#include "map2d/layers/TrafficLayer.h"

#include <algorithm>
#include <cmath>
#include <ranges>

#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "core/warnings/TrafficAndObstacleColour.h"
#include "gui/EngineHelpers.h"
#include "gui/text/FontScale.h"
#include "gui/text/RimmedFont.h"
#include "map2d/MapDrawing.h"
#include "map2d/MapFrame.h"
#include "panels/IPanelContext.h"
#include "sensors/SensorManager.h"
#include "sensors/manager/NearestTraffic.h"

using irr::core::vector2di;
using irr::video::SColor;

static constexpr float heightScale = 0.75f, callSignScale = 0.5f;  // relative to the usual text size

TrafficLayer::TrafficLayer(IPanelContext& context)
    : context(context),
      arrowhead(getPictureTexture(context, "media/traffic.png")),
      withoutTrack(getPictureTexture(context, "media/traffic_still.png")) {}

// A limit of 0 switches the filter off, and a target of unknown height passes it. The height is
// rounded to whole feet first: with a limit of 3000, 2999.6 feet is filtered out and 2999.4 is
// not.
static bool isFilteredOut(std::optional<double> metresAbove, int limitFeet) {
  const double metresPerFoot = units::UnitConverter::lengthFactors[units::METRES][units::FEET];
  return limitFeet > 0 && metresAbove && std::round(std::abs(*metresAbove) / metresPerFoot) >= limitFeet;
}

void TrafficLayer::draw(const MapFrame& frame) {
  const SensorManager& sensors = context.getSensorManager();
  const auto* traffic = sensors.getData<Traffic_Data>(ISensorData::TRAFFIC);
  if (!traffic || !context.getFlexibleFont()) return;
  // The position is tested first because a later condition dereferences it.
  const auto isShown = [&](const TrafficElement& target) {
    return target.position && !sensors.isOwnAircraft(target) &&
           frame.view.isInSight(frame.view.toPanel(*target.position)) &&
           !isFilteredOut(sensors.getHeightAbove(target), frame.settings.trafficFilterFeet);
  };
  std::vector<const Traffic_Data::Target*> shown;
  for (const Traffic_Data::Target& target : traffic->targets)
    if (isShown(target.second)) shown.push_back(&target);
  const auto isWarnedOf = [&](const TrafficElement& target) { return sensors.isWarnedOf(target); };
  keepNearest(shown, sensors.getPosition(), isWarnedOf, mostTargetsInView);
  sortFromBottomToTop(
      shown, [&](const TrafficElement& target) { return sensors.getHeightAbove(target); }, isWarnedOf);
  std::vector<Mark> marks;
  for (const auto* target : shown)
    marks.push_back(layOut(frame, target->second, sensors.getHeightAbove(target->second)));
  leaveOutCoveredTexts(marks);
  for (const Mark& mark : marks) drawMark(frame, mark);
}

static irr::core::recti getSymbolBox(const irr::core::vector2df& place, int size) {
  const vector2di half(size / 2, size / 2), middle = roundToPixel(place);
  return {middle - half, middle + half};
}

// The rest of a covered height would read like another one.
void TrafficLayer::leaveOutCoveredTexts(std::vector<Mark>& marks) {
  // Holds the boxes of the marks painted later, as the loop runs from the topmost down. A mark's
  // own symbol is added after its plate has been tested, and a height that is left out blocks none
  // below it.
  std::vector<irr::core::recti> above;
  for (Mark& mark : std::views::reverse(marks)) {
    const auto covers = [&](const irr::core::recti& box) { return box.isRectCollided(mark.plate); };
    mark.hasTexts = mark.height.empty() || std::ranges::none_of(above, covers);
    if (mark.hasTexts) above.push_back(mark.plate);
    above.push_back(getSymbolBox(mark.place, mark.size));
  }
  // This needs the final hasTexts of all marks, hence a second pass. A call sign doesn't collide
  // with its own height, since its box starts where the plate ends and a shared edge is no
  // collision.
  for (Mark& mark : marks) {
    const auto wouldCover = [&](const Mark& other) {
      return other.hasTexts && !other.height.empty() && mark.callSignBox.isRectCollided(other.plate);
    };
    if (std::ranges::any_of(marks, wouldCover)) mark.callSign.clear();
  }
}

// Texts below a target in this place would hide the own aircraft.
static bool isJustAboveOwnAircraft(const MapFrame& frame, const irr::core::vector2df& place, int size) {
  // Y grows downwards, so a smaller one is higher on the panel. With a size of 40 the target
  // counts as near within 80 pixels.
  const irr::core::vector2df own = frame.view.toPanel(frame.view.getAircraft());
  return place.Y < own.Y && place.getDistanceFrom(own) < 2 * size;
}

// The place of a line of text whose upper edge is centred on `top`, with room for the letters' border.
static irr::core::recti getTextBox(IPanelContext& context, const std::wstring& text, const vector2di& top) {
  const irr::core::dimension2di size = measureText(context, text);
  const vector2di half(size.Width / 2 + 2, 0);
  return {top - half, top + half + vector2di(0, size.Height)};
}

TrafficLayer::Mark TrafficLayer::layOut(const MapFrame& frame, const TrafficElement& target,
                                        std::optional<double> metresAbove) const {
  constexpr double sizeShare = 0.0395285, widestAtFullSize = 15;
  const MapConditions& map = frame.conditions;
  Mark mark{.target = &target, .place = frame.view.toPanel(*target.position)};
  mark.size = sizeShare * map.screenScale * (map.screenSquareDegrees > widestAtFullSize ? 0.5 : 1);

  // The height of the texts in lines of the usual size: 0.75 + 0.5 = 1.25 with both. Above the
  // symbol, with lines of 20 pixels, they start 25 pixels over its upper edge and so end at it.
  const double lines = (metresAbove ? heightScale : 0) + (target.name.empty() ? 0 : callSignScale);
  vector2di top = roundToPixel(mark.place);
  top.Y += isJustAboveOwnAircraft(frame, mark.place, mark.size)
               ? -mark.size / 2 - int(lines * measureText(context, L"0").Height)
               : mark.size / 2;
  // Without a height the plate stays a point, and the call sign moves up to its place.
  mark.plate = {top, top};
  if (metresAbove) {
    mark.height =
        formatHeight(context.getUnitConverter().convert(units::ALTITUDE, *metresAbove, units::METRES));
    mark.colour = TrafficAndObstacleColour::ofTraffic(*metresAbove);
    const FontScale smaller(*context.getFlexibleFont(), heightScale);
    mark.plate = getTextBox(context, mark.height, top);
    // What the map's edge leaves of a height would read like another one.
    const int width = map.panelSize.Width;
    // A plate from -12 to 40 moves right by 12; one from 160 to 210 on a panel of 200 moves left
    // by 10. The call sign stays centred on the target.
    mark.plate += vector2di(
        std::max(0, -mark.plate.UpperLeftCorner.X) - std::max(0, mark.plate.LowerRightCorner.X - width), 0);
  }
  mark.callSign = convertStringToWString(target.name);
  const FontScale smaller(*context.getFlexibleFont(), callSignScale);
  mark.callSignBox = getTextBox(context, mark.callSign, {top.X, mark.plate.LowerRightCorner.Y});
  return mark;
}

void TrafficLayer::drawMark(const MapFrame& frame, const Mark& mark) {
  const TrafficElement& target = *mark.target;
  const SColor paleBlue(0xFF87A3FF);
  if (target.trackDegrees)
    drawSymbol(context, arrowhead, mark.place, mark.size, *target.trackDegrees - frame.view.getTopTrack(),
               paleBlue);
  else
    drawSymbol(context, withoutTrack, mark.place, mark.size, 0, paleBlue);
  // A covered height takes the call sign with it.
  if (!mark.hasTexts) return;
  if (!mark.height.empty()) drawHeight(mark);
  if (!mark.callSign.empty()) drawCallSign(frame, mark);
}

// Draws the height on a plate, since it may lie on any ground, on names, and on the own aircraft.
void TrafficLayer::drawHeight(const Mark& mark) {
  const FontScale smaller(*context.getFlexibleFont(), heightScale);
  fillBox(context, mark.plate, 0xFF000000);
  drawCentredText(context, mark.height, mark.plate, mark.colour);
}

void TrafficLayer::drawCallSign(const MapFrame& frame, const Mark& mark) {
  FlexibleFont& font = *context.getFlexibleFont();
  const FontScale smaller(font, callSignScale);
  // The optional keeps the rim until the text is drawn, and has one only in the dark style.
  std::optional<RimmedFont> rimmed;
  if (frame.conditions.style == Style2D::DARK) rimmed.emplace(font);
  drawCentredText(context, mark.callSign, mark.callSignBox, frame.style.trafficCallsignColor);
}

// The sign is chosen before rounding: 347 gives +350, -347 gives -350, and 4 gives +0.
std::wstring TrafficLayer::formatHeight(double height) {
  return (height > 0 ? L"+" : L"") + std::to_wstring(std::lround(height / 10) * 10);
}
