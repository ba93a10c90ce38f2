#include "planning/search/RecentElements.h"

#include <algorithm>
#include <bit>
#include <cstdint>
#include <fstream>

#include "core/files/ReplaceFile.h"

// The file holds exactly these entries, and nothing else.
static constexpr int entryCount = 15;
static constexpr std::int32_t emptyEntry = -9999999;
static_assert(std::endian::native == std::endian::little && sizeof(int) == sizeof(std::int32_t));

std::vector<int> RecentElements::list() const {
  std::ifstream file(path, std::ios::binary);
  std::vector<int> indices;
  std::int32_t entry;
  for (int i = 0; i < entryCount && file.read(reinterpret_cast<char*>(&entry), sizeof entry); ++i)
    if (entry != emptyEntry && !std::ranges::count(indices, entry)) indices.push_back(entry);
  return indices;
}

void RecentElements::add(int index) const {
  std::vector<int> entries = list();
  std::erase(entries, index);
  entries.insert(entries.begin(), index);
  entries.resize(entryCount, emptyEntry);
  replaceFile(path, std::string(reinterpret_cast<const char*>(entries.data()), entryCount * sizeof(int)));
}
