#pragma once

#include <memory>

#include "app/TerrainHost.h"
#include "chart/IChartHost.h"
#include "chart/elements/IChartElementFactory.h"
#include "updates/IUpdateHost.h"

class Context;
class IChart;
class IProgressCallback;

// The application's one chart with its terrain, tied to the storage folders, the screen and the panels.
class AppChart : public IUpdateHost, private IChartHost {
 public:
  explicit AppChart(Context& context);
  ~AppChart() override;

  // Loads the chart from its files, in place of the present one. With `isStartUp`, raster charts and terrain
  // that are marked as changed are also brought up to date.
  void load(bool isStartUp, IProgressCallback* progress);
  // Deletes the chart and the terrain. Objects that still wait for terrain data must be deleted before.
  void unload();
  void reloadChart() override;
  // Null before the first load, during one, and after unload.
  IChart* get() const { return chart.get(); }
  // Called once a frame.
  void update();

 private:
  void processWindowEvents() override;
  std::unique_ptr<IProgressScreen> openProgress(Cancel cancel) override;
  void tellPilot(const std::wstring& text) override;
  void warnPilot(const std::wstring& text) override;
  void OnChartIndicesChanged() override;
  std::function<void()> prepareElementChange(int index) override;
  std::function<void()> prepareElementRemoval(int index) override;
  void OnCustomElementsChanged() override;
  void OnElementsReadAgain() override { OnCustomElementsChanged(); }

  Context& context;
  ChartElementFactories factories;
  TerrainHost terrainHost;
  std::unique_ptr<IChart> chart;
};
