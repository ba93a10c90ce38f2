/*
 * Checks which entries a cache of limited capacity drops and how it counts failed lookups.
 */
#include <gtest/gtest.h>

#include "core/LRUCache.h"

namespace {

using Cache = LRUCache<char, int>;

std::string keysOf(const Cache& cache) {
  std::string keys;
  for (const auto& [key, value] : cache) keys += key;
  return keys;
}

TEST(LRUCache, DropsWhatWasUsedLongestAgo) {
  Cache cache(3);
  for (const char key : {'a', 'b', 'c'}) cache.addElement(key, std::make_unique<int>(key));
  EXPECT_EQ(*cache.get('a'), 'a');
  EXPECT_TRUE(cache.contains('b'));
  cache.addElement('d', std::make_unique<int>(4));
  // Iteration runs from the oldest use to the latest. get('a') moved a behind c, while
  // contains('b') didn't count as a use, so d pushed b out.
  EXPECT_EQ(keysOf(cache), "cad");
  cache.addElement('c', std::make_unique<int>(5));
  cache.setCapacity(2);
  EXPECT_EQ(keysOf(cache), "dc");
  EXPECT_EQ(*cache.get('c'), 5);
}

TEST(LRUCache, CountsEachMiss) {
  Cache cache(2);
  cache.addElement('a', std::make_unique<int>(1));
  EXPECT_TRUE(cache.get('a'));
  EXPECT_EQ(cache.getMissCount(), 0u);
  cache.clear();
  EXPECT_FALSE(cache.get('a'));
  EXPECT_EQ(cache.getMissCount(), 1u);
}

}  // namespace
