/*
 * Keeps track of which part of the map a panel shows. The centre is the aircraft's position plus
 * offset, pan and drift, all in degrees, and updateCentre() must follow a change to any of these.
 * A change of zoom or panel size goes through updateResolution(), which calls it too. In track up,
 * turn() and turnBack() convert between the pixels of the north-up projection and the turned
 * panel.
 */
#include "map2d/view/MapView.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"

using irr::core::rectf;
using irr::core::vector2df;

static constexpr double metresPerDegree = 111194.940345393;
static constexpr double firstDegreesOnScreen = 0.75;  // the height of the screen at the start
static constexpr float trackUpPivotShare = 0.75f;  // of the panel's height: most of it shows what lies ahead

MapView::MapView(const irr::core::dimension2di& screenSize, int margin)
    : screenSize(screenSize), zoom(screenSize.Height / (firstDegreesOnScreen * metresPerDegree)) {
  projection.margin = margin;
  setPanel({{0, 0}, screenSize});
}

void MapView::setPanel(const irr::core::recti& place) {
  panel = place;
  if (projection.size == place.getSize()) return;
  projection.size = place.getSize();
  updateResolution();
}

void MapView::setAircraft(const ChartPosition& position, double headingDegrees) {
  // While a moved map is free, drift takes back each step of the aircraft, so that the centre
  // stays: a step of 0.1 degrees north adds -0.1. A moved map that isn't free keeps its offset and
  // goes along with the aircraft. The step must be worked out before the old position is
  // overwritten.
  if (!isMoved())
    drift = Offset();
  else if (isFree())
    drift +=
        Offset(longitudeDiff(aircraft.longitude, position.longitude), aircraft.latitude - position.latitude);
  aircraft = position;
  heading = headingDegrees;
  headingCos = std::cos(heading / degreesPerRadian);
  headingSin = std::sin(heading / degreesPerRadian);
  updateCentre();
}

bool MapView::isMoved() const { return offset.getLengthSQ() > 0 || pan.getLengthSQ() > 0; }

void MapView::setMode(Mode newMode) {
  mode = newMode;
  if (mode == TRACK_UP) offset = pan = drift = Offset();
  updateCentre();
}

bool MapView::setZoom(double pixelsPerMetre) {
  const bool isWithinLimits = pixelsPerMetre >= lowestZoom && pixelsPerMetre <= highestZoom;
  if (!isWithinLimits) return false;
  // Keeps the offset's length in pixels: at twice the zoom it is half as many degrees.
  if (!isFree()) offset *= zoom / pixelsPerMetre;
  zoom = pixelsPerMetre;
  updateResolution();
  return true;
}

void MapView::keepAircraftInPanel() {
  const irr::f32 margin = projection.margin, width = panel.getWidth(), height = panel.getHeight();
  if (!rectf(margin, margin, width - margin, height - margin).isPointInside(toPanel(aircraft)))
    setOffset(Offset());
}

void MapView::updateResolution() {
  constexpr double widestPanelDegrees = 180;
  // The centre needs the new latitude scale for its limits, and the longitude scale needs the new
  // centre: at 60 degrees a pixel spans twice as many degrees of longitude as of latitude. The cap
  // keeps the panel within 180 degrees, which is 0.18 per pixel at a width of 1000.
  projection.latitudePerPixel = 1 / (zoom * metresPerDegree);
  updateCentre();
  projection.longitudePerPixel =
      std::min(projection.latitudePerPixel / std::cos(projection.centre.latitude / degreesPerRadian),
               widestPanelDegrees / std::max(projection.size.Width, 1));
}

double MapView::getScreenSquareDegrees() const {
  return projection.longitudePerPixel * projection.latitudePerPixel * screenSize.getArea();
}

void MapView::setOffset(const Offset& newOffset) {
  offset = newOffset;
  updateCentre();
}

MapView::Offset MapView::toOffset(const vector2df& pixels) const {
  // Dragging to the right brings the west into view, hence the minus. Pixel rows grow southwards,
  // so dragging down moves the centre north.
  return {-pixels.X * projection.longitudePerPixel, pixels.Y * projection.latitudePerPixel};
}

void MapView::setPan(const vector2df& pixels) {
  pan = toOffset(pixels);
  updateCentre();
}

void MapView::settle() {
  if (isMoved()) offset += pan + drift;
  offset.X = Angle180(offset.X);
  pan = drift = Offset();
  updateCentre();
}

// The panel stops at the highest latitude. Where the pilot has tried to move it farther, the excess is
// forgotten, so that he needn't move it back first.
void MapView::updateCentre() {
  const Offset all = offset + pan + drift;
  const double halfSpan = projection.size.Height * projection.latitudePerPixel / 2;
  // A panel taller than the permitted span gets a limit of 0 and is centred on the equator.
  const double limit = std::max(0.0, MapProjection::highestLatitude - halfSpan);
  const double wanted = aircraft.latitude + all.Y, latitude = std::clamp(wanted, -limit, limit);
  // With a limit of 80 and a wanted 86, -6 goes into the pan during a drag, otherwise into the
  // offset. For a map that isn't moved nothing is recorded, or it would count as moved.
  if (isMoved()) (pan.getLengthSQ() > 0 ? pan : offset).Y += latitude - wanted;
  projection.centre = {Angle180(aircraft.longitude + all.X), latitude};
}

vector2df MapView::getPivot() const {
  return {projection.size.Width * 0.5f, projection.size.Height * trackUpPivotShare};
}

vector2df MapView::turn(const vector2df& pixel) const {
  if (mode != TRACK_UP) return pixel;
  // At a heading of 90 degrees, a point 10 pixels east of the centre comes to lie 10 pixels above
  // the pivot.
  const double x = pixel.X - projection.size.Width / 2.0, y = pixel.Y - projection.size.Height / 2.0;
  return getPivot() + vector2df(headingCos * x + headingSin * y, headingCos * y - headingSin * x);
}

vector2df MapView::turnBack(const vector2df& point) const {
  if (mode != TRACK_UP) return point;
  const vector2df way = point - getPivot();
  return vector2df(projection.size.Width / 2.0 + headingCos * way.X - headingSin * way.Y,
                   projection.size.Height / 2.0 + headingSin * way.X + headingCos * way.Y);
}

bool MapView::isInPanel(const irr::core::vector2di& point) const {
  return point.X >= 0 && point.Y >= 0 && point.X < panel.getWidth() && point.Y < panel.getHeight();
}

bool MapView::isInSight(const vector2df& point) const {
  const int margin = projection.margin;
  return rectf(-margin, -margin, panel.getWidth() + margin, panel.getHeight() + margin).isPointInside(point);
}

rectf MapView::getShownPixels() const {
  const irr::f32 width = panel.getWidth(), height = panel.getHeight();
  // In track up this becomes the upright box around the turned panel, so it may hold more than is
  // seen.
  rectf shown(turnBack({0, 0}), turnBack({0, 0}));
  for (const vector2df& corner : {vector2df(width, 0), vector2df(0, height), vector2df(width, height)})
    shown.addInternalPoint(turnBack(corner));
  return shown;
}

bool MapView::isCoveredBy(const rectf& pixels) const {
  rectf shown = getShownPixels();
  // The rows of the highest latitudes are moved by a pixel, so that an image that ends exactly there counts
  // as covering them in spite of rounding.
  const auto getRow = [&](double latitude) { return projection.toPixel({0, latitude}).Y; };
  shown.UpperLeftCorner.Y = std::max(shown.UpperLeftCorner.Y, getRow(MapProjection::highestLatitude) + 1);
  shown.LowerRightCorner.Y = std::min(shown.LowerRightCorner.Y, getRow(-MapProjection::highestLatitude) - 1);
  return pixels.isPointInside(shown.UpperLeftCorner) && pixels.isPointInside(shown.LowerRightCorner);
}

MapProjection MapView::getProjectionForAnyHeading() const {
  MapProjection square = projection;
  // The upper corners are farthest from the pivot, by exactly its length. A panel of 800 by 800
  // has its pivot at (400, 600), with length 721.1, so the side is 1444.
  const int side = 2 * int(std::ceil(getPivot().getLength()));
  if (mode == TRACK_UP) square.size = {side, side};
  return square;
}
