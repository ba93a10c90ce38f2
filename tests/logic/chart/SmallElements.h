/*
 * Builds airports and waypoints from just an identifier and a position for use in tests; other
 * fields keep their defaults, except the airport's name, which is emptied.
 */
#pragma once

#include <string>

#include "chart/elements/AirportElement.h"
#include "chart/elements/WaypointElement.h"

inline AirportElement airportAt(const std::string& ident, ChartPosition position) {
  AirportElement airport;
  airport.Ident = ident;
  airport.Name = "";
  airport.position = position;
  return airport;
}

inline WaypointElement waypointAt(const std::string& ident, ChartPosition position) {
  WaypointElement waypoint;
  waypoint.Ident = ident;
  waypoint.position = position;
  return waypoint;
}
