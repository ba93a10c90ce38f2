// Positions, distances and areas on a spherical earth.
//
// A sphere vector has length 1; x points to longitude 0, z to longitude 90 east, y to the north pole.
// A local frame is flat, in metres around an origin: x east, z north, y a height that is passed through.
// It is meant for some 10 km around its origin and goes on linearly beyond.
#pragma once

#include <list>
#include <vector>

#include "core/math/ChartPosition.h"
#include "engine/Engine.h"

irr::core::vector3d<double> toSphereVector(double longitude, double latitude);
irr::core::vector3df toSphereVectorFloat(double longitude, double latitude);
// For vectors of any length. The longitude is in [0, 360).
void fromSphereVector(const irr::core::vector3d<double>& vector, double& longitude, double& latitude);
void fromSphereVector(const irr::core::vector3df& vector, double& longitude, double& latitude);

irr::core::vector3d<double> toLocalFrame(ChartPosition origin, ChartPosition point, double height);
irr::core::vector3df toLocalFrameFloat(ChartPosition origin, ChartPosition point, float height);
// The position of a point in the origin's local frame. In a frame, longitudes rise from west to east without
// a jump, so they can exceed 360.
ChartPosition fromLocalFrame(ChartPosition origin, const irr::core::vector3d<double>& offset);
ChartPosition fromLocalFrameFloat(ChartPosition origin, const irr::core::vector3df& offset);

// Degrees clockwise from north at the start of the shortest way, in [0, 360).
double calcBearing(const irr::core::vector3d<double>& from, const irr::core::vector3d<double>& to);
double calcBearing(const irr::core::vector3df& from, const irr::core::vector3df& to);
double calcBearing(ChartPosition from, ChartPosition to);

// Metres along the surface.
double calcDistance(const irr::core::vector3d<double>& a, const irr::core::vector3d<double>& b);
double calcDistance(const irr::core::vector3df& a, const irr::core::vector3df& b);
double calcDistance(ChartPosition a, ChartPosition b);
// In metres, for a list or a vector of positions.
template <class Points>
double calcPolyLineLength(const Points& line);

// The corners of a square of `side` metres around the centre.
void calcRectangleAround(ChartPosition& northWest, ChartPosition& southEast, const ChartPosition& centre,
                         double side);
// The corners and the area (square metres) of the smallest box around the points; false for fewer than two
// points. Without any point the corners stay as they are.
bool calculateBoundingBox(ChartPosition& northWest, ChartPosition& southEast, double& area,
                          const std::vector<ChartPosition>& points);
// Square metres within the closed outline, a list or a vector of positions.
template <class Points>
double calcPolygonArea(const Points& polygon);
// Square kilometres between two meridians, eastward from a to b, and two parallels.
double calcSquareKilometresBetween(const ChartPosition& a, const ChartPosition& b);

// A magnetic heading as a true one, taking the compass to point straight at the magnetic north pole.
double calcTrueHeading(const ChartPosition& position, double magneticHeading);
