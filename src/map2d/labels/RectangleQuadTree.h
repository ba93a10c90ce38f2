#pragma once

#include <cstddef>
#include <vector>

#include "engine/Engine.h"

// Finds the rectangles that overlap another without looking at all. They are sorted into quarters by their
// middles, and each quarter knows how far its own reach: so it needs no bounds, and none gets stuck at the
// root.
class RectangleQuadTree {
 public:
  using Box = irr::core::rect<double>;

  explicit RectangleQuadTree(const std::vector<Box>& boxes);

  // With all boxes but that at the place `own`. Where one span holds the other it counts on to the end of the
  // one that begins first, which is more than the true area: so a small box feels the way out of a large one.
  double calcOverlappingArea(std::size_t own, const Box& query) const { return measure(0, own, query); }

 private:
  struct Entry {
    Box box;
    std::size_t place;
  };
  struct Node {
    Box bounds;
    std::size_t begin, end;      // in the entries
    std::size_t firstChild = 0;  // of four; 0 in a leaf
  };

  Node makeNode(std::size_t begin, std::size_t end) const;
  void split(std::size_t node, int depth);
  double measure(std::size_t node, std::size_t own, const Box& query) const;

  std::vector<Entry> entries;
  std::vector<Node> nodes;
};
