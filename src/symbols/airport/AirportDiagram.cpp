/*
 * Draws one airport into a rectangle of the screen, apart from the map. The runway ends are turned
 * into pixels once, and the same lines then serve the runway painter, the pattern arrows and the
 * designators, which keeps the three aligned. The designators follow the runways and arrows so
 * that they stay readable, and the reference point goes on top. An airport that doesn't qualify
 * for a plan gets layers of the disc instead.
 */
#include "symbols/airport/AirportDiagram.h"

#include <algorithm>

#include "chart/elements/AirportElement.h"
#include "chart/elements/airport/RunwayEnds.h"
#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "gui/ICommonAppContext.h"
#include "gui/ScreenParameters.h"
#include "gui/text/FlexibleFont.h"
#include "symbols/SymbolRules.h"
#include "symbols/airport/OverlapPreventer.h"

using irr::core::recti;
using irr::core::vector2di;

static bool hasDiagram(const AirportElement& airport) {
  // A single runway of at most longestPadFeet counts as a pad and gets no plan; two such short
  // runways still do.
  const bool isPad = airport.runways.size() == 1 && airport.runways[0].lengthFeet <= Runway::longestPadFeet;
  return !isPad && airport.sketch && airport.sketch->getRunwaySketchCount() > 0;
}

static std::vector<RunwayLine> layOutRunways(const AirportSketch& sketch, const recti& place) {
  const double factor = sketch.calculatePositionFactor(place);
  const auto toPixel = [&](const irr::core::vector3d<double>& end) {
    // Z grows to the north but pixels count downwards, hence the minus: with a factor of 0.1, an
    // end at X 500 and Z 300 lands 50 pixels right of the centre and 30 above it.
    return place.getCenter() + vector2di(int(factor * end.X), int(-factor * end.Z));
  };
  std::vector<RunwayLine> lines;
  for (const RunwaySketch& each : sketch.getRunwaySketches())
    lines.push_back({each.runway, toPixel(each.end0), toPixel(each.end1)});
  return lines;
}

static irr::video::SColor colourOfTrust(const AirportElement& airport, const Runway& runway, bool first) {
  if (!runway.getThreshold(first)) return 0xFFFF5858;
  // The poorer of the two accuracies decides, so a well-known runway at a vaguely placed airport
  // is still yellow.
  return std::min(airport.Accuracy, runway.Accuracy) < MEDIUM_ACCURACY ? 0xFFFFFF21 : 0xFF58FF58;
}

AirportDiagram::AirportDiagram(ICommonAppContext& app, const AirportDisc& disc,
                               const RunwayPainter& runwayPainter)
    : app(app),
      disc(disc),
      runwayPainter(runwayPainter),
      turnArrow(app, "patternArrow"),
      referencePoint(app, "georef") {}

void AirportDiagram::draw(const AirportElement& airport, const recti& place) const {
  constexpr double referencePointShare = 0.0474342;
  if (!hasDiagram(airport)) return drawPictogram(airport, place);
  const int side = getSketchSide(app, place.getSize() * 7 / 10);
  const std::vector<RunwayLine> lines = layOutRunways(*airport.sketch, place);
  runwayPainter.draw(lines, side);
  const int margin = std::min(place.getWidth(), place.getHeight()) / 8;  // free of runways
  // The margin caps the arrows: in a place of 400 x 300 it is 37 pixels, so a side of 108 gives
  // arrows of 37 and not 54.
  for (const RunwayLine& line : lines) drawPatternArrows(airport, line, std::min(side / 2, margin));
  drawDesignators(airport, lines, place);
  // The reference point's size follows the screen and not the place: a mean side of 1500 gives 71
  // pixels.
  const double screenScale = calculateMeanSide(app.getIrrlichtDevice()->getVideoDriver()->getScreenSize());
  referencePoint.draw(place.getCenter(), int(screenScale * referencePointShare));
}

// Leaves out the disc's runway layer and may use the whole place, where the plan's symbols get
// seven tenths of it.
void AirportDiagram::drawPictogram(const AirportElement& airport, const recti& place) const {
  const int side = getSketchSide(app, place.getSize());
  disc.drawGround(airport, place.getCenter(), side);
  disc.drawUses(airport, place.getCenter(), side);
  disc.drawWarnings(airport, place.getCenter(), side);
}

// The arrow stands at the far end, because an aircraft that takes off from one end turns beyond the other.
void AirportDiagram::drawPatternArrows(const AirportElement& airport, const RunwayLine& line,
                                       int side) const {
  constexpr float foot = 7.f / 64;
  for (const bool first : {true, false}) {
    const Runway::PatternSide pattern = line.runway->getPatternSide(first);
    // Other values than left and right draw no arrow.
    if (pattern != Runway::RIGHT && pattern != Runway::LEFT) continue;
    const bool isLeft = pattern == Runway::LEFT;
    const double direction = calcBearing(selectThresholdPosition(airport, *line.runway, first),
                                         selectThresholdPosition(airport, *line.runway, !first));
    // The pivot is the arrow's foot, on the picture's lower edge and 7/64 of its width from the
    // left. Mirroring moves the foot to the other side, so the pivot must change to 57/64 with it,
    // or the arrow would stand beside the runway's end.
    turnArrow.draw(
        first ? line.end1 : line.end0, side,
        {.direction = float(direction), .pivot = {isLeft ? 1 - foot : foot, 1}, .mirrored = isLeft});
  }
}

void AirportDiagram::drawDesignators(const AirportElement& airport, const std::vector<RunwayLine>& lines,
                                     const recti& clip) const {
  constexpr int sweeps = 5;
  FlexibleFont* font = app.getFlexibleFont();
  if (!font) return;
  std::vector<std::pair<std::wstring, irr::video::SColor>> designators;
  OverlapPreventer boxes;
  for (const auto& [runway, end0, end1, width] : lines)
    for (const bool first : {true, false}) {
      const std::wstring text = convertUtf8ToWString(runway->getDesignator(first));
      const irr::core::dimension2di size(font->getDimension(text.c_str()));
      designators.emplace_back(text, colourOfTrust(airport, *runway, first));
      // Each box starts centred on its runway end. It is added together with its text, because the
      // drawing loop pairs the two lists by index.
      boxes.records.push_back({toDoubleRectangle(recti((first ? end0 : end1) - vector2di(size / 2), size))});
    }
  // All boxes must be known before they are parted, which is why drawing waits for a second loop.
  boxes.pushApart(sweeps);
  for (std::size_t i = 0; i < designators.size(); ++i) {
    const recti box = toPixelRectangle(boxes.records[i].rectangle);
    app.getIrrlichtDevice()->getVideoDriver()->draw2DRectangle(designators[i].second, box, &clip);
    font->draw(designators[i].first.c_str(), box, 0xFF000000, true, true, &clip);
  }
}
