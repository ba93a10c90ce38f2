#pragma once

#include <deque>
#include <functional>
#include <map>

// Who wants to know of an applied screen change. Callbacks may add and remove callbacks, themselves included.
class ResizeCallbacks {
 public:
  // A freed handle is given out again, the one that was freed first before others.
  int add(std::function<void()> callback);
  void remove(int handle);
  void callAll();

 private:
  std::map<int, std::function<void()>> callbacks;
  std::deque<int> freeHandles;
  int nextHandle = 0;
};
