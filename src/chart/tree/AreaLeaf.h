/*
 * Keeps the entries of one smallest cell in the order they were added.
 */
#pragma once

#include <vector>

#include "chart/IArea.h"

// A smallest cell: it lists the elements that touch it.
class AreaLeaf : public IArea {
 public:
  AreaLeaf(ChartPosition northWest, ChartPosition southEast, int parent)
      : IArea(northWest, southEast, parent) {}

  bool isLeaf() const override { return true; }
  std::span<const AreaEntry> getEntries() const override { return entries; }

  // The new entries must not lie in this leaf's own vector, which may move while it grows. Adding
  // doesn't look for duplicates.
  void add(std::span<const AreaEntry> more) { entries.insert(entries.end(), more.begin(), more.end()); }
  void remove(int index) {
    // Takes out all entries with this index. Spans from getEntries are invalid afterwards.
    std::erase_if(entries, [index](const AreaEntry& entry) { return entry.index == index; });
  }

 private:
  std::vector<AreaEntry> entries;
};
