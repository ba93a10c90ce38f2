#include "map3d/scene/ChartScene.h"

#include <algorithm>
#include <unordered_set>

#include "chart/IChart.h"
#include "chart/elements/records/AltitudeCode.h"
#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "map3d/FlightSnapshot.h"
#include "map3d/pfd/Canvas.h"
#include "map3d/scene/Camera.h"
#include "map3d/scene/RenderNode.h"
#include "symbols/ChartRenderers.h"

using irr::core::vector2df;
using irr::video::SColor;

ChartPosition ChartScene::getPosition() const { return *flight.position; }
double ChartScene::getAltitude() const { return *flight.altitude; }
double ChartScene::getCameraHeight() const { return camera.getPosition().Y; }
void ChartScene::renderNode(const PlacedModel& model) { ::renderNode(driver, model); }

void ChartScene::renderMapElements(IChart& chart, const ChartRenderers& renderers) {
  ChartPosition northWest, southEast;
  calcRectangleAround(northWest, southEast, getPosition(), 2 * elementRange);
  std::unordered_set<int> drawn;  // an element may lie in several leaves
  for (const int leaf : chart.getOverlappingLeafes(northWest, southEast))
    for (const auto& [index, record] : chart.getArea(leaf)->getEntries()) {
      if (record.getType() == IChartElement::OBSTRUCTION)
        highestObstacle = std::max(highestObstacle, std::optional(decode16BitAltitude(record.getWord())));
      IChartElementRenderer* renderer = renderers.get(record.getType());
      if (!renderer || !renderer->isPotentiallyRenderable3D(index, *this, record) ||
          !drawn.insert(index).second)
        continue;
      const IChartElement* element = chart.getChartElement(index);
      if (element && element->getType() == record.getType()) renderer->render3D(*element, *this, index);
    }
}

void ChartScene::renderLabel(SortedLabel label) {
  const long feet = std::lround(label.distanceMetres / units::metresPerFoot);
  labels.insert_or_assign(feet, std::move(label));
}

void ChartScene::renderLabels(Canvas& canvas) const {
  for (const auto& [feet, label] : labels) renderLabelNow(label, canvas);
}

// Over the last tenth of the range.
static SColor fade(SColor colour, double distanceMetres) {
  const double share = std::clamp(10 * (1 - distanceMetres / IMap3D::elementRange), 0.0, 1.0);
  colour.setAlpha(irr::u32(std::lround(colour.getAlpha() * share)));
  return colour;
}

void ChartScene::renderLabelNow(const SortedLabel& label, Canvas& canvas) const {
  constexpr float overheadMetres = 1, liftAtRange = 1 / 8.0f, stemShare = 0.0022f;
  irr::core::vector3df place =
      ChartPosition2Vector3df(getPosition(), label.position, float(label.labelHeight));
  const std::optional<vector2df> anchor = camera.project(place);
  if (!anchor || std::hypot(place.X, place.Z) <= overheadMetres) return;

  // Far labels stand higher, so that near ones don't hide them.
  const float lift =
      canvas.getSize().Height * liftAtRange * float(std::min(label.distanceMetres / elementRange, 1.0));
  const vector2df foot = *anchor - vector2df(0, lift);
  const SColor boxColour = fade(label.boxColour.value_or(label.textColour), label.distanceMetres);
  place.Y = float(label.stemHeight.value_or(0));
  if (const std::optional<vector2df> end = camera.project(place); end && label.stemHeight)
    canvas.drawLine(foot, *end, stemShare * canvas.getScreenScale(), boxColour);

  const std::wstring text = convertUtf8ToWString(label.text);
  const irr::core::dimension2di size = canvas.measureBox(text);
  const irr::core::recti box = boxAround({int(foot.X), int(foot.Y) - size.Height / 2}, size);
  if (label.boxColour) canvas.drawPlate(Canvas::LABEL, box, boxColour);
  canvas.drawText(text, box, fade(label.textColour, label.distanceMetres));
}
