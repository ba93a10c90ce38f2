#pragma once

#include <map>
#include <memory>
#include <span>
#include <vector>

#include "chart/IArea.h"

class AreaLeaf;

// The grid over the earth, and which elements touch its leaves. Its shape is fixed, so a cell follows from
// its number: it is only made when it is first asked for, and then lives as long as the tree.
class AreaTree {
 public:
  static constexpr int cellCount = 431576;
  static constexpr int levelsAboveLeaves = 7;
  static bool isCell(int cell) { return cell >= 0 && cell < cellCount; }
  static bool isLeaf(int cell);

  AreaTree() : cells(cellCount) {}

  // Null for a number that isn't a cell's.
  const IArea* getArea(int cell) { return isCell(cell) ? &obtain(cell) : nullptr; }
  // The leaves, ascending, in which the element has a point, or through which its line runs. An outline
  // doesn't touch the cells that it only encloses.
  std::vector<int> findLeavesTouchedBy(const IChartElement& element);

  // Adds entries to a leaf for good: remove() doesn't take them out.
  void addEntries(int leaf, std::span<const AreaEntry> entries);
  // Enters an element in all leaves that it touches, and takes it out of them again.
  void insert(const IChartElement& element, int index);
  void remove(int index);

 private:
  IArea& obtain(int cell);
  AreaLeaf& obtainLeaf(int leaf);
  void collectLeavesAt(ChartPosition point, int cell, std::vector<int>& leaves);

  std::vector<std::unique_ptr<IArea>> cells;
  std::map<int, std::vector<int>> leavesOfInserted;  // by index
};
