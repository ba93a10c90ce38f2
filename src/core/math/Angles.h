// Angles in degrees, unless a name says otherwise, and an aircraft's attitude from its axes.
#pragma once

#include "engine/Engine.h"

// Use this value for all conversions: then an angle that is converted forth and back stays the same.
constexpr double degreesPerRadian = 57.29577950560105;

// Brings an angle into [0, 360).
double Angle0to360(double angle);
// Like Angle0to360, but a full circle stays 360.
double Angle0to360Inclusive(double angle);
// Brings an angle into [-180, 180].
double Angle180(double angle);
irr::core::vector3d<double> Angle180(const irr::core::vector3d<double>& angles);
// Brings a latitude into [-90, 90]: one beyond a pole comes down on the pole's other side.
double wrapLatitude(double latitude);

// How far a lies clockwise of b, in [-180, 180]. The two must be less than 540 degrees apart.
double AngleDiff(double a, double b);
// The size of AngleDiff, without its sign.
double headingDiff(double a, double b);
// How far longitude a lies east of b, in [-180, 180], for any two longitudes.
double longitudeDiff(double a, double b);
// Mirrors the angle at 90 degrees: 10 becomes 170.
double mirrorAngle(double angle);

// The angle between a (t = 0) and b (t = 1) along the shorter arc. All in radians.
double lerpAngle(double a, double b, double t);

// The direction of an offset, in degrees clockwise from north, in [0, 360); 90 when both parts are 0.
double bearingOfOffset(double east, double north);

// The aircraft's forward and up axes, with x east, y up and z north, of any length.
// Pitch runs on through a loop: 90 straight up, 180 level on the back, 270 straight down.
double CalcIndicatedPitch(const irr::core::vector3df& forward, const irr::core::vector3df& up);
// Positive with the right wing down; 180 on the back.
double CalcIndicatedRoll(const irr::core::vector3df& forward, const irr::core::vector3df& up);
double CalcHeading(const irr::core::vector3df& forward, const irr::core::vector3df& up);
