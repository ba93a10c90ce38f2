#pragma once

#include <string>
#include <vector>

// The pages that the pilot has opened, for his way back and forth.
class AMLHistory {
 public:
  void open(const std::string& path);
  // The page that is the current one then; null when there is none in that direction.
  const std::string* goBack() { return go(before, after); }
  const std::string* goForward() { return go(after, before); }

 private:
  using Pages = std::vector<std::string>;

  const std::string* go(Pages& from, Pages& to);
  void leaveCurrent(Pages& to);

  Pages before, after;  // the nearest is the last
  std::string current;
};
