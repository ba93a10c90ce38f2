/*
 * Runs the data window and carries out what it returns, at moments that the frame loop picks by
 * calling `Update`. Requests only set a flag, which the next `Update` takes up. An install pauses
 * the terrain thread, copies on a worker behind a progress window, reports the outcome, and on
 * success reloads the chart and then brings the map tiles up to date. A change of vendor takes
 * effect at once and is then saved in data.ini.
 */
#include "updates/UpdateManager.h"

#include <atomic>
#include <filesystem>
#include <map>
#include <utility>

#include "chart/IChart.h"
#include "core/text/Strings.h"
#include "core/threads/StoppableThread.h"
#include "dialogs/ChooseFromListDialog.h"
#include "dialogs/ProgressWindow.h"
#include "dialogs/Question.h"
#include "gui/skin/Skin.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "terrain/TerrainManager.h"
#include "updates/DataWindow.h"
#include "updates/IUpdateHost.h"
#include "updates/UpdatePhrases.h"

// The search box keeps indices, which now name other elements.
static void forgetRecentElements(ICommonAppContext& context) {
  // Often there may be no such file to remove, and that is as good as having removed it, so the
  // error is dropped.
  std::error_code ignored;
  std::filesystem::remove(context.getPath("data/recent"), ignored);
}

// The installer runs on another thread, which may not use the context: so it gets a copy of the places.
static PackageInstaller::Resolve createResolver(ICommonAppContext& context) {
  std::map<std::string, std::string> places;
  for (const char* folder : {"ChartData/", "Terrain/", "Images/", "data/"})
    places[folder] = context.getPath(folder);
  return [places](const std::string& name) {
    // "data/Packages/x/data.ini" is split into "data/" and "Packages/x/data.ini". A name must
    // start with one of the four folders above, or `at` throws.
    const std::size_t rest = name.find('/') + 1;
    return places.at(name.substr(0, rest)) + name.substr(rest);
  };
}

void UpdateManager::checkInstalled() {
  const IChart* chart = context.getChart();
  const bool hasChart = chart && chart->getStaticElementCount() > 0;
  // An installed package leaves its mark as a folder with a data.ini, the same shape that a
  // package on offer has, so `listPackages` can read both.
  if (!hasChart && listPackages(context.getPath("data/Packages/")).empty()) requestDataWindow();
}

void UpdateManager::Update() {
  // The flag is cleared before the window runs, so a request made meanwhile isn't lost but served
  // by the next `Update`.
  if (std::exchange(isWindowRequested, false)) runDataWindow();
  if (!std::exchange(areTilesChecked, true)) tiles.updateIfDirty(true);
}

int UpdateManager::getDownloadIndicationY() const { return context.getScreen().screenHeight; }

// Ends after an install, so that the pilot sees what he has got.
void UpdateManager::runDataWindow() {
  // Each round makes a new window, so after a change of vendor or an install that came to nothing,
  // the rows show the present state.
  while (true) {
    const DataWindow::Wish wish = DataWindow(context).run();
    if (wish.kind == DataWindow::Wish::CLOSE) return;
    if (wish.kind == DataWindow::Wish::CHANGE_VENDOR) chooseVendor();
    if (wish.kind == DataWindow::Wish::INSTALL && install(wish.package)) return;
  }
}

bool UpdateManager::install(const Package& package) {
  TerrainManager* terrain = context.getChart() ? context.getChart()->getTerrainManager() : nullptr;
  // The terrain thread rests while files are added to its folder. It is resumed before the outcome
  // is looked at, so that a failed or cancelled install resumes it too.
  if (terrain) terrain->pauseThread(true);
  const PackageInstaller::Result result = copy(package);
  if (terrain) terrain->pauseThread(false);
  tellAbout(result);
  if (result.outcome != PackageInstaller::INSTALLED) return false;
  forgetRecentElements(context);
  host.reloadChart();
  // The install may have brought new tile lists. The update below runs without a question, and
  // setting this first keeps `Update` from asking about the same lists.
  areTilesChecked = true;
  tiles.updateIfDirty(false);
  return true;
}

// Copies on a thread of its own, so that a slow disk doesn't hold up the flight display.
PackageInstaller::Result UpdateManager::copy(const Package& package) {
  std::atomic<double> fraction = 0;
  std::atomic<bool> isFinished = false;
  PackageInstaller installer(package, createResolver(context));
  // This value stands if the thread can't be started, so that case is reported as a failure with
  // the package's folder as the culprit.
  PackageInstaller::Result result{PackageInstaller::FAILED, package.folder};
  const auto work = [&](const std::stop_token& stop) {
    // `result` is no atomic: the progress window reads only `fraction` and `isFinished`, and
    // `result` is read after the worker has been stopped.
    result = installer.install([&](double done) {
      fraction = done;
      return !stop.stop_requested();
    });
    isFinished = true;
  };
  const std::wstring text = updatePhrase(L"INSTALLING", {package.name});
  StoppableThread worker;
  if (worker.start(work))
    ProgressWindow(context, [&] { return ProgressWindow::Progress{text, fraction, isFinished}; }).run();
  // If the window has closed early, the stop request makes the callback return false, and the
  // installer ends as cancelled and tidies up. The worker uses locals of this method, so it must
  // have ended before the return.
  worker.stop();
  return result;
}

// A cancelled install gets no notice, since the pilot ended it himself. The count of kept tiles is
// above zero only after a success, because `stop` in the installer replaces the whole result.
void UpdateManager::tellAbout(const PackageInstaller::Result& result) {
  if (result.outcome == PackageInstaller::FAILED)
    showNotice(context, updatePhrase(L"FAILED", {result.culprit}));
  if (result.outcome == PackageInstaller::OTHER_CHART)
    showNotice(context, updatePhrase(L"OTHER_CHART", {result.culprit}));
  if (result.keptTiles > 0)
    showNotice(context, updatePhrase(L"KEPT_TILES", {std::to_string(result.keptTiles)}));
}

void UpdateManager::chooseVendor() {
  // The wish for a change is offered only when a chart with several vendors exists, so the pointer
  // isn't null here.
  IChart& chart = *context.getChart();
  const Skin& skin = context.getSkin();
  std::vector<ListEntry> entries;
  for (int i = 0; i < chart.getVendorCount(); ++i)
    entries.push_back({convertUtf8ToWString(chart.getVendorName(i)),
                       i == chart.getCurrentVendor() ? skin.getButtonStyle("blueNormal") : -1});
  entries.push_back({updatePhrase(L"CANCEL"), skin.getButtonStyle("redNormal")});
  const int choice = startChooseFromListDialog(&context, updatePhrase(L"VENDOR_QUESTION"), entries);
  // Entries stand in the order of the vendors, with Cancel last. With three vendors, 0 to 2 are
  // vendors and 3 is Cancel, which the second test turns away.
  if (choice < 0 || choice >= chart.getVendorCount() || choice == chart.getCurrentVendor()) return;

  chart.setCurrentVendor(choice);
  forgetRecentElements(context);
  context.getPanelManager().OnChartChanged();
  const std::string path = context.getPath("data/data.ini");
  std::optional<IniFile> settings = IniFile::openToChange(path);
  // The vendor is saved by name rather than by index. The change is already in effect here, so a
  // failure to save costs only its lasting beyond this run.
  if (settings) settings->set("", "Vendor", chart.getVendorName(choice));
  if (!settings || !settings->save(path)) showNotice(context, updatePhrase(L"VENDOR_NOT_SAVED"));
}
