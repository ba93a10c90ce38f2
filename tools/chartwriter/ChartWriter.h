#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "chart/tree/AreaTree.h"

// Writes the files of one sub-chart, as the program reads them. The same elements always give the same bytes.
class ChartWriter {
 public:
  // Gives the number of the element's record. They are counted from 0.
  int add(const IChartElement& element);
  // Writes <area>.sci and the folder <area> into the chart root, and removes the summary that the program may
  // have made of earlier files. Throws if it can't write.
  void write(const std::string& chartRoot, const std::string& vendor, const std::string& area) const;

 private:
  using Records = std::vector<std::int32_t>;
  using Names = std::map<std::string, Records>;

  std::string getOffsetsFile() const;
  std::string getLeavesFile() const;
  std::int32_t appendNameNode(std::string& file, const std::string& prefix,
                              Names::const_iterator& next) const;

  AreaTree tree;
  std::string elements;
  std::vector<std::uint32_t> offsets;
  Names recordsByName;
  std::map<int, Records> recordsByLeaf;
};
