#pragma once

#include <vector>

#include "engine/Engine.h"

// What a box over the panels should leave in sight. All places are the screen's.
class PlacesInSight {
 public:
  // The pilot flies by the vital ones, and can do without the useful ones for a while.
  enum Worth { USEFUL, VITAL };
  struct Place {
    irr::core::recti box;
    int hiddenVital = 0;  // square pixels
  };

  void add(const irr::core::recti& place, Worth worth) { places[worth].push_back(place); }
  void clear() { places[USEFUL].clear(), places[VITAL].clear(); }
  bool operator==(const PlacesInSight&) const = default;

  // Where in the area a box of that size hides least of the vital ones. To leave a useful one free it moves
  // from the middle of the area's lower edge, but not far for little. A box that is too high begins at the
  // area's top.
  Place findPlace(const irr::core::dimension2di& size, const irr::core::recti& area) const;

 private:
  int measureHidden(const irr::core::recti& box, Worth worth) const;

  std::vector<irr::core::recti> places[2];
};
