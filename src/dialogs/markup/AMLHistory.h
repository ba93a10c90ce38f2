#pragma once

#include <string>
#include <vector>

// The pages that the pilot has opened, for going back and forward.
class AMLHistory {
 public:
  void open(const std::string& path);
  // Both give the page that becomes the current one; null when there is none in that direction.
  const std::string* goBack() { return go(before, after); }
  const std::string* goForward() { return go(after, before); }

 private:
  using Pages = std::vector<std::string>;

  const std::string* go(Pages& from, Pages& to);
  void leaveCurrent(Pages& to);

  Pages before, after;  // the last is the nearest to the current page
  std::string current;
};
