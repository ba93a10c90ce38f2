/*
 * Groups the sub-charts under a folder by vendor and serves the elements of the current one by
 * index. An index holds the sub-chart's number and the record, and is the key of both the cache
 * and the unread elements. getElement() loads on demand and notes failures; readMissing() reopens
 * files once such elements can be read again, and the next getElement() loads them.
 */
#include "chart/files/VendorCharts.h"

#include <set>

#include "chart/IChartHost.h"
#include "chart/ShrinkCache.h"
#include "chart/files/ChartIndex.h"
#include "chart/files/EnterSubChart.h"
#include "chart/files/ListFolder.h"
#include "core/Logger.h"
#include "core/ini/IniFile.h"

VendorCharts::VendorCharts(const std::string& chartRoot, std::size_t cacheSize, IChartHost& host)
    : host(host), firstCacheSize(cacheSize), cache(cacheSize) {
  for (const std::string& path : listFolder(chartRoot, ".sci")) {
    const IniFile descriptor(path);
    if (!descriptor.isAvailable("", "Location")) {
      writeLog("Names no folder: " + path + "\n");
      hasUnusable = true;
      continue;
    }
    std::vector<SubChart>& list = byVendor[descriptor.get("", "Vendor")];
    // The number must fit into the 8 bits above the record: 255 << 23 is still a positive int,
    // while 256 << 23 is not.
    if (list.size() < chartIndex::mostSubCharts)
      hasUnusable |= list.emplace_back(descriptor, chartRoot).isFormatUpdateRequired();
    else
      writeLog("The vendor has too many sub-charts. Left out: " + path + "\n");
    host.processWindowEvents();
  }
}

std::vector<std::string> VendorCharts::getVendorNames() const {
  std::vector<std::string> names;
  for (const auto& [name, list] : byVendor) names.push_back(name);
  return names;
}

bool VendorCharts::makeCurrent(const std::string& vendor, ElementRegister& elements) {
  // The same index means another element for another vendor, so nothing may be kept under the old
  // ones.
  cache.clear();
  unread.clear();
  current = vendor;
  subCharts = byVendor[vendor];
  bool isSound = true;
  for (int number = 0; number < int(subCharts.size()); ++number)
    isSound &= enterSubChart(subCharts[number], number, elements, host);
  return isSound;
}

int VendorCharts::getElementCount() const {
  int count = 0;
  for (const SubChart& subChart : subCharts) count += subChart.getElementCount();
  return count;
}

const IChartElement* VendorCharts::getElement(int index) {
  const int number = chartIndex::getSubChart(index), record = chartIndex::getRecord(index);
  // The order matters: the number is checked before it is used as a subscript.
  if (index < 0 || number >= int(subCharts.size()) || record >= subCharts[number].getElementCount())
    return nullptr;
  // Without this, a failed element would be read from the disk again at each call.
  if (unread.contains(index)) return nullptr;
  if (const IChartElement* cached = cache.get(index)) return cached;
  SubChart& subChart = subCharts[number];
  if (auto element = subChart.loadChartElement(record)) return cache.addElement(index, std::move(element));
  unread.add(index, subChart.getElementsPath(), subChart.getPlace(record));
  return nullptr;
}

bool VendorCharts::readMissing(std::uint64_t nowMilliseconds) {
  const std::vector<int> readable = unread.update(nowMilliseconds);
  // A set, so that a sub-chart with many such elements is reopened only once.
  std::set<int> numbers;
  for (const int index : readable) numbers.insert(chartIndex::getSubChart(index));
  // The sub-chart's own stream may still belong to the file as it was before it went missing.
  for (const int number : numbers) subCharts[number].reopenElements();
  return !readable.empty();
}

void VendorCharts::freeMemory() { shrinkCache(cache, firstCacheSize); }
