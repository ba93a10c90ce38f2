/*
 * Hands out the current chart's terrain, asking for the chart once per call.
 */
#include "chart/IChartProvider.h"

#include "chart/IChart.h"

TerrainManager* IChartProvider::getTerrainManager() {
  IChart* chart = getChart();
  return chart ? chart->getTerrainManager() : nullptr;
}
