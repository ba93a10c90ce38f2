#pragma once

#include <optional>
#include <utility>

#include "engine/Engine.h"

// A finger that rests at one place for a second.
class LongTap {
 public:
  // `reach` is how many pixels the finger may stray.
  explicit LongTap(double reach) : reach(reach) {}

  void press(const irr::core::vector2df& point, double now) {
    place = point;
    start = now;
  }
  void move(const irr::core::vector2df& point) {
    if (place && place->getDistanceFrom(point) >= reach) cancel();
  }
  void cancel() { place.reset(); }
  // True while the finger hasn't strayed and the second isn't over.
  bool isPending() const { return place.has_value(); }

  // The finger's place, given once when the second is over.
  std::optional<irr::core::vector2df> take(double now) {
    return now - start > seconds ? std::exchange(place, std::nullopt) : std::nullopt;
  }

 private:
  static constexpr double seconds = 1;

  double reach;
  std::optional<irr::core::vector2df> place;
  double start = 0;
};
