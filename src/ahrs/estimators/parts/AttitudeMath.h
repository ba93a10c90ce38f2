// Attitudes from measured directions. The axes are left-handed: x right or east, y up, z forward or north.
// An attitude takes the aircraft's vectors into the earth's axes.
#pragma once

#include <cmath>
#include <optional>

#include "core/math/Matrix3x3.h"
#include "core/units/UnitConverter.h"

using Vector3 = Matrix3x3::Vector;

// What the accelerometer reads at rest and level: it points where a plumb line does.
inline const Vector3 restingAcceleration(0, -units::gravity, 0);
// Where the dot product of two quaternions is this close to 1, a straight blend of them is as good as the
// arc.
constexpr double slerpEpsilon = 0.05;

// Seconds on the fusion's clock.
struct TimeSpan {
  double getMiddle() const { return (from + to) / 2; }
  double getLength() const { return to - from; }

  double from = 0, to = 0;
};

// The vector scaled to length 1. A vector without length stays as it is.
inline Vector3 directionOf(Vector3 vector) { return vector.normalize(); }
// The level direction of a track in degrees.
Vector3 directionOfTrack(double track);
// Degrees clockwise from north of where the vector points.
double trackOf(const Vector3& vector);
// The attitude turned clockwise by so many degrees.
Matrix3x3 turnBy(const Matrix3x3& attitude, double degrees);
// The rotation about the vector by its length in radians, and the vector of a rotation.
Matrix3x3 rotationOfVector(const Vector3& turn);
Vector3 vectorOfRotation(const Matrix3x3& rotation);
// The first half of the rotation.
Matrix3x3 halfOf(const Matrix3x3& rotation);
bool isFinite(const Matrix3x3& matrix);

// The pitch and roll, facing north, at which gravity has this direction in the aircraft's axes.
Matrix3x3 attitudeOfGravity(const Vector3& gravity);
// The heading in degrees, from the north-facing attitude and the magnetic field, which points south.
double calcMagneticHeading(const Matrix3x3& tilt, const Vector3& magneticField);
// The north-facing attitude turned to that heading.
Matrix3x3 turnToMagneticHeading(const Matrix3x3& tilt, const Vector3& magneticField);

// The attitude at which the force that the aircraft feels (`acceleration`, as a plumb line) is the one that
// its path over the ground asks for (`lift`, pointing up), with the nose over the track. Nothing where either
// lies so flat that it leaves the nose's direction open.
std::optional<Matrix3x3> alignWithPath(const Vector3& acceleration, const Vector3& lift, double track);
// False when the aircraft falls freely: the accelerometer then doesn't tell where the earth is.
bool isWeightFelt(const Vector3& acceleration);

// The mean acceleration, in the aircraft's axes at half time, of flying straight ahead at first with one
// speed and at last with the other, turning by twice `halfTurn` in between.
Vector3 calcPathAcceleration(const Matrix3x3& halfTurn, double firstSpeed, double lastSpeed, double seconds);
