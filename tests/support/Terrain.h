#pragma once

#include <functional>
#include <string>

#include "support/TempFolder.h"
#include "terrain/ITerrainHost.h"

class TerrainManager;

// Writes that node's file without the program's help. `heightAt` gets a row and a column, 0 to 1200.
void writeTerrainTile(const TempFolder& folder, int id, const std::function<int(int, int)>& heightAt);

// Copies the practice region's tiles there, with the flag that their levels are still to be computed.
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

// Updates the terrain, on a clock that runs ahead, until it is true; false after some seconds.
bool updateTerrainUntil(TerrainManager& terrain, const std::function<bool()>& isTrue);
