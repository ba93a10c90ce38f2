#pragma once

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "chart/elements/IChartElement.h"
#include "chart/files/SubChart.h"
#include "chart/files/UnreadElements.h"
#include "core/LRUCache.h"

class IChartHost;
struct ElementRegister;

// The sub-charts of all vendors in the chart root, and the elements of the current vendor.
class VendorCharts {
 public:
  // No vendor is current yet.
  VendorCharts(const std::string& chartRoot, std::size_t cacheSize, IChartHost& host);

  // In ascending order.
  std::vector<std::string> getVendorNames() const;
  // Whether a sub-chart of any vendor can't be used at all.
  bool isFormatUpdateRequired() const { return hasUnusable; }

  const std::optional<std::string>& getCurrentVendor() const { return current; }
  // Makes this the current vendor, and enters its elements into the register; there may be none. False when
  // there was damage.
  bool makeCurrent(const std::string& vendor, ElementRegister& elements);
  int getElementCount() const;
  const IChartElement* getElement(int index);
  // Whether elements that were asked for couldn't be read, and still can't.
  bool isIncomplete() const { return !unread.isEmpty(); }
  // Call this once a frame. True when such elements can be read again.
  bool readMissing(std::uint64_t nowMilliseconds);

  void clearCache() { cache.clear(); }
  void freeMemory();
  int getCacheMissCount() const { return int(cache.getMissCount()); }

 private:
  IChartHost& host;
  std::map<std::string, std::vector<SubChart>> byVendor;
  bool hasUnusable = false;
  std::optional<std::string> current;
  std::span<SubChart> subCharts;  // the current vendor's
  std::size_t firstCacheSize;
  LRUCache<int, IChartElement> cache;
  UnreadElements unread;
};
