/*
 * Words the note from the closed flag and the surfaces of the runways.
 */
#include "chart/elements/airport/LandingNote.h"

#include <algorithm>

#include "chart/elements/AirportElement.h"

bool isOnWater(const AirportElement& airport) {
  // all_of is true for an empty list, hence the first test.
  return !airport.runways.empty() && std::ranges::all_of(airport.runways, &Runway::isWater);
}

std::string getLandingNote(const AirportElement& airport) {
  if (airport.isClosed) return isOnWater(airport) ? "(closed, water) " : "(closed) ";
  return isOnWater(airport) ? "(water) " : "";
}
