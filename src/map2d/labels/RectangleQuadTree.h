#pragma once

#include <cstddef>
#include <vector>

#include "engine/Engine.h"

// Measures how much a box overlaps others without looking at all of them. Boxes are sorted into quarters by
// their middles, and each quarter keeps the bounds of its own boxes. So the tree needs no outer bounds, and
// large boxes don't stay at its root.
class RectangleQuadTree {
 public:
  using Box = irr::core::rect<double>;

  explicit RectangleQuadTree(const std::vector<Box>& boxes);

  // The area of `query` that overlaps all boxes but the one with the index `own`. When one box spans the
  // whole width or height of the other, the overlap counts up to the end of the box that begins first. That
  // is more than the true area, and shows a small box the shortest way out of a large one.
  double calcOverlappingArea(std::size_t own, const Box& query) const { return measure(0, own, query); }

 private:
  struct Entry {
    Box box;
    std::size_t place;
  };
  struct Node {
    Box bounds;
    std::size_t begin, end;      // positions in `entries`
    std::size_t firstChild = 0;  // the first of four children in `nodes`; 0 in a leaf
  };

  Node makeNode(std::size_t begin, std::size_t end) const;
  void split(std::size_t node, int depth);
  double measure(std::size_t node, std::size_t own, const Box& query) const;

  std::vector<Entry> entries;
  std::vector<Node> nodes;
};
