#pragma once

#include <vector>

#include "engine/Engine.h"

// The places on the screen that a message box over the panels should leave visible.
class PlacesInSight {
 public:
  // Vital places show what the pilot flies by. Useful ones he can do without for a while, and a button in a
  // list he can scroll to another place.
  enum Worth { USEFUL, IN_LIST, VITAL };
  struct Place {
    irr::core::recti box;
    int hiddenVital = 0;  // square pixels
  };

  void add(const irr::core::recti& place, Worth worth) { places[worth].push_back(place); }
  void clear() {
    for (std::vector<irr::core::recti>& list : places) list.clear();
  }
  const std::vector<irr::core::recti>& get(Worth worth) const { return places[worth]; }
  // Leaves out the buttons in lists, which move while the pilot scrolls.
  bool operator==(const PlacesInSight& other) const {
    return places[USEFUL] == other.places[USEFUL] && places[VITAL] == other.places[VITAL];
  }

  // Finds the place within the area where a box of that size hides least of the vital places. To leave
  // another place free the box moves away from the middle of the area's lower edge, but it doesn't move far
  // to free little. A box that is higher than the area begins at its top.
  Place findPlace(const irr::core::dimension2di& size, const irr::core::recti& area) const;

 private:
  int measureHidden(const irr::core::recti& box, Worth worth) const;

  std::vector<irr::core::recti> places[VITAL + 1];
};
