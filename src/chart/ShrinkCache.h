#pragma once

#include <algorithm>
#include <cstddef>

// Empties a cache and takes a tenth of its capacity, but leaves it four tenths of what it had at first.
template <class Cache>
void shrinkCache(Cache& cache, std::size_t firstCapacity) {
  cache.clear();
  cache.setCapacity(std::max(cache.getCapacity() * 9 / 10, firstCapacity * 4 / 10));
}
