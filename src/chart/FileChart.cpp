/*
 * Joins the parts of a chart: the vendors' elements, the pilot's own, raster images and, if there
 * is a host for it, terrain. Vendor and custom elements share one register of places and names,
 * which is emptied and filled again when the vendor changes. Elements are told apart by the sign
 * of their index, negative ones being the pilot's. Each change is reported to the host, which must
 * get the calls in the order used here. The owner has to call `update` regularly, as files that
 * couldn't be read are tried again there.
 */
#include "chart/FileChart.h"

#include <algorithm>
#include <utility>

#include "chart/IChartHost.h"
#include "chart/elements/ElementTypes.h"
#include "core/IProgressCallback.h"
#include "core/Logger.h"
#include "core/ini/IniFile.h"
#include "core/language/LanguageManager.h"
#include "terrain/TerrainManager.h"

static const PhraseTable fileChartPhrases{
    {L"FileChart::INCOMPLETE",
     L"The chart can't be read and is incomplete: airspaces, airports and obstacles may be missing."},
};

// The other members are built from `setup`, not from the parameter, which has been moved from by
// then.
FileChart::FileChart(ChartSetup chartSetup, IChartHost& host, IProgressCallback* progress)
    : setup(std::move(chartSetup)),
      host(host),
      vendors(setup.chartFolder, setup.elementCacheSize, host),
      custom(setup.customFolder, elements, host),
      rasters(setup, host),
      areRastersChecked(!setup.isStartUp) {
  // The milestones are logged even when nobody watches the progress.
  const auto nextStep = [progress](const char* milestone) {
    if (progress) progress->nextStep();
    writeLog(milestone);
  };
  nextStep("loadBackgrounds\n");
  rasters.loadLists();
  nextStep("loadSCIs\n");
  // The raster lists must be loaded by now, since their vendors take part in the choice.
  const std::optional<std::string> vendor = chooseFirstVendor();
  // Having no vendor at all isn't damage; only a vendor that fails to load is.
  const bool isSound = !vendor || loadVendor(*vendor);
  custom.load();
  nextStep("dirtyCheckAndSync\n");
  // Needs the elements' tree, so it follows the loading of the vendor. Outside the program's start
  // it returns at once, because the charts already count as checked.
  updateRasterCharts(false);
  writeLog("new TerrainManager\n");
  if (setup.terrainHost)
    terrain = std::make_unique<TerrainManager>(*setup.terrainHost, setup.terrainFolder, setup.isStartUp);
  if (!isSound || vendors.isFormatUpdateRequired()) tellOfDamage();
}

// Defined here, where TerrainManager is a complete type, as deleting it requires.
FileChart::~FileChart() = default;

IChartElementFactory* FileChart::getChartElementFactory(IChartElement::Type type) {
  // A type beyond the end of the list gives null instead of reading past it.
  return setup.factories && std::size_t(type) < setup.factories->size() ? (*setup.factories)[type].get()
                                                                        : nullptr;
}

void FileChart::update(std::uint64_t nowMilliseconds) {
  // When missing files have become readable, whatever was derived from the old state is dropped or
  // read again before the host hears of it.
  if (vendors.readMissing(nowMilliseconds)) {
    rasters.clearCaches();  // their files may have been missing too
    rasters.forgetTiles();
    if (terrain) terrain->readAgain();
    host.OnElementsReadAgain();
  }
  // The host is called only when the state flips, not in every round: once when a gap appears and
  // once when it has closed.
  const bool wasTold = std::exchange(isGapTold, vendors.isIncomplete());
  if (wasTold == isGapTold) return;
  host.warnPilot(isGapTold ? getPhrase(L"FileChart::INCOMPLETE", fileChartPhrases) : L"");
}

const IChartElement* FileChart::getChartElement(int index) {
  return index < 0 ? custom.get(index) : vendors.getElement(index);
}

// ---- vendors ----

std::vector<std::string> FileChart::getVendorNames() const {
  std::vector<std::string> names;
  // Both lists must be sorted. A and B joined with B and C give A, B and C, still sorted, which
  // the binary search for the wished vendor relies on.
  std::ranges::set_union(vendors.getVendorNames(), rasters.getVendorNames(), std::back_inserter(names));
  return names;
}

std::optional<std::string> FileChart::chooseFirstVendor() const {
  if (std::ranges::binary_search(getVendorNames(), setup.vendor)) return setup.vendor;
  // The fallback is a vendor with elements, so one that has only raster charts is shown first only
  // if the setup names it.
  const std::vector<std::string> withElements = vendors.getVendorNames();
  return withElements.empty() ? std::nullopt : std::optional(withElements.front());
}

bool FileChart::loadVendor(const std::string& vendor) {
  rasters.prefer(vendor);
  return vendors.makeCurrent(vendor, elements);
}

void FileChart::tellOfDamage() { host.tellPilot(L"Error: Chart data and/or Velmora Update required.\n"); }

// The position refers to the joined list of getVendorNames and not to the vendors with elements
// alone. It is -1 when the current vendor isn't in it.
int FileChart::getCurrentVendor() const {
  const std::vector<std::string> names = getVendorNames();
  const auto current = std::find(names.begin(), names.end(), vendors.getCurrentVendor());
  return current == names.end() ? -1 : int(current - names.begin());
}

void FileChart::setCurrentVendor(int position) {
  // Choosing the current vendor again does nothing, which saves a full reload.
  if (position < 0 || position >= getVendorCount() || position == getCurrentVendor()) return;
  host.OnChartIndicesChanged();
  // This also drops the pilot's elements from the register, so registerAll has to enter them again
  // once the new vendor is loaded. That happens even if the loading failed.
  elements = ElementRegister();
  if (!loadVendor(getVendorName(position))) tellOfDamage();
  custom.registerAll();
}

// ---- the pilot's elements ----

int FileChart::addCustomChartElement(const IChartElement& element) {
  // The element takes the way through an ini form, so that there is one path for storing, whatever
  // the source.
  IniFile form;
  element.writeToIni(form);
  form.set("", "Type", getTypeName(element.getType()));  // not every type writes it
  return addCustomChartElementFromIni(form);
}

int FileChart::addCustomChartElementFromIni(const IniFile& form) {
  const int index = custom.getNextIndex();
  // 0 can stand for failure because the pilot's elements have negative indices.
  return setCustomChartElementFromIni(form, index) ? index : 0;
}

bool FileChart::setCustomChartElementFromIni(const IniFile& form, int index) {
  // Asked for before the store, while the host can still see the old element. What it returns runs
  // only after a success; on failure it is dropped and nothing has been announced.
  const std::function<void()> followUp = host.prepareElementChange(index);
  if (!custom.store(form, index)) return false;
  host.OnCustomElementsChanged();
  followUp();
  return true;
}

bool FileChart::deleteCustomChartElement(int index) {
  const std::function<void()> followUp = host.prepareElementRemoval(index);
  if (!custom.remove(index)) return false;
  // Unlike storing, a removal also tells the host that indices have changed, and does so before
  // the follow-up runs.
  host.OnChartIndicesChanged();
  host.OnCustomElementsChanged();
  followUp();
  return true;
}

// ---- images and memory ----

void FileChart::loadBackgrounds(const std::string& vendor) {
  rasters.loadLists();
  rasters.prefer(vendor);
}

void FileChart::updateRasterCharts(bool force) {
  writeLog(areRastersChecked ? "mipMapDirtyChecked: 1\n" : "mipMapDirtyChecked: 0\n");
  // The check runs once by itself; after that only `force` repeats it, for instance when new
  // charts have come in.
  if (areRastersChecked && !force) return;
  areRastersChecked = true;
  rasters.updatePyramids(elements.tree);
}

void FileChart::deleteCache() {
  vendors.clearCache();
  rasters.clearCaches();
}

void FileChart::OnMustFreeMemory() {
  // The request is raised before the other caches are cleared, so the terrain's thread hears of it
  // early. Its memory is freed only between the pause and the withdrawal of the request at the
  // end, and without terrain both steps fall away.
  if (terrain) terrain->setPauseThreadRequest(true);
  host.openProgress(IChartHost::UNSTOPPABLE)
      ->showState(L"Please wait: Device has low memory. Clearing caches...");
  vendors.freeMemory();
  rasters.freeMemory();
  if (!terrain) return;
  terrain->pauseThread(true);
  terrain->OnMustFreeMemory();
  terrain->setPauseThreadRequest(false);
}
