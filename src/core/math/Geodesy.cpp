/*
 * Converts positions between degrees, vectors on a sphere and flat frames in metres, and measures
 * bearings, lengths and areas with them. The work is done in double; the float versions only
 * convert on the way in or out. Bearings and distances between positions start from sphere vectors
 * and change over to the first position's local frame when the two are near. Boxes around points
 * and polygon areas use the frame of the first point.
 */
#include "core/math/Geodesy.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"

using Vector = irr::core::vector3d<double>;

static constexpr double earthRadius = 6371000.785;
// This is earthRadius * pi / 180, so the local frame and the sphere agree on lengths. Change both
// together.
static constexpr double metresPerDegree = 111194.940345393;
static constexpr ChartPosition magneticNorthPole = {181.245, 86.471};

static Vector toDouble(const irr::core::vector3df& vector) { return {vector.X, vector.Y, vector.Z}; }
static irr::core::vector3df toFloat(const Vector& vector) {
  return {static_cast<float>(vector.X), static_cast<float>(vector.Y), static_cast<float>(vector.Z)};
}

// ---- sphere vectors ----

Vector toSphereVector(double longitude, double latitude) {
  const double east = longitude / degreesPerRadian, north = latitude / degreesPerRadian;
  return {std::cos(east) * std::cos(north), std::sin(north), std::sin(east) * std::cos(north)};
}

irr::core::vector3df toSphereVectorFloat(double longitude, double latitude) {
  return toFloat(toSphereVector(longitude, latitude));
}

void fromSphereVector(const Vector& vector, double& longitude, double& latitude) {
  // On the axis through the poles no longitude is defined, and atan2 would turn rounding errors
  // into one, so it becomes 0 there.
  constexpr double zeroLength = 1e-8;
  const double fromAxis = std::hypot(vector.X, vector.Z);
  longitude = fromAxis < zeroLength ? 0 : Angle0to360(std::atan2(vector.Z, vector.X) * degreesPerRadian);
  // Dividing Y by the distance from the axis cancels the vector's length, so it needn't be
  // normalized first.
  latitude = vector.getLength() < zeroLength ? 0 : std::atan2(vector.Y, fromAxis) * degreesPerRadian;
}

void fromSphereVector(const irr::core::vector3df& vector, double& longitude, double& latitude) {
  fromSphereVector(toDouble(vector), longitude, latitude);
}

static Vector sphereVector(const ChartPosition& position) {
  return toSphereVector(position.longitude, position.latitude);
}

// ---- local frame ----

// Beyond a highest latitude the value stays as it is there: at the pole itself it would be 0, by which an
// offset couldn't be divided.
static double metresPerDegreeOfLongitude(double latitude) {
  // At 89.9 degrees a degree of longitude is still some 194 m wide; at 60 degrees it is about 55.6
  // km.
  constexpr double limit = 89.9;
  return metresPerDegree * std::cos(std::clamp(latitude, -limit, limit) / degreesPerRadian);
}

Vector toLocalFrame(ChartPosition origin, ChartPosition point, double height) {
  // The width of a degree is taken at the origin's latitude, not the point's. fromLocalFrame
  // divides by the same value, which makes it the inverse.
  return {longitudeDiff(point.longitude, origin.longitude) * metresPerDegreeOfLongitude(origin.latitude),
          height, (point.latitude - origin.latitude) * metresPerDegree};
}

irr::core::vector3df toLocalFrameFloat(ChartPosition origin, ChartPosition point, float height) {
  return toFloat(toLocalFrame(origin, point, height));
}

ChartPosition fromLocalFrame(ChartPosition origin, const Vector& offset) {
  constexpr double frameHalfSize = 10000;
  const double scale = metresPerDegreeOfLongitude(origin.latitude);
  // Only the frame's west edge is brought into the range of a circle; the offset is then added
  // from there. With an origin at longitude 0 on the equator the edge is about 359.91, so an
  // offset of 1000 m east gives about 360.009, not 0.009.
  const double westEdge = Angle0to360(origin.longitude - frameHalfSize / scale);
  return {westEdge + (offset.X + frameHalfSize) / scale, origin.latitude + offset.Z / metresPerDegree};
}

ChartPosition fromLocalFrameFloat(ChartPosition origin, const irr::core::vector3df& offset) {
  return fromLocalFrame(origin, toDouble(offset));
}

// ---- bearings and distances ----

double calcBearing(const Vector& from, const Vector& to) {
  // Normalizing changes a vector in place, hence the copies. Both must have length 1 before
  // subtracting, or the difference would depend on their lengths.
  const Vector here = Vector(from).normalize(), way = Vector(to).normalize() - here;
  const Vector pole(0, 1, 0);
  // The pole's direction without its vertical part points north along the ground. Its cross
  // product with `here` points east and has the same length, so that length cancels out in the
  // bearing. The part of `way` that goes down into the earth is at right angles to both and drops
  // out.
  const Vector north = pole - here * pole.dotProduct(here);
  return bearingOfOffset(way.dotProduct(here.crossProduct(north)), way.dotProduct(north));
}

double calcBearing(const irr::core::vector3df& from, const irr::core::vector3df& to) {
  return calcBearing(toDouble(from), toDouble(to));
}

double calcDistance(const Vector& a, const Vector& b) {
  // The sine and the cosine of the angle both carry the vectors' lengths, which cancel. Unlike an
  // arc cosine alone, this stays exact for very small angles.
  return std::atan2(a.crossProduct(b).getLength(), a.dotProduct(b)) * earthRadius;
}

double calcDistance(const irr::core::vector3df& a, const irr::core::vector3df& b) {
  return calcDistance(toDouble(a), toDouble(b));
}

// Points this close (some 6 km) are compared in the local frame, as the map and the 3D view show them.
static bool isNear(const Vector& a, const Vector& b) {
  // On a sphere of radius 1 this chord is 0.001 * 6371 km, about 6.4 km. The squares are compared
  // to save a root.
  constexpr double limit = 0.001;
  return a.getDistanceFromSQ(b) < limit * limit;
}

double calcBearing(ChartPosition from, ChartPosition to) {
  const Vector a = sphereVector(from), b = sphereVector(to);
  if (!isNear(a, b)) return calcBearing(a, b);
  const Vector offset = toLocalFrame(from, to, 0);
  return bearingOfOffset(offset.X, offset.Z);
}

double calcDistance(ChartPosition a, ChartPosition b) {
  const Vector vectorA = sphereVector(a), vectorB = sphereVector(b);
  // The frame belongs to `a`, so for near points at different latitudes, swapping the two can
  // change the result slightly.
  return isNear(vectorA, vectorB) ? toLocalFrame(a, b, 0).getLength() : calcDistance(vectorA, vectorB);
}

template <class Points>
double calcPolyLineLength(const Points& line) {
  // A line of no points or one point has the length 0, as nothing is added before there is a
  // previous point.
  double length = 0;
  const ChartPosition* previous = nullptr;
  for (const ChartPosition& point : line) {
    if (previous) length += calcDistance(*previous, point);
    previous = &point;
  }
  return length;
}
// The template's body is known only in this source file, so each container used elsewhere needs
// its own instantiation here, or linking fails.
template double calcPolyLineLength(const std::list<ChartPosition>&);
template double calcPolyLineLength(const std::vector<ChartPosition>&);

double calcTrueHeading(const ChartPosition& position, double magneticHeading) {
  // The bearing of the magnetic pole is where the compass needle points, seen from true north. If
  // that is 350 and the magnetic heading 20, the sum 370 becomes 10.
  return Angle0to360(calcBearing(position, magneticNorthPole) + magneticHeading);
}

// ---- boxes and areas ----

void calcRectangleAround(ChartPosition& northWest, ChartPosition& southEast, const ChartPosition& centre,
                         double side) {
  const ChartPosition middle = centre;  // the corners may be the centre's own variable
  // Both corners count from the same west edge, so the south-east longitude is the greater one
  // even across longitude 0: 2000 m around 0, 0 reach from about 359.991 to 360.009.
  northWest = fromLocalFrame(middle, {-side / 2, 0, side / 2});
  southEast = fromLocalFrame(middle, {side / 2, 0, -side / 2});
}

bool calculateBoundingBox(ChartPosition& northWest, ChartPosition& southEast, double& area,
                          const std::vector<ChartPosition>& points) {
  area = 0;
  if (points.empty()) return false;
  northWest = southEast = points.front();
  // The box begins as the first point, whose offset is 0, and the corners begin as that point too.
  irr::core::aabbox3d<double> box(Vector(0, 0, 0));
  for (const ChartPosition& point : points) {
    const Vector offset = toLocalFrame(points.front(), point, 0);
    // These comparisons must come before the box takes in the point; afterwards no offset could
    // lie outside it. The corners receive the points' own degrees, not values converted back from
    // the frame.
    if (offset.X < box.MinEdge.X) northWest.longitude = point.longitude;
    if (offset.X > box.MaxEdge.X) southEast.longitude = point.longitude;
    if (offset.Z < box.MinEdge.Z) southEast.latitude = point.latitude;
    if (offset.Z > box.MaxEdge.Z) northWest.latitude = point.latitude;
    box.addInternalPoint(offset);
  }
  area = box.getExtent().X * box.getExtent().Z;
  return points.size() > 1;
}

template <class Points>
double calcPolygonArea(const Points& polygon) {
  if (polygon.empty()) return 0;
  const auto offsetOf = [&](const ChartPosition& point) { return toLocalFrame(polygon.front(), point, 0); };
  double doubleArea = 0;
  // Starting from the last point closes the outline, so the first point needn't be repeated at the
  // end.
  Vector previous = offsetOf(polygon.back());
  for (const ChartPosition& point : polygon) {
    const Vector corner = offsetOf(point);
    // Each edge adds twice the signed area between itself and the z axis. For a square with
    // corners (0, 0), (100, 0), (100, 100), (0, 100) only the east edge counts: 200 * -100 =
    // -20000, which is halved to 10000. The sign depends on the direction of travel and is dropped
    // at the end.
    doubleArea += (corner.X + previous.X) * (previous.Z - corner.Z);
    previous = corner;
  }
  return std::abs(doubleArea / 2);
}
template double calcPolygonArea(const std::list<ChartPosition>&);
template double calcPolygonArea(const std::vector<ChartPosition>&);

double calcSquareKilometresBetween(const ChartPosition& a, const ChartPosition& b) {
  constexpr double squareOfRadiusInKilometres = earthRadius * earthRadius / 1e6;
  // Both remainders lie between -360 and 360, so the loop below adds at most two turns. From 350
  // to 10, east becomes 370 and the width 20 degrees. Meridians a whole turn apart count as equal
  // and give 0.
  const double west = std::fmod(a.longitude, 360);
  double east = std::fmod(b.longitude, 360);
  while (east < west) east += 360;
  // The area of a zone on a sphere grows with its height along the axis, which is the difference
  // of the sines and not of the latitudes.
  const double height = std::sin(a.latitude / degreesPerRadian) - std::sin(b.latitude / degreesPerRadian);
  return std::abs(height) * squareOfRadiusInKilometres * (east - west) / degreesPerRadian;
}
