#pragma once

#include <string>

// Is told when the pilot taps a link that has an action.
class IAMLActionCallback {
 public:
  virtual ~IAMLActionCallback() = default;
  // `action` is the name that the page gives the action. This function may open another page, or remove this
  // one.
  virtual void OnAction(const std::string& action) = 0;
};
