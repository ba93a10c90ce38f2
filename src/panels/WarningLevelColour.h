#pragma once

#include "engine/Engine.h"
#include "sensors/ISensor.h"

// How a lamp, and the symbol of this aircraft, tell whether the sensors can be trusted.
inline irr::video::SColor getWarningLevelColour(ISensor::WarningLevel level, irr::video::SColor whenGood) {
  constexpr irr::u32 yellow = 0xFFFFFF00, red = 0xFFFF0000;
  if (level == ISensor::GOOD) return whenGood;
  return level == ISensor::UNRELIABLE ? yellow : red;
}
