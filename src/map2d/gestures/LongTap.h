#pragma once

#include <optional>
#include <utility>

#include "engine/Engine.h"

// A finger that rests at one place for a second.
class LongTap {
 public:
  // It may stray so many pixels.
  explicit LongTap(double reach) : reach(reach) {}

  void press(const irr::core::vector2df& point, double now) {
    place = point;
    start = now;
  }
  void move(const irr::core::vector2df& point) {
    if (place && place->getDistanceFrom(point) >= reach) cancel();
  }
  void cancel() { place.reset(); }
  // The finger hasn't strayed, and the time isn't over.
  bool isPending() const { return place.has_value(); }

  // Its place, once, when the time is over.
  std::optional<irr::core::vector2df> take(double now) {
    return now - start > seconds ? std::exchange(place, std::nullopt) : std::nullopt;
  }

 private:
  static constexpr double seconds = 1;

  double reach;
  std::optional<irr::core::vector2df> place;
  double start = 0;
};
