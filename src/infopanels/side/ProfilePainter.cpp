/*
 * Turns samples and altitudes into pixels through the scale and draws them, clipped to the panel.
 * Two members link the layers: drawText() adds the place of a text to `written`, and
 * drawAircraft() leaves its own in `aircraftPlace`. Later layers look at these places before they
 * choose their own, so the order of the calls decides what gives way to what. The aircraft has to
 * come before the altitude figures, the handles and the airspace names. Neither member is cleared,
 * so a painter that is kept for a second frame would avoid things that are no longer there.
 */
#include "infopanels/side/ProfilePainter.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "chart/IChart.h"
#include "chart/elements/AirspaceElement.h"
#include "core/math/Rectangles.h"
#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "core/units/UnitConverter.h"
#include "gui/EngineHelpers.h"
#include "gui/draw/ClippedViewPort.h"
#include "gui/draw/Drawer2D.h"
#include "gui/text/RimmedFont.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"
#include "procedures/profile/RouteProfile.h"
#include "symbols/ChartRenderers.h"
#include "symbols/MapProjection.h"
#include "symbols/airspace/AirspaceRenderer.h"

using irr::core::dimension2df;
using irr::core::dimension2di;
using irr::core::recti;
using irr::core::vector2df;
using irr::core::vector2di;
using irr::video::SColor;

static const SColor white(0xFFFFFFFF), black(0xFF000000);
static constexpr double scaleFigureIndent = 0.0125;  // of the screen

ProfilePainter::Pictures::Pictures(IPlanningContext& context)
    : aircraft(getPictureTexture(context, "media/plane_side.png")),
      tick(getPictureTexture(context, "media/roundline.png")),
      entry(getPictureTexture(context, "media/entry.png")),
      course(getPictureTexture(context, "media/course.png")),
      handle(getPictureTexture(context, "media/drag.png")),
      pointer(getPictureTexture(context, "media/aoaPointer.png")) {}

ProfilePainter::ProfilePainter(IPlanningContext& context, const Pictures& pictures,
                               const SideProfile& profile, const ProfileScale& scale)
    : context(context),
      driver(context.getIrrlichtDevice()->getVideoDriver()),
      drawer(*context.getDrawer()),
      pictures(pictures),
      profile(profile),
      scale(scale),
      panel(scale.panel) {}

// On a screen of 1920 by 1080 pixels a share of 0.01 is 19.2 pixels, and it is the same at 1080 by
// 1920.
float ProfilePainter::getShareOfScreen(double share) const {
  const ScreenParameters& screen = context.getScreen();
  return float(std::max(screen.screenWidth, screen.screenHeight) * share);
}

void ProfilePainter::drawPicture(irr::video::ITexture* picture, vector2df point, dimension2df size,
                                 SColor colour, float rotation, vector2df pivot) const {
  // Callers give points of the screen, but under this clip drawing counts from the clip's origin,
  // which is therefore subtracted below.
  const ClippedViewPort clip(driver, &panel);
  if (clip.isEmpty() || !picture) return;
  // Clamping keeps the opposite edge of the picture from showing as a faint line at its border.
  // The wrap and the colour belong to the shared drawer, so both are set back after the draw.
  drawer.setTextureWrap(irr::video::ETC_CLAMP_TO_EDGE, irr::video::ETC_CLAMP_TO_EDGE);
  drawer.setColor(colour);
  drawer.draw(picture, point - toFloatPixel(clip.getOrigin()), size, rotation, pivot);
  drawer.setColor(white);
  drawer.setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
}

// Without a font the size is empty, and the callers' layout goes on with zeros.
dimension2di ProfilePainter::measure(const std::wstring& text) const {
  FlexibleFont* font = context.getFlexibleFont();
  return font ? irr::core::dimension2di(font->getDimension(text.c_str())) : irr::core::dimension2di();
}

recti ProfilePainter::findPlaceOfText(const std::wstring& text, vector2df point, vector2df pivot) const {
  const dimension2di size = measure(text);
  const int margin = getTextMargin();
  // The lower limit is applied last, so a text that is too long starts at the left or top edge and
  // loses its end instead of its beginning. In a panel from 100 to 300 with a margin of 5, a text
  // of 240 pixels may start at 55 at most, but is then put at 105. std::clamp would not allow
  // limits in that order.
  const auto place = [](float wanted, int length, int begin, int end) {
    return int(std::max(std::min(wanted, float(end - length)), float(begin)));
  };
  const vector2di corner(place(point.X - pivot.X * float(size.Width), size.Width,
                               panel.UpperLeftCorner.X + margin, panel.LowerRightCorner.X - margin),
                         place(point.Y - pivot.Y * float(size.Height), size.Height, panel.UpperLeftCorner.Y,
                               panel.LowerRightCorner.Y));
  return {corner, size};
}

void ProfilePainter::drawText(const std::wstring& text, vector2df point, vector2df pivot) {
  if (!context.getFlexibleFont()) return;
  const recti place = findPlaceOfText(text, point, pivot);
  const RimmedFont rimmed(*context.getFlexibleFont());
  // The place is recorded in the same step as it is drawn, so a text can't be missed by later
  // calls of isFree(). The text is centred in a rectangle of its own size.
  context.getFlexibleFont()->draw(text.c_str(), written.emplace_back(place), white, true, true, &panel);
}

// Rectangles that only share an edge don't collide, so a text may stand directly beside another.
bool ProfilePainter::isFree(const recti& place) const {
  return !aircraftPlace.isRectCollided(place) &&
         std::ranges::none_of(written, [&](const recti& text) { return text.isRectCollided(place); });
}

// The limits of the airspace are drawn as heights above the sea, whatever their reference.
recti ProfilePainter::getBox(const AirspaceCrossing& crossing, const AirspaceElement& airspace) const {
  // A limit that is not set opens the box to the panel's edge. One that is set is held within a
  // panel's height of the panel, because a very high limit on a low ceiling would give a pixel too
  // large for an int. For a panel from 400 to 600 the edges stay between 200 and 800.
  const auto getEdge = [&](std::optional<int> feet, int otherwise) {
    const float beyond = float(panel.getHeight());  // far enough for its outline to be out of sight
    return feet ? int(std::clamp(scale.getY(*feet * units::metresPerFoot),
                                 float(panel.UpperLeftCorner.Y) - beyond,
                                 float(panel.LowerRightCorner.Y) + beyond))
                : otherwise;
  };
  return {int(std::lround(scale.getX(crossing.firstSample))),
          getEdge(airspace.topFeet, panel.UpperLeftCorner.Y),
          int(std::lround(scale.getX(crossing.endSample))),
          getEdge(airspace.bottomFeet, panel.LowerRightCorner.Y)};
}

// The boxes and the names both go through here, so they agree on which airspaces count. A crossing
// whose element isn't found as an airspace is passed over, and without an airspace renderer there
// are no visits.
void ProfilePainter::visitAirspaces(const AirspaceVisitor& visit) const {
  auto* renderer = dynamic_cast<AirspaceRenderer*>(context.getRenderers().get(IChartElement::AIRSPACE));
  if (!renderer) return;
  for (const AirspaceCrossing& crossing : profile.airspaceCrossings)
    if (const auto* airspace =
            elementAs<AirspaceElement>(context.getChart()->getChartElement(crossing.element)))
      visit(*renderer, *airspace, getBox(crossing, *airspace));
}

void ProfilePainter::drawAirspaces() const {
  visitAirspaces([&](AirspaceRenderer& renderer, const AirspaceElement& airspace, const recti& box) {
    renderer.renderSide(airspace, box, panel);
  });
}

// A place in the middle of the box, or else the nearest one beside the middle that still touches the box.
std::optional<recti> ProfilePainter::findFreePlace(const recti& box, irr::core::dimension2di size) const {
  constexpr int mostSteps = 6;
  const recti middle(box.getCenter() - vector2di(size.Width, size.Height) / 2, size);
  // The places are tried from the middle outwards, right before left. A text 20 pixels high is
  // tried at 0, 20, -20, 40, -40 and so on up to 120 and -120.
  for (int steps = 0; steps <= mostSteps; ++steps)
    for (const int side : {1, -1}) {
      recti place = middle + vector2di(side * steps * size.Height, 0);
      // This can shift the place, so whether it touches the box and is free can only be tested
      // afterwards.
      place.constrainTo(panel);
      if (place.isRectCollided(box) && isFree(place)) return place;
    }
  return std::nullopt;
}

// No name is cut to its box, since a part of a class reads as another class.
void ProfilePainter::drawAirspaceNames() {
  visitAirspaces([&](AirspaceRenderer& renderer, const AirspaceElement& airspace, recti box) {
    const std::optional<std::string> label = renderer.getSideLabel(airspace);
    if (!label || !box.isRectCollided(panel)) return;
    // The middle of the clipped box is the middle of its visible part. Without this, a long
    // airspace would have its name sought far outside the panel.
    box.clipAgainst(panel);
    const std::wstring text = convertUtf8ToWString(*label);
    // The blanks make the place wider than the text that is drawn in it, which leaves a gap to its
    // neighbours.
    if (const std::optional<recti> place = findFreePlace(box, measure(L' ' + text + L' ')))
      drawText(text, toFloatPixel(place->getCenter()), {0.5f, 0.5f});
  });
}

// A name steps aside from the handles at the top, as little as it can, and not onto another text.
float ProfilePainter::findPlaceOfName(float x, dimension2di size, const AltitudeHandles& handles) const {
  // `apart` is the distance between the middles of a name and a handle that just touch. With a
  // name of 80 pixels and a handle of 40 it is 60, so a handle at 300 offers the places 240 and
  // 360.
  const float half = float(size.Width) / 2, apart = half + float(handles.getSize()) / 2;
  // `last` is never less than `first`, as std::clamp needs, even when the name is wider than the
  // panel.
  const float first = float(panel.UpperLeftCorner.X + getTextMargin()) + half,
              last = std::max(float(panel.LowerRightCorner.X - getTextMargin()) - half, first);
  const float own = std::clamp(x, first, last);
  std::vector<float> atTheTop, places{own};
  // Only a handle whose upper edge reaches into the line of the names is in the way. Each adds the
  // places directly to its left and right.
  for (const auto& [point, altitude] : handles.list(profile, scale))
    if (point.Y - float(handles.getSize()) / 2 < float(panel.UpperLeftCorner.Y + size.Height)) {
      atTheTop.push_back(point.X);
      places.insert(places.end(), {point.X - apart, point.X + apart});
    }
  // The name's own place is accepted even when another text is there, but not when a handle is.
  // The places beside a handle are exactly `apart` away from it, and the pixel of tolerance keeps
  // rounding from rejecting them.
  const auto isFitting = [&](float place) {
    const recti name({int(place - half), panel.UpperLeftCorner.Y}, size);
    return place >= first && place <= last && (place == own || isFree(name)) &&
           std::ranges::none_of(atTheTop, [&](float handle) { return std::abs(handle - place) < apart - 1; });
  };
  std::ranges::sort(places, {}, [&](float place) { return std::abs(place - x); });
  // The places are sorted by their distance from x, so the first that fits is the smallest step
  // aside. When none fits, the name stays at x and drawText() only keeps it within the panel.
  const auto nearest = std::ranges::find_if(places, isFitting);
  return nearest == places.end() ? x : *nearest;
}

void ProfilePainter::drawTargets(const AltitudeHandles& handles) {
  const int textHeight = measure(L"A").Height;
  for (const SideProfile::TargetMarker& target : profile.targetMarkers) {
    const IChartElement* element = context.getChart()->getChartElement(target.element);
    // The length is a divisor below, so a course without length can't place its targets.
    if (!element || profile.courseLengthMetres <= 0) continue;
    // A target at the very end would fall on the right edge, which is no longer part of the panel.
    // One pixel less keeps its line visible: in a panel from 0 to 400 it is drawn at 399.
    const int x = panel.UpperLeftCorner.X +
                  int(std::lround(target.distanceMetres / profile.courseLengthMetres * panel.getWidth())) - 1;
    driver->draw2DRectangle(white, {x, panel.UpperLeftCorner.Y + textHeight, x + 1, panel.LowerRightCorner.Y},
                            &panel);
    const std::wstring name =
        convertUtf8ToWString(element->getIndicatedLabel(false, &context.getUnitConverter()));
    drawText(name, {findPlaceOfName(float(x), measure(name), handles), float(panel.UpperLeftCorner.Y)},
             {0.5f, 0});
  }
}

// Most of its picture is sky, which would take as long to draw: each stretch ends above its highest ground.
void ProfilePainter::drawGround() const {
  constexpr int stretch = 64;                                 // samples
  constexpr float margin = 2.0f / RouteProfile::pictureRows;  // for the smoothing
  const ClippedViewPort clip(driver, &panel);
  irr::video::ITexture* picture = context.getProcedureManager().getSideTexture();
  if (clip.isEmpty() || !picture || profile.highest <= profile.lowest) return;
  // This is the height of the whole picture on the screen, from the panel's lower edge up to the
  // highest ground.
  const float bottom = float(panel.LowerRightCorner.Y), height = bottom - scale.getY(profile.highest);
  const int count = scale.sampleCount;
  drawer.setTextureWrap(irr::video::ETC_CLAMP_TO_EDGE, irr::video::ETC_CLAMP_TO_EDGE);
  for (int first = 0; first < count; first += stretch) {
    const int end = std::min(first + stretch, count);
    // The window reaches one sample beyond the stretch on both sides, for example from 63 to 128
    // for the stretch that starts at 64. A peak just outside raises the picture within the stretch
    // too, and would otherwise be cut off at the seam.
    const auto heights = std::span(profile.heights).subspan(std::max(first - 1, 0));
    const float highest = std::ranges::max(heights.first(std::min(stretch + 2, int(heights.size()))));
    if (highest <= profile.lowest) continue;
    // With ground from 100 to 900 m, a stretch that rises to 500 m needs the lower half of the
    // picture, plus the margin. The limit of 1 keeps the margin from reaching beyond the picture.
    const float share =
        std::min((highest - profile.lowest) / (profile.highest - profile.lowest) + margin, 1.0f);
    const float left = float(first) / float(count), right = float(end) / float(count);
    // The upper corners come first, and the picture's lower edge is at 1. The same share sets the
    // height on the screen below, so the ground keeps its proportions in every stretch.
    const vector2df corners[] = {{left, 1 - share}, {right, 1 - share}, {left, 1}, {right, 1}};
    drawer.setTextureCoordinates(corners);
    drawer.draw(picture, vector2df(scale.getX(first), bottom) - toFloatPixel(clip.getOrigin()),
                {scale.getX(end) - scale.getX(first), share * height}, 0, {0, 1});
  }
  // Later layers use the same drawer, so neither the cut nor the clamping may stay behind.
  drawer.setTextureCoordinates();
  drawer.setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
}

void ProfilePainter::drawUnknownGround() {
  const SColor caution(0xFFFFB000);
  const std::vector<int>& samples = profile.samplesWithoutData;
  if (samples.empty()) return;
  const int bottom = panel.LowerRightCorner.Y, top = bottom - int(getShareOfScreen(0.008));
  // Joins neighbouring samples into one bar, which needs them in ascending order. The samples 4,
  // 5, 6 and 9 give a bar from 4 to 7 and another from 9 to 10.
  for (std::size_t first = 0, end = 1; first < samples.size(); first = end++) {
    while (end < samples.size() && samples[end] == samples[end - 1] + 1) ++end;
    // The left edge is rounded down and the right edge up, so even a single sample that is
    // narrower than a pixel remains visible.
    driver->draw2DRectangle(
        caution,
        {int(scale.getX(samples[first])), top, int(std::ceil(scale.getX(samples[end - 1] + 1))), bottom},
        &panel);
  }
  // The middle entry of the list is itself a sample without data, so the text points at a gap even
  // when there are several.
  drawText(L"No terrain data", {scale.getX(samples[samples.size() / 2]), float(top)}, {0.5f, 1});
}

// Dividing by 1000 loses nothing, since the ticks are whole thousands of feet: 12000 becomes 12.
// In another unit the tick stays where it is and its figure is converted, so 3000 feet read 914 in
// metres.
std::wstring ProfilePainter::describeTick(int feet) const {
  const units::UnitConverter& units = context.getUnitConverter();
  const bool isFeet = units.getUnit(units::ALTITUDE) == units::FEET;
  return std::to_wstring(isFeet ? feet / 1000
                                : std::lround(units.convert(units::ALTITUDE, feet, units::FEET)));
}

// A figure that has no room beside its own tick is left out. The highest one tells the unit.
void ProfilePainter::drawAltitudeScale() {
  const float figureHeight = 0.85f * float(measure(L"0").Height);  // a line is higher than its figures
  // The ticks come from the bottom up, and this is the upper edge of the last figure that was
  // kept. With figures 17 pixels high and ticks at 400, 390 and 380, the figure at 390 would
  // overlap the one at 400 and is dropped, while the one at 380 fits. The tick itself is drawn in
  // any case.
  float lowestFree = float(panel.LowerRightCorner.Y);
  std::vector<std::pair<std::wstring, vector2df>> figures;
  for (const int feet : scale.getTicksInFeet()) {
    const vector2df point = scale.getPoint(0, feet * units::metresPerFoot);
    drawPicture(pictures.tick, point, {getShareOfScreen(0.01), getShareOfScreen(0.008)}, black, 0, {0, 0.5f});
    const float top = point.Y - figureHeight / 2;
    if (top + figureHeight > lowestFree || top < float(panel.UpperLeftCorner.Y)) continue;
    figures.emplace_back(describeTick(feet), point + vector2df(getShareOfScreen(scaleFigureIndent), 0));
    lowestFree = top;
  }
  const units::UnitConverter& units = context.getUnitConverter();
  const bool isInThousands = units.getUnit(units::ALTITUDE) == units::FEET;
  // Which figure is the highest is only known after the loop. The unit has to be added before the
  // texts are measured below, because it makes this one wider.
  if (!figures.empty())
    figures.back().first += (isInThousands ? L"k " : L" ") + units.getUnitLabel(units::ALTITUDE);
  const vector2df besideTick(0, 0.5f);
  for (auto& [text, place] : figures) {
    // The test uses the place where the text would really be drawn, after it has been moved into
    // the panel. Only x changes, so the figure stays level with its tick.
    if (findPlaceOfText(text, place, besideTick).isRectCollided(aircraftPlace))
      place.X = float(aircraftPlace.LowerRightCorner.X);
    drawText(text, place, besideTick);
  }
}

void ProfilePainter::drawCourse(const std::vector<CourseRun>& runs) const {
  constexpr float patternScale = 0.1f;
  const ClippedViewPort clip(driver, &panel);
  if (clip.isEmpty()) return;
  for (const CourseRun& run : runs) {
    // The samples are indices into the planned altitudes, so the runs must have been found in this
    // same profile. The line between two points is straight, which is enough because a run has a
    // sample at each bend.
    irr::core::array<vector2df> points(irr::u32(run.samples.size()));
    for (const int sample : run.samples)
      points.push_back(scale.getPoint(sample, profile.plannedAltitudes[sample]) -
                       toFloatPixel(clip.getOrigin()));
    drawer.drawPolygon(points, white, getShareOfScreen(0.01), patternScale,
                       run.isEntry ? pictures.entry : pictures.course, false, 0.5f, true);
  }
}

recti ProfilePainter::drawAircraft(const NearestSample::Result& nearest, double altitude,
                                   double pitchDegrees) {
  constexpr double blackFromMetres = 5 * units::metresPerNauticalMile;
  // On the route the grey is 255 and the picture keeps its colours, at 2.5 nautical miles it is
  // 127, and from 5 on it is 0. The lower limit matters because a negative value can't be
  // converted to an unsigned one.
  const auto grey = irr::u32(255 * std::max(1 - nearest.distanceMetres / blackFromMetres, 0.0));
  const vector2df centre = scale.getPoint(nearest.sample, altitude);
  const dimension2df size(getShareOfScreen(0.07), getShareOfScreen(0.035));
  drawPicture(pictures.aircraft, centre, size, SColor(255, grey, grey, grey), float(pitchDegrees));
  const vector2df half(size / 2);
  // The place ignores the pitch and is cut to the panel, so texts give way only to the part that
  // can be seen.
  aircraftPlace = recti(roundToPixel(centre - half), roundToPixel(centre + half));
  aircraftPlace.clipAgainst(panel);
  return aircraftPlace;
}

void ProfilePainter::drawPointOfInterest(int sample) const {
  constexpr float downwards = 90;  // the picture points to the left
  const int x = int(std::lround(scale.getX(sample)));
  const float size = getShareOfScreen(0.025);
  driver->draw2DRectangle(SColor(255, irr::u32(255 * blink()), 0, 0),
                          {x - 1, panel.UpperLeftCorner.Y, x + 1, panel.LowerRightCorner.Y}, &panel);
  // The pivot is the middle of the picture's right side, opposite its tip, so the pointer hangs
  // from the panel's upper edge.
  drawPicture(pictures.pointer, toFloatPixel({x, panel.UpperLeftCorner.Y}), {size, size}, white, downwards,
              {1, 0.5f});
}

void ProfilePainter::drawHandles(const AltitudeHandles& handles) {
  const float size = float(handles.getSize());
  // The top line of the panel is for the names of the targets.
  const float leastDepthForLabelAbove =
      std::max(float(panel.getHeight()) / 2, size / 2 + 2 * float(measure(L"A").Height));
  for (const auto& [point, altitude] : handles.list(profile, scale)) {
    drawPicture(pictures.handle, point, {size, size}, SColor(0x80FFFFFF));
    const std::wstring label = AltitudeHandles::describe(altitude, context.getUnitConverter());
    const vector2df above = point - vector2df(0, size / 2), below = point + vector2df(0, size / 2);
    const vector2df overIt(0.5f, 1), underIt(0.5f, 0);
    // A label goes above its handle only in the lower part of the panel and only where that place
    // is free, also of the labels of earlier handles. With a panel of 200 pixels, handles of 40
    // and text of 20, the handle must be more than 100 pixels below the upper edge. The place
    // below is the fallback and isn't tested.
    const bool isAbove = point.Y - float(panel.UpperLeftCorner.Y) > leastDepthForLabelAbove &&
                         isFree(findPlaceOfText(label, above, overIt));
    drawText(label, isAbove ? above : below, isAbove ? overIt : underIt);
  }
}
