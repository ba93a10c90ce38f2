#pragma once

#include "engine/Engine.h"

// A finger on a device's screen. Whatever lies under it is told, as if the pilot touched it.
class Finger {
 public:
  explicit Finger(irr::IrrlichtDevice* device) : device(device) {}

  void press(int x, int y);
  void move(int x, int y);
  void lift();
  void tap(int x, int y);
  // A mouse's wheel; positive values turn it towards the start.
  void turnWheel(int x, int y, float notches);

 private:
  void post(irr::EMOUSE_INPUT_EVENT type, float wheel = 0);

  irr::IrrlichtDevice* device;
  irr::core::vector2di place;
};
