/*
 * Keeps a list of taken areas for texts, and a second one of areas that lines must avoid too.
 * keepClear fills both and reserve only the first, so a line may cross an area that is merely
 * reserved. Placing a text keeps its area clear, so interrupt cuts only for texts placed before it
 * is called.
 */
#include "map3d/pfd/FreeRoom.h"

#include <algorithm>
#include <utility>

using irr::core::recti;

namespace {

// The start and end of a part of a line, in shares of the line's length.
using Span = std::pair<float, float>;

bool isEmpty(const Span& part) { return part.first >= part.second; }

// The part of a line that lies between `low` and `high` along one axis.
Span findPartBetween(float start, float end, int low, int high) {
  // A line at right angles to the axis would divide by zero. It lies between the limits wholly or
  // not at all, and (1, 0) stands for an empty part.
  if (start == end) return low <= start && start <= high ? Span(0, 1) : Span(1, 0);
  const float first = (low - start) / (end - start), second = (high - start) / (end - start);
  return {std::min(first, second), std::max(first, second)};
}

Span findPartInside(const FreeRoom::Line& line, const recti& area) {
  const Span x = findPartBetween(line.start.X, line.end.X, area.UpperLeftCorner.X, area.LowerRightCorner.X);
  const Span y = findPartBetween(line.start.Y, line.end.Y, area.UpperLeftCorner.Y, area.LowerRightCorner.Y);
  // The part inside both ranges and the line's own ends: 0.2 to 0.5 along X and 0 to 1 along Y
  // give 0.2 to 0.5.
  return {std::max({x.first, y.first, 0.0f}), std::min({x.second, y.second, 1.0f})};
}

}  // namespace

void FreeRoom::keepClear(const recti& area) {
  reserve(area);
  clear.push_back(area);
}

bool FreeRoom::isFree(const recti& area) const {
  return panel.isPointInside(area.UpperLeftCorner) && panel.isPointInside(area.LowerRightCorner) &&
         std::ranges::none_of(taken, [&](const recti& other) { return other.isRectCollided(area); });
}

bool FreeRoom::isClear(const Line& line) const {
  return std::ranges::all_of(clear, [&](const recti& area) { return isEmpty(findPartInside(line, area)); });
}

std::optional<recti> FreeRoom::placeText(std::initializer_list<recti> choices) {
  const recti* chosen = std::ranges::find_if(choices, [this](const recti& area) { return isFree(area); });
  if (chosen == choices.end()) return std::nullopt;
  keepClear(*chosen);
  return *chosen;
}

std::vector<FreeRoom::Line> FreeRoom::interrupt(const Line& line) const {
  constexpr float shortestPixels = 6;  // a shorter piece beside a number could be read as a minus sign
  // The empty gap at the line's end makes the loop below also emit the last piece.
  std::vector<Span> gaps{{1, 1}};
  for (const recti& area : clear)
    if (const Span gap = findPartInside(line, area); !isEmpty(gap)) gaps.push_back(gap);
  std::ranges::sort(gaps);

  std::vector<Line> pieces;
  float reached = 0;
  for (const auto& [from, to] : gaps) {
    if ((from - reached) * line.getLength() >= shortestPixels)
      pieces.emplace_back(line.start + line.getVector() * reached, line.start + line.getVector() * from);
    // Gaps may overlap, so the furthest end counts: on 100 pixels, gaps of 0.2 to 0.5 and 0.4 to
    // 0.6 leave 0 to 20 and 60 to 100.
    reached = std::max(reached, to);
  }
  return pieces;
}
