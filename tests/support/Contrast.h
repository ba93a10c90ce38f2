#pragma once

#include <algorithm>
#include <cmath>

#include "engine/Engine.h"

// The contrast ratio of two colours, from 1 to 21, as accessibility guidelines define it. Letters need at
// least 4.5.
inline double getContrast(irr::video::SColor a, irr::video::SColor b) {
  const auto getLight = [](irr::video::SColor colour) {
    const auto linear = [](double channel) {
      const double share = channel / 255;
      return share <= 0.04045 ? share / 12.92 : std::pow((share + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * linear(colour.getRed()) + 0.7152 * linear(colour.getGreen()) +
           0.0722 * linear(colour.getBlue());
  };
  const auto [darker, lighter] = std::minmax({getLight(a), getLight(b)});
  return (lighter + 0.05) / (darker + 0.05);
}
