#pragma once

#include <initializer_list>
#include <optional>
#include <vector>

#include "engine/Engine.h"

// Keeps the places that are taken in one frame of a view, so that no text overlaps anything. The first
// request for a place gets it. Pixels count from the panel's corner.
class FreeRoom {
 public:
  using Line = irr::core::line2df;

  explicit FreeRoom(const irr::core::dimension2di& panelSize) : panel({0, 0}, panelSize) {}

  // No text is placed in a reserved area.
  void reserve(const irr::core::recti& area) { taken.push_back(area); }
  // Reserves the area, and also keeps lines out of it.
  void keepClear(const irr::core::recti& area);
  // Gives the first of these places that is free and wholly in the panel, and keeps it clear from then on.
  std::optional<irr::core::recti> placeText(std::initializer_list<irr::core::recti> choices);

  const std::vector<irr::core::recti>& getTaken() const { return taken; }
  bool isFree(const irr::core::recti& area) const;
  bool isClear(const Line& line) const;
  // The pieces of the line that lie outside the areas that are kept clear.
  std::vector<Line> interrupt(const Line& line) const;

 private:
  irr::core::recti panel;
  std::vector<irr::core::recti> taken, clear;
};
