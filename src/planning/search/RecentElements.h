#pragma once

#include <string>
#include <vector>

// The indices of the 15 chart elements that the pilot has chosen last, newest first. They are kept only in
// the file, so that all search boxes share them.
class RecentElements {
 public:
  explicit RecentElements(std::string path) : path(std::move(path)) {}

  // Each index once. From a damaged file as many as can be read.
  std::vector<int> list() const;
  // Puts the index first, also when it is in the list already. An index that can't be stored is forgotten.
  void add(int index) const;

 private:
  std::string path;
};
