/*
 * Draws the aircraft's symbol at its place in the panel, with the line ahead beneath it, and then
 * reports the area around it so that messages can keep clear. Sizes follow the screen scale, while
 * the line's length and its ticks follow the zoom. Directions are degrees clockwise from the
 * panel's top, and places count from the panel's corner until getSquare() turns them into pixels
 * of the screen.
 */
#include "map2d/layers/Ownship.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "map2d/MapDrawing.h"
#include "map2d/MapFrame.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "panels/WarningLevelColour.h"
#include "sensors/SensorManager.h"

using irr::core::dimension2df;
using irr::core::vector2df;
using irr::video::ITexture;

Ownship::Ownship(IPanelContext& context)
    : context(context),
      plane(getPictureTexture(context, "media/plane.png")),
      nose(getPictureTexture(context, "media/nose.png")),
      tick(getPictureTexture(context, "media/nose_segment.png")),
      bigTick(getPictureTexture(context, "media/nose_segment_big.png")) {}

// A square round the centre, in pixels of the screen and clipped to the panel.
static irr::core::recti getSquare(const MapFrame& frame, const vector2df& centre, int side) {
  const irr::core::recti& panel = frame.view.getPanel();
  // With the panel's corner at (300, 0), a centre of (100, 80) and a side of 40, the square runs
  // from (380, 60) to (420, 100) before it is clipped.
  const irr::core::vector2di corner = panel.UpperLeftCorner + roundToPixel(centre - vector2df(side / 2.0f));
  irr::core::recti square(corner, irr::core::dimension2di(side, side));
  square.clipAgainst(panel);
  return square;
}

void Ownship::draw(const MapFrame& frame) {
  constexpr double sizeShare = 0.079057;
  const vector2df place = frame.view.toPanel(frame.view.getAircraft());
  // Heading 120 on a map with 90 at the top points 30 degrees to the right of straight up.
  const double direction = frame.view.getHeading() - frame.view.getTopTrack();
  const bool hasDirection = context.getSensorManager().getHeadingOrTrack().has_value();
  // The line comes first so that the symbol lies over its start. Without a known heading there is
  // no line, but the symbol is still drawn, in the colour for a wrong value.
  if (frame.settings.drawNose && hasDirection && nose && tick && bigTick) drawNose(frame, place, direction);
  const int size = int(sizeShare * frame.conditions.screenScale);
  drawSymbol(context, plane, place, size, direction, getTint());
  constexpr int surroundings = 3;  // the area with the nearest traffic, as a multiple of the symbol's size
  PanelMessages& messages = context.getPanelManager().getMessages();
  messages.keepInSight(getSquare(frame, place, size), PlacesInSight::VITAL);
  messages.keepInSight(getSquare(frame, place, surroundings * size), PlacesInSight::USEFUL);
}

void Ownship::drawNose(const MapFrame& frame, const vector2df& aircraft, double direction) {
  // A vector of length 1 with y downward: direction 0 gives (0, -1) and 90 gives (1, 0). Distances
  // along the line can therefore be multiplied by it directly.
  const vector2df ahead(std::sin(direction / degreesPerRadian), -std::cos(direction / degreesPerRadian));
  const double unit = MapUnit(context.getUnitConverter()).metres * frame.view.getZoom();  // pixels

  // Draws only the ticks that can lie in the panel, however long the line is and wherever the aircraft
  // stands.
  const irr::core::dimension2di panel = frame.view.getPanel().getSize();
  const vector2df middle(panel.Width / 2.0f, panel.Height / 2.0f);
  // How far along the line the panel's middle lies. The panel fits into a circle round its middle
  // with half the diagonal as radius, so nothing beyond that distance on either side can be seen.
  // In an 800 by 600 panel the radius is 500; with the aircraft 1000 pixels straight below the
  // middle and heading up, the line is drawn from 500 to at most 1500.
  const double abeam = (middle - aircraft).dotProduct(ahead);
  const double from = std::max(0.0, abeam - middle.getLength());
  const double to = std::min(frame.settings.noseLength * unit, abeam + middle.getLength());
  // Also true when the whole panel lies behind the aircraft, or when the line ends before reaching
  // it.
  if (from >= to) return;

  constexpr double pixelsPerTexelShare = 0.79057 / 500;
  const auto getSize = [&](const ITexture* picture) {
    const double scale = pixelsPerTexelShare * frame.conditions.screenScale;
    const irr::core::dimension2du texels = picture->getOriginalSize();
    return dimension2df(std::round(texels.Width * scale), std::round(texels.Height * scale));
  };
  Drawer2D& drawer = *context.getDrawer();
  // The pictures' width runs along the line, so a line to the right needs no rotation and one
  // straight up needs 90 degrees.
  const irr::f32 along = 90 - direction;
  drawer.draw(nose, aircraft + ahead * from, dimension2df(to - from, getSize(nose).Height), along, {0, 0.5f});
  // The end of the line gets no tick: a length of 20 has its last one at 19.
  const int last = std::min<int>(frame.settings.noseLength - 1, to / unit);
  // Unit 0 is the aircraft itself. If the visible part starts at 250 pixels and a unit is 100, the
  // first tick is 3. Counting from the aircraft keeps the big ticks at multiples of 5, whatever
  // part is in view.
  for (int i = std::max<int>(1, std::ceil(from / unit)); i <= last; ++i) {
    ITexture* picture = i % 5 == 0 ? bigTick : tick;
    drawer.draw(picture, aircraft + ahead * (i * unit), getSize(picture), along, {0.5f, 0.5f});
  }
}

irr::video::SColor Ownship::getTint() const {
  const SensorManager& sensors = context.getSensorManager();
  // A missing position or heading counts as wrong, whatever warning level the sensors report.
  const bool isPlaced = sensors.getPosition() && sensors.getHeadingOrTrack();
  // Relies on the warning levels being ordered from harmless to severe.
  const ISensor::WarningLevel worst =
      std::max(sensors.getWarning(ISensorData::POSITION), sensors.getWarning(ISensorData::HEADING));
  return getWarningLevelColour(isPlaced ? worst : ISensor::WRONG, 0xFFFFFFFF);
}
