#pragma once

// How a leg is to be flown, and how far the aircraft may be off before a lamp says so.
struct ProcedureSettings {
  double targetTurnRate = 3;         // degrees per second
  double targetGroundSpeed = 115;    // knots
  double positionTolerance = 15.24;  // metres to either side
  double altitudeTolerance = 15.24;  // metres up or down
  double speedTolerance = 10;        // knots
  bool checkAltitude = false;
  bool checkCourse = false;
  bool checkGroundSpeed = false;
};
