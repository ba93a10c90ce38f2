#pragma once

// The speeds that an aircraft's handbook sets, under their usual names. The standard ones serve while the
// aircraft isn't known.
struct AircraftSpeeds {
  int Vso = 55;  // stall with flaps
  int Vs = 58;   // stall
  int Vfe = 105;
  int Vno = 140;
  int Vne = 200;
  int Vsse = -1;  // only an aircraft with two engines has one
};
