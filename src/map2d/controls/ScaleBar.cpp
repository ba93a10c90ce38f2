/*
 * Draws the distance from the cross to the aircraft as the panel's lowest line, and the scale in
 * the line above it. The scale works backwards from the room: the width left beside a label gives
 * the length that would fit, chooseScaleLength turns it into a round one, and the bar is drawn to
 * that length.
 */
#include "map2d/controls/ScaleBar.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "map2d/MapDrawing.h"
#include "map2d/MapFrame.h"
#include "panels/IPanelContext.h"
#include "sensors/SensorManager.h"

using irr::core::dimension2di;
using irr::core::recti;
using irr::core::vector2di;

// The nearest length may be longer than the fitting one: 40 gives 50, since 20 is further off.
// Halfway between two, the shorter wins, so 15 gives 10. Values beyond the table give its ends,
// and a negative one, from a label wider than the line, gives 0.1.
double chooseScaleLength(double fitting) {
  static constexpr std::array<double, 13> lengths{0.1, 0.2, 0.5, 1, 2, 5, 10, 20, 50, 100, 200, 500, 1000};
  return std::ranges::min(lengths, {}, [&](double length) { return std::abs(length - fitting); });
}

std::wstring describeDistance(const ChartPosition& cross, const std::optional<ChartPosition>& aircraft,
                              const units::UnitConverter& units) {
  if (!aircraft) return L"Distance: n/A";
  const double distance = units.convert(units::DISTANCE, calcDistance(cross, *aircraft), units::METRES);
  return L"Distance: " + convertStringToWString(roundToString(distance, 1)) + L" " +
         units.getUnitLabel(units::DISTANCE);
}

// The scale's bar and its label together are about as wide as the line.
static void drawScale(IPanelContext& context, const MapFrame& frame, const recti& line) {
  const MapUnit unit(context.getUnitConverter());
  const double pixelsPerUnit = unit.metres * frame.view.getZoom();
  // With 92.6 pixels to the unit, a line of 300 pixels and a label of 60 leave 240 / 92.6 = 2.59
  // units. That becomes 2, a bar of 185 pixels.
  const double length =
      chooseScaleLength((line.getWidth() - measureText(context, L"100 NM").Width) / pixelsPerUnit);

  const int gap = context.getRecommendedButtonWidth() / 10;
  const int left = gap, right = left + std::lround(length * pixelsPerUnit), y = line.getCenter().Y;
  // At least one pixel each, since dividing the height of a low line, 6 pixels for instance, gives
  // 0.
  const int stroke = std::max(1, line.getHeight() / 10), tick = std::max(1, line.getHeight() / 7);
  const irr::video::SColor colour = frame.style.scaleColor;
  fillBox(context, {{left, y - stroke / 2}, dimension2di(right - left, stroke)}, colour);
  for (const int x : {left, right})
    fillBox(context, {{x - stroke / 2, y - tick}, dimension2di(stroke, 2 * tick)}, colour);

  const std::wstring label =
      convertStringToWString(roundToString(length, length > 1 ? 0 : 1)) + L" " + unit.label;
  drawCentredText(context, label, {{right + gap, line.UpperLeftCorner.Y}, measureText(context, label)},
                  colour);
}

void drawDistanceAndScale(IPanelContext& context, const MapFrame& frame) {
  const std::wstring text =
      describeDistance(frame.view.getProjection().centre, context.getSensorManager().getPosition(),
                       context.getUnitConverter());
  const dimension2di size = measureText(context, text);
  const recti line({0, frame.view.getPanel().getHeight() - size.Height}, size);
  fillBox(context, line, 0xFFFFFFFF);
  drawCentredText(context, text, line, 0xFF000000);
  drawScale(context, frame, line - vector2di(0, size.Height));
}
