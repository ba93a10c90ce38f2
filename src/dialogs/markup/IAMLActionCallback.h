#pragma once

#include <string>

// Is told when the pilot taps a link that doesn't only lead to a page.
class IAMLActionCallback {
 public:
  virtual ~IAMLActionCallback() = default;
  // The action as the page names it. The page may be left or removed from here.
  virtual void OnAction(const std::string& action) = 0;
};
