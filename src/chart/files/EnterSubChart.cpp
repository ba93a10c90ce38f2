/*
 * Brings one sub-chart into the register: first its names, then its entries by leaf. The entries
 * need static records, which are read from a stored file or, if that doesn't fit, computed by
 * loading the element of each entry and then stored. Damage is logged and passed up as false, but
 * doesn't stop the rest from being entered.
 */
#include "chart/files/EnterSubChart.h"

#include "chart/ElementRegister.h"
#include "chart/IChartHost.h"
#include "chart/files/BinaryFile.h"
#include "chart/files/ChartIndex.h"
#include "chart/files/LeafFiles.h"
#include "chart/files/SubChart.h"
#include "core/Logger.h"
#include "core/text/Strings.h"

// Logs a file that wasn't read to its end. A missing file is no damage: it was left out on purpose.
static bool checkRead(const BinaryFile& file, const std::string& path) {
  if (file.isSound()) return true;
  writeLog((file.isOpen() ? "Damaged, or of another format: " : "Can't read ") + path + "\n");
  // A file that couldn't be opened is logged, but counts as success.
  return !file.isOpen();
}

static bool enterNames(const SubChart& subChart, int number, NameIndex& names) {
  BinaryFile file(subChart.getNamesPath());
  // Names are stored with record numbers of this sub-chart alone. The lambda makes them unique
  // within the vendor: record 5 of sub-chart 2 becomes 2 * 8388608 + 5 = 16777221.
  names.mergeLoad(file, [number](int record) { return chartIndex::make(number, record); });
  return checkRead(file, subChart.getNamesPath());
}

static bool loadStaticRecord(SubChart& subChart, AreaEntry& entry) {
  constexpr StaticRecord unreadable{{255, 255, 255}};
  const int record = chartIndex::getRecord(entry.index);
  if (const auto element = subChart.loadChartElement(record)) {
    element->writeStaticData(entry.record);
    return true;
  }
  writeLog("Something is wrong with the SubChart. Could not load element: " + std::to_string(record) + " (" +
           std::to_string(entry.index) + ") of " + subChart.getLeafEntriesPath() + "\n");
  // The entry stays, with a substitute record, so that the stored lists keep the same lengths as
  // the leaves.
  entry.record = unreadable;
  return false;
}

static bool calcStaticData(SubChart& subChart, LeafEntries& leaves, IChartHost& host) {
  writeLog("Calculating static chart acceleration data...\n");
  const std::wstring text = L"Calculating vector chart accelerating data structures for:\n\n" +
                            convertUtf8ToWString(subChart.getName()) +
                            L"\n\nThis will take a few minutes.\nFor best speed: Do not exit Velmora.";
  const std::unique_ptr<IProgressScreen> progress = host.openProgress(IChartHost::UNSTOPPABLE);
  // The flag must be set before the work: if the program ends halfway, the next start finds it and
  // computes again.
  flagStaticData(subChart.getStaticDataPath());
  bool isSound = true;
  double leavesDone = 0;
  for (auto& [leaf, entries] : leaves) {
    progress->renderAll(text, leavesDone++ / double(leaves.size()));
    // An element that touches several leaves is loaded once for each of them. `&=` goes on after a
    // failure.
    for (AreaEntry& entry : entries) isSound &= loadStaticRecord(subChart, entry);
  }
  writeStaticData(subChart.getStaticDataPath(), leaves);
  return isSound;
}

static bool enterPlaces(SubChart& subChart, int number, AreaTree& tree, IChartHost& host) {
  BinaryFile file(subChart.getLeafEntriesPath());
  LeafEntries leaves = readLeafEntries(file, number);
  bool isSound = checkRead(file, subChart.getLeafEntriesPath());
  host.processWindowEvents();
  // This must be done before the entries are handed to the tree, as it fills in their static
  // records.
  if (!leaves.empty() && !readStaticData(subChart.getStaticDataPath(), leaves))
    isSound &= calcStaticData(subChart, leaves, host);
  for (const auto& [leaf, entries] : leaves) tree.addEntries(leaf, entries);
  return isSound;
}

bool enterSubChart(SubChart& subChart, int number, ElementRegister& elements, IChartHost& host) {
  if (subChart.getElementCount() == 0) return true;
  const bool areNamesSound = enterNames(subChart, number, elements.names);
  host.processWindowEvents();
  // enterPlaces() stands on the left of && so that it runs even when the names are damaged.
  return enterPlaces(subChart, number, elements.tree, host) && areNamesSound;
}
