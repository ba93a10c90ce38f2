#pragma once

#include <cstddef>
#include <list>
#include <map>
#include <memory>
#include <utility>

// Owns at most so many values, and drops first what was used longest ago. An entry may hold no value: so the
// owner remembers that there is none to be had. A pointer to a value holds until its entry is dropped.
template <class Key, class Value>
class LRUCache {
 public:
  explicit LRUCache(std::size_t capacity) : capacity(capacity) {}

  // The entry, which now is the one used last; null without one, which counts as a miss.
  const std::unique_ptr<Value>* find(const Key& key) {
    const auto place = places.find(key);
    if (place == places.end()) {
      ++missCount;
      return nullptr;
    }
    entries.splice(entries.end(), entries, place->second);
    return &place->second->second;
  }
  // For callers to whom an entry without a value is as good as none.
  Value* get(const Key& key) {
    const auto* entry = find(key);
    return entry ? entry->get() : nullptr;
  }
  // Neither a use nor a miss.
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
  // Pairs of key and value, from the one used longest ago. Walking them is no use.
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
