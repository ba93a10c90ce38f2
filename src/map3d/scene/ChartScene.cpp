/*
 * Draws the chart's elements near the aircraft in two passes. In renderMapElements each element's
 * renderer gets this object as its map, through which it can draw models at once and hand in
 * labels. The labels wait in a map sorted by distance until renderLabels places and draws them, so
 * it has to be called second.
 */
#include "map3d/scene/ChartScene.h"

#include <algorithm>
#include <unordered_set>
#include <vector>

#include "chart/IChart.h"
#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "map3d/FlightSnapshot.h"
#include "map3d/pfd/Canvas.h"
#include "map3d/pfd/FreeRoom.h"
#include "map3d/scene/Camera.h"
#include "map3d/scene/RenderModel.h"
#include "symbols/ChartRenderers.h"

using irr::core::recti;
using irr::core::vector2df;
using irr::video::SColor;

ChartPosition ChartScene::getPosition() const { return *flight.position; }
double ChartScene::getAltitude() const { return *flight.altitudeMetres; }
double ChartScene::getCameraHeight() const { return camera.getPosition().Y; }
void ChartScene::renderModel(const PlacedModel& model) { ::renderModel(driver, model); }

void ChartScene::renderMapElements(IChart& chart, const ChartRenderers& renderers) {
  ChartPosition northWest, southEast;
  calcRectangleAround(northWest, southEast, getPosition(), 2 * elementRange);
  std::unordered_set<int> drawn;  // an element may lie in several leaves
  for (const int leaf : chart.getOverlappingLeaves(northWest, southEast))
    for (const auto& [index, record] : chart.getArea(leaf)->getEntries()) {
      IChartElementRenderer* renderer = renderers.get(record.getType());
      // The renderer can refuse an element by its record alone, before the element is fetched. An
      // index enters `drawn` only after that test, so an accepted element that lies in three
      // leaves is drawn once.
      if (!renderer || !renderer->isPotentiallyRenderable3D(index, *this, record) ||
          !drawn.insert(index).second)
        continue;
      const IChartElement* element = chart.getChartElement(index);
      // The renderer was chosen by the record's type, so an element of another type must not reach
      // it.
      if (element && element->getType() == record.getType()) renderer->render3D(*element, *this, index);
    }
}

void ChartScene::renderLabel(Label3D label) {
  const long feet = std::lround(label.distanceMetres / units::metresPerFoot);
  // Of two labels that round to the same foot the later one replaces the earlier: 100 and 100.1
  // metres both give 328.
  labels.insert_or_assign(feet, std::move(label));
}

// Makes the colour more transparent over the last tenth of the range.
static SColor fade(SColor colour, double distanceMetres) {
  // Full up to 0.9 of the range, half at 0.95, and nothing from the range on.
  const double share = std::clamp(10 * (1 - distanceMetres / IMap3D::elementRange), 0.0, 1.0);
  colour.setAlpha(irr::u32(std::lround(colour.getAlpha() * share)));
  return colour;
}

static SColor getBoxColour(const Label3D& label) {
  // The stem uses this colour as well, so for a label without a box it matches the text.
  return fade(label.boxColour.value_or(label.textColour), label.distanceMetres);
}

static void renderLabelNow(const Label3D& label, const recti& box, Canvas& canvas) {
  if (label.boxColour) canvas.drawPlate(Canvas::LABEL, box, getBoxColour(label));
  canvas.drawText(convertUtf8ToWString(label.text), box, fade(label.textColour, label.distanceMetres));
}

void ChartScene::renderLabels(Canvas& canvas, FreeRoom& room) const {
  std::vector<std::pair<const Label3D*, recti>> placed;
  for (const auto& [feet, label] : labels)
    if (const std::optional<recti> box = placeLabel(label, canvas, room)) placed.emplace_back(&label, *box);
  // All stems come before the first label, so that no stem runs across a text. The pointers stay
  // valid because nothing changes the map meanwhile.
  for (const auto& [label, box] : placed) renderStem(*label, box, canvas);
  for (const auto& [label, box] : placed) renderLabelNow(*label, box, canvas);
}

std::optional<recti> ChartScene::placeLabel(const Label3D& label, const Canvas& canvas,
                                            FreeRoom& room) const {
  constexpr float overheadMetres = 1, liftAtRange = 1 / 8.0f;
  const irr::core::vector3df place =
      toLocalFrameFloat(getPosition(), label.position, float(label.labelHeight));
  const std::optional<vector2df> anchor = camera.project(place);
  // A label within a metre of the vertical through the aircraft is left out, like one behind the
  // camera.
  if (!anchor || std::hypot(place.X, place.Z) <= overheadMetres) return std::nullopt;

  // Far labels stand higher, so that near ones don't hide them.
  const float lift =
      canvas.getSize().Height * liftAtRange * float(std::min(label.distanceMetres / elementRange, 1.0));
  const irr::core::dimension2di size = canvas.measureBox(convertUtf8ToWString(label.text));
  // The box stands with its lower edge at the lifted anchor, and each further try is one box
  // higher. With a lift of 50 and a box 20 high, the centres lie 60, 80 and 100 pixels above the
  // anchor.
  const auto raisedBy = [&](int boxes) {
    return boxAround({int(anchor->X), int(anchor->Y - lift) - size.Height / 2 - boxes * size.Height}, size);
  };
  return room.placeText({raisedBy(0), raisedBy(1), raisedBy(2)});
}

void ChartScene::renderStem(const Label3D& label, const recti& box, Canvas& canvas) const {
  constexpr float shareOfScreen = 0.0022f;
  if (!label.stemHeight) return;
  // The stem starts at the middle of the box's lower edge, wherever the box found room, and is
  // left out if its other end is behind the camera.
  const vector2df foot(box.getCenter().X, box.LowerRightCorner.Y);
  if (const std::optional<vector2df> end =
          camera.project(toLocalFrameFloat(getPosition(), label.position, float(*label.stemHeight))))
    canvas.drawLine(foot, *end, shareOfScreen * canvas.getScreenScale(), getBoxColour(label));
}
