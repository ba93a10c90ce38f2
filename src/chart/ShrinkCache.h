#pragma once

#include <algorithm>
#include <cstddef>

// Empties a cache and lowers its capacity by a tenth, but never below four tenths of `firstCapacity`.
template <class Cache>
void shrinkCache(Cache& cache, std::size_t firstCapacity) {
  cache.clear();
  cache.setCapacity(std::max(cache.getCapacity() * 9 / 10, firstCapacity * 4 / 10));
}
