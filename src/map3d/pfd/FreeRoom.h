#pragma once

#include <initializer_list>
#include <optional>
#include <vector>

#include "engine/Engine.h"

// Who stands where in one frame of a view, so that no text runs into anything. Who asks first is served
// first. Pixels count from the panel's corner.
class FreeRoom {
 public:
  using Line = irr::core::line2df;

  explicit FreeRoom(const irr::core::dimension2di& panelSize) : panel({0, 0}, panelSize) {}

  // No text is placed there.
  void reserve(const irr::core::recti& area) { taken.push_back(area); }
  // Nor does a line run through it.
  void keepClear(const irr::core::recti& area);
  // The first of these places that is free, and wholly in the panel. It is kept clear from now on.
  std::optional<irr::core::recti> placeText(std::initializer_list<irr::core::recti> choices);

  const std::vector<irr::core::recti>& getTaken() const { return taken; }
  bool isFree(const irr::core::recti& area) const;
  bool isClear(const Line& line) const;
  // The pieces that remain between the places that are kept clear.
  std::vector<Line> interrupt(const Line& line) const;

 private:
  irr::core::recti panel;
  std::vector<irr::core::recti> taken, clear;
};
