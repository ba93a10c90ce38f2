#pragma once

// How a leg is to be flown, and how far the aircraft may be off before a lamp says so.
struct ProcedureSettings {
  double targetTurnRate = 3;               // degrees per second
  double targetGroundSpeedKnots = 115;     // knots
  double positionToleranceMetres = 15.24;  // metres to either side
  double altitudeToleranceMetres = 15.24;  // metres up or down
  double speedToleranceKnots = 10;         // knots
  bool checkAltitude = false;
  bool checkCourse = false;
  bool checkGroundSpeed = false;
};
