#pragma once

class IChart;
class TerrainManager;

// Where the chart is asked for. It is replaced when data is installed: so ask whenever you need it, and keep
// indices, no pointers.
class IChartProvider {
 public:
  virtual ~IChartProvider() = default;
  // Null until the first layout is loaded, and while new data is installed.
  virtual IChart* getChart() = 0;
  // The chart's; null without one.
  TerrainManager* getTerrainManager();
};
