/*
 * Keeps how the pilot looks at the flight and derives the camera from it. Buttons and pinches move
 * between three modes: from outside, from the cockpit and from the cockpit enlarged. Each change
 * of mode goes through enter, which resets the zoom and the distance. getCamera then combines this
 * state with a snapshot of the flight, and keeps the eye above the ground where that is known.
 */
#include "map3d/controls/ViewPoint.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "map3d/FlightSnapshot.h"
#include "terrain/meshes/NearMesh.h"

static constexpr double strongestZoom = 6;

// From 70 degrees without zoom down to 10 at the strongest zoom of 6. The zoom must stay below 7,
// or no angle would be left.
double ViewPoint::getFieldOfViewDegrees() const {
  constexpr double plain = 70, lessForEachStep = 10;
  return plain - lessForEachStep * eyeZoom;
}

// Resets both values whatever the mode, so a view from outside begins two model sizes away and has
// the plain field of view.
void ViewPoint::enter(Mode next) {
  mode = next;
  eyeZoom = next == ZOOMED_EYE ? 1 : 0;
  chaseMetres = 2 * modelSizeMetres;
}

void ViewPoint::setChaseDistance(double metres) {
  chaseMetres = metres;
  // One model size is already too near. From the starting distance of two, a single zoomIn
  // therefore leads into the cockpit.
  if (metres <= modelSizeMetres) enter(EYE);
}

void ViewPoint::zoomIn() {
  if (mode == CHASE) return setChaseDistance(chaseMetres - modelSizeMetres);
  if (mode == EYE) return enter(ZOOMED_EYE);
  eyeZoom = std::min(eyeZoom + 1, strongestZoom);
}

void ViewPoint::zoomOut() {
  if (mode == CHASE) return setChaseDistance(chaseMetres + modelSizeMetres);
  if (mode == EYE) return enter(CHASE);
  // A pinch can leave fractions: 2.5 becomes 1.5, but 1.5 would become 0.5 and so ends the zoom.
  if (--eyeZoom < 1) enter(EYE);
}

void ViewPoint::beginPinch() {
  chaseMetresAtPinch = chaseMetres;
  eyeZoomAtPinch = eyeZoom;
}

// The growth counts from beginPinch, not from the last call, hence the stored starting values.
void ViewPoint::pinch(double growth) {
  constexpr double leavesTheCockpit = 0.5, weakestZoom = 0.75;
  // Doubled so that halving the distance undoes doubling it: growths of -0.5 and 1 give -1 and 1
  // steps.
  const double steps = growth < 0 ? 2 * growth : growth;  // when fingers close, the growth can't go below -1
  if (mode == CHASE) {
    setChaseDistance(chaseMetresAtPinch - modelSizeMetres * steps);
  } else if (mode == EYE) {
    if (std::abs(growth) > leavesTheCockpit) enter(growth > 0 ? ZOOMED_EYE : CHASE);
  } else {
    eyeZoom = std::min(eyeZoomAtPinch + steps, strongestZoom);
    // The limit lies below the 1 with which the zoom begins, so a slight closing of the fingers
    // doesn't end it at once.
    if (eyeZoom < weakestZoom) enter(EYE);
  }
}

// The lowest height at which an eye may be, so that it never looks at the ground from below: no ground is
// drawn there. The place is given from the point at sea level below the aircraft.
static double getLowestView(const FlightSnapshot& flight, const irr::core::vector3df& place) {
  constexpr double seatedMetres = 2;
  FlightSnapshot::Number ground = flight.groundElevationMetres;
  if (flight.position && flight.nearGround) {
    // The mesh is asked for the height at a place counted from its own centre, so the place is
    // converted first. A height found there replaces the measured elevation, because the eye must
    // clear the ground as drawn.
    const irr::core::vector3df centre = toLocalFrameFloat(*flight.position, flight.nearGround->centre, 0);
    if (const std::optional<float> drawn = getDrawnHeight(*flight.nearGround, place - centre))
      ground = *drawn;
  }
  // If the ground or the altitude is unknown, the lowest possible number makes the limit have no
  // effect.
  return ground && flight.altitudeMetres ? *ground + seatedMetres : std::numeric_limits<double>::lowest();
}

// At 101 metres over ground at 100, the eye is put at 102. An unknown altitude counts as 0.
double getEyeHeight(const FlightSnapshot& flight) {
  return std::max(flight.altitudeMetres.value_or(0), getLowestView(flight, {}));
}

// Without an attitude the aircraft is taken as level and turned to its heading, or to north if
// that is missing too.
Matrix3x3 getShownAttitude(const FlightSnapshot& flight) {
  return flight.attitude.value_or(createYawMatrix(flight.heading.value_or(0) / degreesPerRadian));
}

// A positive pitch looks down, hence the minus sign: for a way that leads downwards, Y is
// negative.
static Matrix3x3 lookAlong(const irr::core::vector3df& way) {
  return createYawMatrix(std::atan2(way.X, way.Z)) *
         createPitchMatrix(-std::atan2(way.Y, std::hypot(way.X, way.Z)));
}

Camera ViewPoint::getCamera(const FlightSnapshot& flight, const irr::core::dimension2di& size) const {
  const irr::core::vector3df aircraft(0, float(getEyeHeight(flight)), 0);
  const Matrix3x3 attitude = getShownAttitude(flight);
  if (mode != CHASE) return Camera(aircraft, attitude, getFieldOfViewDegrees(), size);

  constexpr double steepest = 89;
  const double heading =
      flight.heading.value_or(bearingOfOffset(attitude.getForwardVector().X, attitude.getForwardVector().Z));
  // Stops short of the vertical, where a direction of sight no longer has a bearing.
  const double pitch = std::clamp(orbit.pitch + dragged.pitch, -steepest, steepest);
  Matrix3x3 look = createYawMatrix((heading + orbit.yaw + dragged.yaw) / degreesPerRadian) *
                   createPitchMatrix(pitch / degreesPerRadian);
  // The eye lies behind the aircraft on the line of sight. Flying north with an orbit of 90
  // degrees, it looks east from the west side.
  irr::core::vector3df eye = aircraft + look * irr::core::vector3df(0, 0, -float(chaseMetres));
  if (const auto lowest = float(getLowestView(flight, eye)); eye.Y < lowest) {
    eye.Y = lowest;
    // Raising the eye alone would move the aircraft out of the centre, so the view is aimed at it
    // again.
    look = lookAlong(aircraft - eye);
  }
  return Camera(eye, look, getFieldOfViewDegrees(), size);
}
