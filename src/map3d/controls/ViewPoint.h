#pragma once

#include "map3d/scene/Camera.h"

struct FlightSnapshot;

// From where the pilot looks: out of the cockpit, out of the cockpit with a zoom, or from behind his
// aircraft.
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

  // One step from the view from behind through the cockpit to the strongest zoom, or back.
  void zoomIn();
  void zoomOut();
  // `growth` is how much the fingers' distance has grown since beginPinch, as a share of what it was then.
  void beginPinch();
  void pinch(double growth);

  // Without an attitude the views from the cockpit look level along the heading.
  Camera getCamera(const FlightSnapshot& flight, const irr::core::dimension2di& size) const;

  // The direction from which the camera looks at the aircraft from outside, and the change of a drag that
  // hasn't ended yet.
  Angles orbit, dragged;

 private:
  void enter(Mode next);
  void setChaseDistance(double metres);

  Mode mode = EYE;
  double chaseMetres = 2 * modelSizeMetres, chaseMetresAtPinch = chaseMetres;
  double eyeZoom = 0, eyeZoomAtPinch = 0;
};

// The height of the pilot's eye, in metres above the sea. It is never lower than just above the drawn ground:
// an altitude below that is an error of measurement, or the drawn ground is a little coarser than the true
// one.
double getEyeHeight(const FlightSnapshot& flight);
// The flight's attitude, or if it isn't known, level along the heading.
Matrix3x3 getShownAttitude(const FlightSnapshot& flight);
