#pragma once

#include <functional>
#include <string>

#include "support/TempFolder.h"
#include "terrain/ITerrainHost.h"

class TerrainManager;

// Writes the file of one node, without the program's code. `heightAt` gets a row and a column from 0 to 1200.
void writeTerrainTile(const TempFolder& folder, int id, const std::function<int(int, int)>& heightAt);

// Copies the practice region's tiles into the folder, marked so that the program still has to compute their
// levels.
void copyPracticeTerrain(const std::string& folder);

// An aircraft that the test moves.
struct TestTerrainHost : ITerrainHost {
  std::optional<ChartPosition> getPosition() override { return position; }
  std::optional<double> getAltitudeMetres() override { return altitudeMetres; }
  int getTerrainDetailLevel() override { return detailLevel; }

  int detailLevel = 0;
  std::optional<ChartPosition> position;
  std::optional<double> altitudeMetres;
};

// Updates the terrain, on a clock that runs ahead, until `isTrue` gives true. False if it doesn't within some
// seconds.
bool updateTerrainUntil(TerrainManager& terrain, const std::function<bool()>& isTrue);
