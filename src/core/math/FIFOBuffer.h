#pragma once

#include <cstddef>
#include <vector>

// The last few values of something: a new one takes the place of the oldest.
template <class T>
class FIFOBuffer {
 public:
  // Holds `size` times the initial value at first.
  FIFOBuffer(int size, const T& initialValue) : items(size, initialValue) {}

  void add(const T& value) {
    newest = (newest == 0 ? items.size() : newest) - 1;
    items[newest] = value;
  }
  // Age 0 is the newest value.
  const T& operator[](int age) const { return items[(newest + age) % items.size()]; }
  int getSize() const { return static_cast<int>(items.size()); }

 private:
  std::vector<T> items;
  std::size_t newest = 0;
};
