#pragma once

#include <cstdint>
#include <fstream>
#include <memory>
#include <string>
#include <vector>

#include "chart/files/ElementRecord.h"

class IniFile;

// One area of a vendor's chart: a descriptor, and a folder with the elements, their names and their leaves.
// Elements are read one at a time, when they are asked for.
class SubChart {
 public:
  static constexpr std::int32_t offsetsVersion = 2;

  // A folder that the descriptor names relatively lies in the chart root.
  SubChart(const IniFile& descriptor, const std::string& chartRoot);

  const std::string& getVendorName() const { return vendor; }
  const std::string& getName() const { return name; }
  const std::string& getLocation() const { return location; }
  int getVersion() const { return version; }
  std::string getNamesPath() const { return location + "/Names.dat"; }
  std::string getLeafEntriesPath() const { return location + "/AreaLeafes.dat"; }
  std::string getStaticDataPath() const { return location + "/AreaLeafesAcc.dat"; }

  // Whether the file of offsets has another format or is damaged. The sub-chart has no elements then.
  bool isFormatUpdateRequired() const { return needsUpdate; }
  int getElementCount() const { return bounds.empty() ? 0 : int(bounds.size() - 1); }
  // Null for a record that the sub-chart doesn't have, and for a damaged one, which is logged.
  std::unique_ptr<IChartElement> loadChartElement(int record);
  std::string getElementsPath() const { return location + "/Elements.dat"; }
  // Only for a record that the sub-chart has.
  RecordPlace getPlace(int record) const { return {bounds[record], bounds[record + 1]}; }
  // Must be called after the file of elements may have been replaced.
  void reopenElements();

 private:
  void readOffsets();

  std::string vendor, name, location;
  int version;
  bool needsUpdate = false;
  std::vector<std::uint32_t> bounds;  // where each record begins, and where the last one ends
  std::ifstream elements;
};
