/*
 * Keeps callbacks under small numbers and calls them in the order of these numbers, which need not
 * be the order in which they were added.
 */
#include "app/ResizeCallbacks.h"

#include <utility>
#include <vector>

// After handles 0, 1 and 2, removing 1 and then 0 makes the next calls give 1, 0 and 3.
int ResizeCallbacks::add(std::function<void()> callback) {
  int handle;
  if (freeHandles.empty()) {
    handle = nextHandle++;
  } else {
    handle = freeHandles.front();
    freeHandles.pop_front();
  }
  callbacks[handle] = std::move(callback);
  return handle;
}

void ResizeCallbacks::remove(int handle) {
  // An unknown handle is ignored. Listing it as free twice would later give two callbacks the same
  // handle.
  if (callbacks.erase(handle)) freeHandles.push_back(handle);
}

void ResizeCallbacks::callAll() {
  // The handles are copied first because callbacks may change the map during the loop. A callback
  // added under a new handle waits for the next call.
  std::vector<int> handles;
  for (const auto& entry : callbacks) handles.push_back(entry.first);
  for (const int handle : handles) {
    const auto found = callbacks.find(handle);
    if (found == callbacks.end()) continue;                // an earlier callback removed it
    const std::function<void()> callback = found->second;  // a copy, since the callback may remove itself
    callback();
  }
}
