/*
 * Keeps the current path between two stacks: a step takes the nearest path from one and puts the
 * page left on the other.
 */
#include "dialogs/markup/AMLHistory.h"

#include <utility>

void AMLHistory::open(const std::string& path) {
  leaveCurrent(before);
  after.clear();
  current = path;
}

const std::string* AMLHistory::go(Pages& from, Pages& to) {
  if (from.empty()) return nullptr;
  leaveCurrent(to);
  current = std::move(from.back());
  from.pop_back();
  return &current;
}

// Moving empties `current` of its value, so both callers assign it right afterwards.
void AMLHistory::leaveCurrent(Pages& to) {
  if (!current.empty()) to.push_back(std::move(current));
}
