#pragma once

#include <memory>
#include <string>
#include <vector>

#include "chart/ChartSetup.h"
#include "chart/IChart.h"
#include "chart/IChartHost.h"
#include "chart/IChartProvider.h"
#include "support/TempFolder.h"

// Writes down what the chart shows and tells.
struct TestChartHost : IChartHost {
  void processWindowEvents() override {}
  std::unique_ptr<IRebuildScreen> openProgress(Cancel cancel) override;
  void tellPilot(const std::wstring& text) override { told.push_back(text); }
  void OnChartIndicesChanged() override { ++indexChanges; }
  void OnCustomElementsChanged() override { ++customChanges; }

  std::vector<std::wstring> told, progress;
  std::wstring cancelAt;  // the pilot cancels when the progress text holds this
  int indexChanges = 0, customChanges = 0;
};

// A real chart in folders of its own.
//
//   TestChart chart;                     // the practice region: see tools/practice/region.txt
//   TestChart chart({&airport, &mark});  // just these, with the indices 0 and 1
//   chart->getChartElement(chart.find("XXIN"));
//
// For images or terrain, give `setup` what they need and reload.
class TestChart : public IChartProvider {
 public:
  TestChart();
  explicit TestChart(const std::vector<const IChartElement*>& elements);
  // The practice region, moved to another place.
  static std::unique_ptr<TestChart> around(ChartPosition centre);
  // Without any file.
  static TestChart empty() { return TestChart(std::vector<const IChartElement*>()); }
  ~TestChart() override;

  IChart* getChart() override { return chart.get(); }
  IChart* operator->() { return chart.get(); }
  IChart& operator*() { return *chart; }

  // The index of the first element with that identifier or name, in any case; throws without one.
  int find(const std::string& name);
  // Of the first sub-chart's first element of that type whose long label holds the text; throws without one.
  int find(IChartElement::Type type, const std::string& partOfLabel = "");
  // Adds a sub-chart to the files. It is seen after a reload.
  void write(const std::vector<const IChartElement*>& elements, const std::string& vendor = "test",
             const std::string& area = "Area");
  // As a new start does.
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
