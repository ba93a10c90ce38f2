/*
 * Sorts a description's statements by kind into the demands on the ground, in one pass; other
 * kinds are passed over. The order matters: a runway joins the airport last read before it.
 */
#include "practice/description/Landscape.h"

#include <cmath>
#include <numbers>

static RegionLine atHeight(RegionLine line, double feet) {
  for (RegionPoint& point : line) point.feet = feet;
  return line;
}

// Len is in feet and Dir in degrees clockwise from north: 6000 and 90 put the ends 0.9144 km west
// and east of the middle. Both take the airport's height.
Landscape::Strip getStrip(const Statement& runway, const RegionPoint& airport) {
  constexpr double kmPerFoot = 0.0003048;
  const RegionPoint middle = runway.points.empty() ? airport : runway.points.front();
  const double halfKm = runway.getNumber("Len") * kmPerFoot / 2;
  const double direction = runway.getNumber("Dir") * std::numbers::pi / 180;
  const double east = halfKm * std::sin(direction), north = halfKm * std::cos(direction);
  return {{middle.eastKm - east, middle.northKm - north, airport.feet},
          {middle.eastKm + east, middle.northKm + north, airport.feet}};
}

Landscape getLandscape(const Description& description) {
  Landscape land;
  for (const Statement& it : description) {
    const auto pointAt = [&](double feet) { return atHeight(it.points, feet).at(0); };
    if (it.kind == "island") land.coasts.push_back(it.points);
    if (it.kind == "lake") land.lakes.push_back(atHeight(it.points, it.getNumber("altitude")));
    if (it.kind == "river" || it.kind == "valley") land.valleys.push_back(it.points);
    if (it.kind == "peak") land.peaks.push_back(pointAt(it.getNumber("Alt")));
    // The height needed is that of the obstacle's foot: MSL=1500 and AGL=300 give 1200 feet.
    if (it.kind == "obstacle")
      land.obstacleFeet.push_back(pointAt(it.getNumber("MSL") - it.getNumber("AGL")));
    if (it.kind == "airport") land.airfields.push_back({pointAt(it.getNumber("Ele")), {}});
    if (it.kind == "runway") {
      // Without an airport before it, the index wraps round to a huge number and at() throws.
      Landscape::Airfield& airfield = land.airfields.at(land.airfields.size() - 1);
      airfield.runways.push_back(getStrip(it, airfield.centre));
    }
  }
  return land;
}
