#include "gui/text/TextCache.h"

TextCache::LaidOutText& TextCache::get(const Key& key, const std::function<void(LaidOutText&)>& layOut) {
  if (const auto found = recent.find(key); found != recent.end()) return found->second;

  // This is more than a screen shows, and takes at most some 3 MB.
  constexpr size_t mostCharacters = 20'000;
  if (recentCharacters > mostCharacters) {
    older = std::move(recent);
    recent.clear();
    recentCharacters = 0;
  }
  recentCharacters += key.text.size() + 1;
  if (auto known = older.extract(key)) return recent.insert(std::move(known)).position->second;
  LaidOutText& text = recent[key];
  layOut(text);
  return text;
}
