#pragma once

#include <functional>
#include <map>
#include <unordered_set>
#include <vector>

class ChartRenderers;
class IChartElementSource;
class IMapView;

// Draws the chart's elements that lie on a canvas. First it gathers them, each once. Then it draws their
// shapes in ascending order of priority, and after that their texts. It can stop after any element and go on
// in a later frame.
class ChartPass {
 public:
  using IsTimeUp = std::function<bool()>;

  // Both parameters must outlive the pass.
  ChartPass(const ChartRenderers& renderers, IMapView& canvas);
  ChartPass(const ChartPass&) = delete;
  ChartPass& operator=(const ChartPass&) = delete;

  // True when all is drawn; it must not be called again then. Without a chart it gives true at once.
  bool proceed(IChartElementSource* chart, const IsTimeUp& isTimeUp);

 private:
  enum Phase { STARTING, GATHERING, SHAPES, TEXTS, DONE };
  using Queue = std::map<int, std::vector<int>>;  // the elements' indices by priority

  void start(IChartElementSource& chart);
  void gatherNext(IChartElementSource& chart);
  void drawNext(IChartElementSource& chart);
  void enter(Phase following);
  bool areTextsShown() const;

  const ChartRenderers& renderers;
  IMapView& canvas;
  Phase phase = STARTING;
  std::vector<int> leaves;  // the leaves of the chart still to be gathered, the next one last
  std::unordered_set<int> gathered;
  Queue queue;
  Queue::const_iterator priority;
  std::size_t next = 0;  // the next element, in the current leaf or the current priority
};
