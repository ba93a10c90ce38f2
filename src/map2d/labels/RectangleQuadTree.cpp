/*
 * The constructor copies the boxes into one array and reorders it in place, so that each node is
 * just a range of that array with the bounds of its boxes. A query then descends only into
 * quarters whose bounds it meets and adds up the overlaps in the leaves. Each entry carries its
 * original index, because the reordering loses it and queries must leave out their own box.
 */
#include "map2d/labels/RectangleQuadTree.h"

#include <algorithm>

static constexpr std::size_t leafSize = 8, quarters = 4;
static constexpr int greatestDepth = 12;  // boxes with the same middle can't be separated

// For a query from 0 to 10 and another span from 4 to 30 this gives 6. For a query from 12 to 16
// inside 10 to 50 it gives 38, the way out at the far end. Gaps must become 0, or the product of
// two negative spans would count as an overlap.
static double overlapOfSpans(double queryLow, double queryHigh, double otherLow, double otherHigh) {
  return std::max(0., queryLow < otherLow ? queryHigh - otherLow : otherHigh - queryLow);
}

static double overlapOf(const RectangleQuadTree::Box& query, const RectangleQuadTree::Box& other) {
  return overlapOfSpans(query.UpperLeftCorner.X, query.LowerRightCorner.X, other.UpperLeftCorner.X,
                        other.LowerRightCorner.X) *
         overlapOfSpans(query.UpperLeftCorner.Y, query.LowerRightCorner.Y, other.UpperLeftCorner.Y,
                        other.LowerRightCorner.Y);
}

RectangleQuadTree::RectangleQuadTree(const std::vector<Box>& boxes) {
  entries.reserve(boxes.size());
  for (const Box& box : boxes) entries.push_back({box, entries.size()});
  nodes.push_back(makeNode(0, entries.size()));
  split(0, 0);
}

RectangleQuadTree::Node RectangleQuadTree::makeNode(std::size_t begin, std::size_t end) const {
  // Bounds grow from the first box. Growing them from an empty one would stretch them to the point
  // 0, 0.
  Node node{begin < end ? entries[begin].box : Box(), begin, end};
  for (std::size_t i = begin; i < end; ++i) {
    node.bounds.addInternalPoint(entries[i].box.UpperLeftCorner);
    node.bounds.addInternalPoint(entries[i].box.LowerRightCorner);
  }
  return node;
}

void RectangleQuadTree::split(std::size_t place, int depth) {
  const Node node = nodes[place];
  if (node.end - node.begin <= leafSize || depth == greatestDepth) return;
  const auto part = [&](std::size_t begin, std::size_t end, auto axis) {
    const auto isBefore = [&](const Entry& entry) {
      return entry.box.getCenter().*axis < node.bounds.getCenter().*axis;
    };
    return std::size_t(std::partition(entries.begin() + begin, entries.begin() + end, isBefore) -
                       entries.begin());
  };
  using Point = irr::core::vector2d<double>;
  const std::size_t right = part(node.begin, node.end, &Point::X);
  // Splits by X first, then each half by Y. Ten entries with six on the left, two of these and
  // three of the others in the upper half, give the limits 0, 2, 6, 9, 10.
  const std::size_t limits[] = {node.begin, part(node.begin, right, &Point::Y), right,
                                part(right, node.end, &Point::Y), node.end};

  const std::size_t first = nodes[place].firstChild = nodes.size();
  // All four children are stored before any of them is split. Otherwise grandchildren would come
  // between them, and `firstChild` alone couldn't find all four.
  for (std::size_t i = 0; i < quarters; ++i) nodes.push_back(makeNode(limits[i], limits[i + 1]));
  for (std::size_t i = 0; i < quarters; ++i) split(first + i, depth + 1);
}

double RectangleQuadTree::measure(std::size_t place, std::size_t own, const Box& query) const {
  const Node& node = nodes[place];
  double sum = 0;
  // The root has index 0 and is nobody's child, so 0 can mark a leaf.
  if (node.firstChild) {
    for (std::size_t child = node.firstChild; child < node.firstChild + quarters; ++child)
      if (nodes[child].bounds.isRectCollided(query)) sum += measure(child, own, query);
  } else {
    for (std::size_t i = node.begin; i < node.end; ++i)
      if (entries[i].place != own) sum += overlapOf(query, entries[i].box);
  }
  return sum;
}
