#pragma once

#include <deque>
#include <functional>
#include <map>

// The functions to call after a change of the screen's size. They may add and remove callbacks, themselves
// included.
class ResizeCallbacks {
 public:
  // Gives a handle for `remove`. Freed handles are used again, the one that was freed first before others.
  int add(std::function<void()> callback);
  void remove(int handle);
  void callAll();

 private:
  std::map<int, std::function<void()>> callbacks;
  std::deque<int> freeHandles;
  int nextHandle = 0;
};
