#pragma once

#include <cstddef>
#include <list>
#include <map>
#include <memory>
#include <utility>

// Owns up to `capacity` entries, and drops the one first that was used longest ago. A pointer to a value is
// valid until its entry is dropped.
template <class Key, class Value>
class LRUCache {
 public:
  explicit LRUCache(std::size_t capacity) : capacity(capacity) {}

  // The value of the key's entry, which now is the one used last. Null when the key has no entry; that counts
  // as a miss.
  Value* get(const Key& key) {
    const auto place = places.find(key);
    if (place == places.end()) {
      ++missCount;
      return nullptr;
    }
    entries.splice(entries.end(), entries, place->second);
    return place->second->second.get();
  }
  // Counts neither as a use of the entry nor as a miss.
  bool contains(const Key& key) const { return places.contains(key); }

  // Inserts or replaces the entry as the one used last, and gives its value.
  Value* addElement(const Key& key, std::unique_ptr<Value> value) {
    erase(key);
    places.emplace(key, entries.emplace(entries.end(), key, std::move(value)));
    dropSurplus();
    return entries.empty() ? nullptr : entries.back().second.get();
  }
  void erase(const Key& key) {
    const auto place = places.find(key);
    if (place == places.end()) return;
    entries.erase(place->second);
    places.erase(place);
  }
  void clear() {
    places.clear();
    entries.clear();
  }
  void setCapacity(std::size_t most) {
    capacity = most;
    dropSurplus();
  }

  std::size_t getCapacity() const { return capacity; }
  std::size_t size() const { return entries.size(); }
  std::size_t getMissCount() const { return missCount; }
  // Pairs of key and value, beginning with the one used longest ago. Going through them doesn't count as
  // using them.
  auto begin() const { return entries.begin(); }
  auto end() const { return entries.end(); }

 private:
  using Entries = std::list<std::pair<Key, std::unique_ptr<Value>>>;

  void dropSurplus() {
    for (; entries.size() > capacity; entries.pop_front()) places.erase(entries.front().first);
  }

  Entries entries;
  std::map<Key, typename Entries::iterator> places;
  std::size_t capacity;
  std::size_t missCount = 0;
};
