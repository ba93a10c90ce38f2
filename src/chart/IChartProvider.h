#pragma once

class IChart;
class TerrainManager;

// Gives the current chart. It is replaced when data is installed: so ask for it whenever you need it, and
// keep indices, no pointers.
class IChartProvider {
 public:
  virtual ~IChartProvider() = default;
  // Null until the first layout is loaded, and while new data is installed.
  virtual IChart* getChart() = 0;
  // The chart's terrain. Null without a chart, and for a chart without terrain.
  TerrainManager* getTerrainManager();
};
