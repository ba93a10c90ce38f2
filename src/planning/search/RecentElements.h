#pragma once

#include <string>
#include <vector>

// The indices of the 15 chart elements that the pilot has chosen last, newest first. They live in their file
// alone, so that all search boxes share them.
class RecentElements {
 public:
  explicit RecentElements(std::string path) : path(std::move(path)) {}

  // Each once. Of a damaged file what can be read.
  std::vector<int> list() const;
  // One that is there already moves to the front. What can't be stored is forgotten.
  void add(int index) const;

 private:
  std::string path;
};
