#pragma once

#include "map3d/scene/Camera.h"

struct FlightSnapshot;

// From where the pilot looks: out of the cockpit, through a lens from there, or from behind his aircraft.
class ViewPoint {
 public:
  enum Mode { CHASE, EYE, ZOOMED_EYE };
  struct Angles {
    double yaw = 0, pitch = 0;  // degrees, to the right and downward
  };
  static constexpr double modelSizeMetres = 20;  // the span of the aircraft that is chased

  Mode getMode() const { return mode; }
  bool isChasing() const { return mode == CHASE; }
  double getFieldOfViewDegrees() const;  // from top to bottom
  double getChaseDistanceMetres() const { return chaseMetres; }

  // One step along the row of views.
  void zoomIn();
  void zoomOut();
  // The share by which the fingers' distance has grown since the pinch began.
  void beginPinch();
  void pinch(double growth);

  // Without an attitude the cockpit's views look level along the heading.
  Camera getCamera(const FlightSnapshot& flight, const irr::core::dimension2di& size) const;

  // The chasing camera's place round the aircraft, and what a drag adds while it lasts.
  Angles orbit, dragged;

 private:
  void enter(Mode next);
  void setChaseDistance(double metres);

  Mode mode = EYE;
  double chaseMetres = 2 * modelSizeMetres, chaseMetresAtPinch = chaseMetres;
  double eyeZoom = 0, eyeZoomAtPinch = 0;
};

// Of the aircraft's place in the view. An altitude a little below the ground is taken for an error of
// measurement: on the runway the pilot shall not look at the world from below.
double getEyeHeight(const FlightSnapshot& flight);
// The attitude, or else level along the heading.
Matrix3x3 getShownAttitude(const FlightSnapshot& flight);
