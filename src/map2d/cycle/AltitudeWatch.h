#pragma once

class ChartRenderers;
class IChartElementSource;
struct MapConditions;
struct MapProjection;

// Tells when a drawn chart has become wrong because the aircraft has climbed or descended: the colour of
// obstacles depends on the altitude. An unknown altitude counts as 0, where every obstacle is a danger.
class AltitudeWatch {
 public:
  // Must be called when the chart is drawn for these conditions.
  void reset(const MapConditions& map);
  // Looks at the elements on the drawn chart only after each 250 ft, and only on a map that shows obstacles.
  bool hasChartChanged(IChartElementSource& chart, const ChartRenderers& renderers, const MapConditions& map,
                       const MapProjection& drawn);

 private:
  double checkedAtMetres = 0;
};
