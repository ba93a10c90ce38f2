#pragma once

// What a map shows. The names are the keys of its section in the configuration; the values are those of a new
// map.
struct MapLayers {
  bool terrainEnable = true;  // with the obstacles
  bool lowObstacles = false;
  bool chartElements = true;
  bool descriptions = true;

  bool privateAirports = false;
  bool heliports = false;
  bool glider = false;
  bool closed = false;

  bool succeedingProcedures = true;
  bool lowIFR = true;
  bool highIFR = false;
  bool airspaces = true;
  bool irrelevant = false;  // the airspaces of the pilot's blacklist
  bool marks = false;
  bool airways = false;

  bool taxiways = true;
  bool highways = true;
  bool railways = true;
  bool water = true;
  bool coastlines = true;
  bool countryborders = true;
  bool pois = true;
  bool cities = true;
  bool peaks = true;

  bool operator==(const MapLayers&) const = default;
};
