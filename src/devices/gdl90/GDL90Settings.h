#pragma once

// The receiver's make: the messages of some makes differ from the standard.
enum class GDL90Flavor { GENERIC, TALOS, LEVIL, PILOT_AWARE, UAVIONIX };

// What the pilot has set about the way his receiver is built in. It isn't stored.
struct GDL90Calibration {
  // What the receiver's geometric altitude counts from.
  enum AltitudeInterpretation { AUTO, MSL, WGS84_ELLIPSOID };

  double rollOffset = 0, pitchOffset = 0;  // degrees that the receiver reads in level flight
  AltitudeInterpretation altitudeInterpretation = AUTO;
};
