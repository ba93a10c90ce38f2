#pragma once

#include <memory>
#include <string>
#include <vector>

#include "chart/ChartSetup.h"
#include "chart/IChart.h"
#include "chart/IChartHost.h"
#include "chart/IChartProvider.h"
#include "support/TempFolder.h"

// Records what the chart shows and tells the pilot.
struct TestChartHost : IChartHost {
  void processWindowEvents() override {}
  std::unique_ptr<IProgressScreen> openProgress(Cancel cancel) override;
  void tellPilot(const std::wstring& text) override { told.push_back(text); }
  void warnPilot(const std::wstring& text) override { warnings.push_back(text); }
  void OnChartIndicesChanged() override { ++indexChanges; }
  void OnCustomElementsChanged() override { ++customChanges; }
  void OnElementsReadAgain() override { ++recoveries; }

  std::vector<std::wstring> told, warnings, progress;
  std::wstring cancelAt;  // cancels when the progress text contains this
  int indexChanges = 0, customChanges = 0, recoveries = 0;
};

// A real chart in folders of its own.
//
//   TestChart chart;                     // the practice region: see tools/practice/region.txt
//   TestChart chart({&airport, &mark});  // just these, with the indices 0 and 1
//   chart->getChartElement(chart.find("XXIN"));
//
// For images or terrain, set them in `setup` and call `reload`.
class TestChart : public IChartProvider {
 public:
  TestChart();
  explicit TestChart(const std::vector<const IChartElement*>& elements);
  // The practice region, moved to another place.
  static std::unique_ptr<TestChart> around(ChartPosition centre);
  // A chart without any file.
  static TestChart empty() { return TestChart(std::vector<const IChartElement*>()); }
  ~TestChart() override;

  IChart* getChart() override { return chart.get(); }
  IChart* operator->() { return chart.get(); }
  IChart& operator*() { return *chart; }

  // The index of the first element with that identifier or name, in any case; throws without one.
  int find(const std::string& name);
  // The index of the first element of that type whose long label contains the text; throws if there is none.
  int find(IChartElement::Type type, const std::string& partOfLabel = "");
  // Adds a sub-chart to the files. The chart contains it after `reload`.
  void write(const std::vector<const IChartElement*>& elements, const std::string& vendor = "test",
             const std::string& area = "Area");
  // Loads the chart anew, as at a new start.
  void reload();

  TempFolder folder;
  TestChartHost host;
  ChartElementFactories factories;
  ChartSetup setup;

 private:
  ChartSetup createSetup() const;

  std::unique_ptr<IChart> chart;
};

// Copies the practice region's chart into a chart root, such as home / ".Velmora/ChartData".
void installPracticeChart(const std::string& chartRoot);
