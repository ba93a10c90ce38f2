// Angles in degrees, unless a name says otherwise, and an aircraft's attitude from its axes.
#pragma once

#include "engine/Engine.h"

// The whole program converts with this value, so that an angle comes back as it went in.
constexpr double degreesPerRadian = 57.29577950560105;

// Into [0, 360).
double Angle0to360(double angle);
// The same, but a full circle stays 360.
double Angle360(double angle);
// Into [-180, 180].
double Angle180(double angle);
irr::core::vector3d<double> Angle180(const irr::core::vector3d<double>& angles);
// Into [-90, 90]: a latitude beyond a pole comes down on its other side.
double Latitudinize(double latitude);

// How far a lies clockwise of b, in [-180, 180]. The two must be less than 540 degrees apart.
double AngleDiff(double a, double b);
// The size of the turn between two headings, with the same condition.
double headingDiff(double a, double b);
// How far longitude a lies east of b, in [-180, 180], for any two longitudes.
double transformLongitude(double a, double b);
// The same direction seen from the other side: mirrors the angle at 90 degrees.
double hlp_Flip(double angle);

// Radians, between a (t = 0) and b (t = 1) along the shorter arc.
double lerpAngle(double a, double b, double t);

// Degrees clockwise from north of an offset, in [0, 360). Where there is no offset: 90.
double bearingOfOffset(double east, double north);

// The aircraft's forward and up axes, with x east, y up and z north, of any length.
// Pitch runs on through a loop: 90 straight up, 180 level on the back, 270 straight down.
double CalcIndicatedPitch(const irr::core::vector3df& forward, const irr::core::vector3df& up);
// Positive with the right wing down; 180 on the back.
double CalcIndicatedRoll(const irr::core::vector3df& forward, const irr::core::vector3df& up);
double CalcHeading(const irr::core::vector3df& forward, const irr::core::vector3df& up);
