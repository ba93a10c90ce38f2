/*
 * Holds an inner cell's children as cell numbers and not as objects, so a node can exist before
 * its children have been created.
 */
#pragma once

#include <utility>
#include <vector>

#include "chart/IArea.h"

// A cell that is divided into smaller ones.
class AreaNode : public IArea {
 public:
  AreaNode(ChartPosition northWest, ChartPosition southEast, int parent, std::vector<int> children)
      : IArea(northWest, southEast, parent), children(std::move(children)) {}

  bool isLeaf() const override { return false; }
  std::span<const int> getChildren() const override { return children; }

 private:
  std::vector<int> children;
};
