/*
 * Owns the chart and stands between it and the application. Loading hands the chart its folders,
 * factories and device, along with this object as its host; the chart's calls then go on to the
 * messages, panels and procedures. Only one chart exists at a time, and update does nothing while
 * there is none.
 */
#include "app/AppChart.h"

#include "app/ChartElementKinds.h"
#include "app/Context.h"
#include "app/RebuildScreen.h"
#include "chart/FileChart.h"
#include "gui/windows/MessageBox.h"
#include "panels/PanelManager.h"
#include "procedures/ProcedureManager.h"
#include "terrain/TerrainManager.h"

AppChart::AppChart(Context& context)
    : context(context), factories(createChartElementFactories()), terrainHost(context) {}

// Defined here because the header only declares IChart, and the unique_ptr needs the whole type to
// delete it. `chart` is the last member, so it goes before the factories and the terrain host that
// it was given.
AppChart::~AppChart() = default;

void AppChart::load(bool isStartUp, IProgressCallback* progress) {
  unload();
  const ChartSetup setup{.chartFolder = context.getPath("ChartData/"),
                         .imagesFolder = context.getPath("Images/"),
                         .logsFolder = context.getPath("Logs/"),
                         .customFolder = context.getPath("customElements/"),
                         .terrainFolder = context.getPath("Terrain/"),
                         .vendor = IniFile(context.getPath("data/data.ini")).get("", "Vendor"),
                         .isStartUp = isStartUp,
                         .factories = &factories,
                         .device = context.getIrrlichtDevice(),
                         .imageLoader = &context.getImageLoader(),
                         .terrainHost = &terrainHost};
  // The base is private, so only code of this class may convert to it; make_unique couldn't do so
  // itself.
  IChartHost& host = *this;
  chart = std::make_unique<FileChart>(setup, host, progress);
}

void AppChart::unload() {
  chart.reset();
  // The warning concerned the chart that is now gone.
  context.getMessages().removeMessage(this);
}

void AppChart::reloadChart() {
  PanelManager& panels = context.getPanelManager();
  // The order matters: procedures refer to elements by index and panels use the chart, so both are
  // cleared while the old chart still exists. The panels are rebuilt only once the new one is
  // loaded.
  OnChartIndicesChanged();
  panels.unload();
  load(true, nullptr);  // as at a start, so that changed files are brought up to date
  IniFile config(context.getPath("data/config.ini"));
  panels.rebuild(&config);
  panels.OnChartChanged();
}

void AppChart::update() {
  if (!chart) return;
  chart->update();
  chart->getTerrainManager()->Update();
}

void AppChart::processWindowEvents() { context.getIrrlichtDevice()->run(); }

std::unique_ptr<IProgressScreen> AppChart::openProgress(Cancel cancel) {
  return std::make_unique<RebuildScreen>(context, cancel == CANCELLABLE);
}

void AppChart::tellPilot(const std::wstring& text) { new MessageBox(context.getIrrlichtDevice(), text); }

void AppChart::warnPilot(const std::wstring& text) {
  constexpr int untilTapped = -1;
  // An empty text takes the warning back. `this` is the key under which it is set, here and in
  // unload.
  if (text.empty())
    context.getMessages().removeMessage(this);
  else
    context.getMessages().setMessage(this, text, IMessages::MC_RED, untilTapped);
}

// Drops all procedures, since their indices may now mean other elements. Changes to a single
// element go through the two functions below instead.
void AppChart::OnChartIndicesChanged() { context.getProcedureManager().deleteAllProcedures(); }

std::function<void()> AppChart::prepareElementChange(int index) {
  return context.getProcedureManager().prepareElementChange(index);
}

std::function<void()> AppChart::prepareElementRemoval(int index) {
  return context.getProcedureManager().prepareElementRemoval(index);
}

void AppChart::OnCustomElementsChanged() { context.getPanelManager().OnChartChanged(); }
