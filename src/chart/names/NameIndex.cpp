#include "chart/names/NameIndex.h"

#include <climits>

#include "chart/files/BinaryFile.h"
#include "chart/names/PlainSpellings.h"

void NameIndex::insert(const std::string& name, int value) {
  valuesByName[name].push_back(value);
  enterPlainSpellings(name);
}

void NameIndex::enterPlainSpellings(const std::string& name) {
  for (const std::string& spelling : listPlainSpellings(name))
    if (spelling != name) plainSpellings.emplace(spelling, name);
}

void NameIndex::removeElement(int value) {
  for (auto entry = valuesByName.begin(); entry != valuesByName.end();) {
    std::erase(entry->second, value);
    entry = entry->second.empty() ? valuesByName.erase(entry) : std::next(entry);
  }
}

void NameIndex::mergeLoad(BinaryFile& file, const std::function<int(int)>& correct) {
  std::string name;
  mergeNode(file, correct, name);
}

// The file holds a node as its children, each after its letter, then the number of all values at and below
// the node, then the node's own values.
void NameIndex::mergeNode(BinaryFile& file, const std::function<int(int)>& correct, std::string& name) {
  constexpr std::size_t leastChildSize = 1 + 3 * sizeof(std::int32_t);
  if (name.size() > longestName) file.markDamaged();
  for (std::size_t children = file.readCount(leastChildSize); children > 0 && file.isSound(); --children) {
    name.push_back(file.read<char>());
    mergeNode(file, correct, name);
    name.pop_back();
  }
  file.read<std::int32_t>();
  std::size_t count = file.readCount(sizeof(std::int32_t));
  if (count == 0) return;
  std::vector<int>& values = valuesByName.try_emplace(valuesByName.end(), name)->second;
  for (; count > 0; --count) values.push_back(correct(file.read<std::int32_t>()));
  enterPlainSpellings(name);
}

std::vector<int> NameIndex::getMatching(const std::string& prefix, int limit) const {
  std::vector<int> values;
  const auto first = valuesByName.lower_bound(prefix);
  for (auto entry = first; entry != valuesByName.end() && entry->first.starts_with(prefix); ++entry) {
    if (std::ssize(values) + std::ssize(entry->second) > limit)
      return first->first == prefix ? first->second : std::vector<int>();
    values.insert(values.end(), entry->second.begin(), entry->second.end());
  }
  return values;
}

bool NameIndex::hasMoreThan(int limit, const std::string& prefix) const {
  std::ptrdiff_t count = 0;
  for (auto entry = valuesByName.lower_bound(prefix);
       count <= limit && entry != valuesByName.end() && entry->first.starts_with(prefix); ++entry)
    count += std::ssize(entry->second);
  return count > limit;
}

std::vector<int> NameIndex::getMatchingPlainly(const std::string& prefix, int limit) const {
  if (hasMoreThan(limit, prefix)) limit = 0;  // leaves the exact spellings
  std::vector<int> values;
  for (const std::string& spelling : listPlainSpellings(prefix)) {
    const std::vector<int> matching = getMatchingSpelling(spelling, limit);
    values.insert(values.end(), matching.begin(), matching.end());
  }
  return values;
}

std::vector<int> NameIndex::getMatchingSpelling(const std::string& prefix, int limit) const {
  std::vector<int> values, exact;
  for (auto entry = plainSpellings.lower_bound({prefix, ""});
       entry != plainSpellings.end() && entry->first.starts_with(prefix); ++entry) {
    const auto& [spelling, name] = *entry;
    if (name.starts_with(prefix)) continue;
    const auto found = valuesByName.find(name);
    if (found == valuesByName.end()) continue;
    values.insert(values.end(), found->second.begin(), found->second.end());
    if (spelling == prefix)
      exact = values;
    else if (std::ssize(values) > limit)
      return exact;
  }
  return values;
}

std::vector<int> NameIndex::getAllElements() const { return getMatching("", INT_MAX); }

std::vector<std::string> NameIndex::createIdentifierList(const std::string& prefix) const {
  std::vector<std::string> names;
  for (const auto& [name, values] : valuesByName) names.push_back(prefix + name);
  return names;
}
