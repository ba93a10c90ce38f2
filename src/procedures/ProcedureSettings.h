#pragma once

// How a leg is to be flown, and how far the aircraft may be off before a lamp says so.
struct ProcedureSettings {
  double targetTurnRate = 3;  // degrees per second
  double targetGroundSpeedKnots = 115;
  double positionToleranceMetres = 15.24;  // to either side
  double altitudeToleranceMetres = 15.24;  // up or down
  double speedToleranceKnots = 10;
  bool checkAltitude = false;
  bool checkCourse = false;
  bool checkGroundSpeed = false;
};
