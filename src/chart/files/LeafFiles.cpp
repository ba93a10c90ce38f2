/*
 * Reads and writes the two files of lists by leaf. Each starts with a version, and both go through
 * the same list reader, which yields a map in the order of the cells. The static file holds no
 * indices: its records belong to entries by leaf and position alone, so it is accepted only if its
 * lists match those of the leaves. A small ini file beside it, set before computing and reset
 * after writing, tells whether it is complete.
 */
#include "chart/files/LeafFiles.h"

#include <algorithm>

#include "chart/files/BinaryFile.h"
#include "chart/files/ChartIndex.h"
#include "chart/tree/AreaTree.h"
#include "core/Logger.h"
#include "core/files/ReplaceFile.h"
#include "core/ini/IniFile.h"

static constexpr std::int32_t staticDataVersion = 2;

// Both files consist of lists. Before the items of each list stand its cell and its length.
template <class Item>
static std::map<int, std::vector<Item>> readListsOfLeaves(BinaryFile& file) {
  std::map<int, std::vector<Item>> lists;
  while (file.hasMore()) {
    const auto cell = file.read<std::int32_t>();
    // From here on the count reads as 0, so the list is dropped and the loop ends.
    if (!AreaTree::isCell(cell)) file.markDamaged();
    std::vector<Item> items(file.readCount(sizeof(Item)));
    for (Item& item : items) item = file.read<Item>();
    // The items have been read by now, so skipping a cell that is no leaf leaves the file at the
    // next list.
    if (!file.isSound() || items.empty() || !AreaTree::isLeaf(cell)) continue;
    // The hint makes ascending cells quick to insert. A cell that occurs twice gets its items
    // appended to its first list.
    std::vector<Item>& list = lists.try_emplace(lists.end(), cell)->second;
    list.insert(list.end(), items.begin(), items.end());
  }
  return lists;
}

LeafEntries readLeafEntries(BinaryFile& file, int subChart) {
  if (file.read<std::uint8_t>() != leafEntriesVersion) file.markDamaged();
  LeafEntries leaves;
  for (const auto& [leaf, records] : readListsOfLeaves<std::int32_t>(file)) {
    std::vector<AreaEntry>& entries = leaves.try_emplace(leaves.end(), leaf)->second;
    for (const std::int32_t record : records) entries.push_back({chartIndex::make(subChart, record), {}});
  }
  return leaves;
}

static std::string getFlagPath(const std::string& path) { return path + ".dirty"; }

static bool saveFlag(const std::string& path, const std::string& value) {
  IniFile flag;
  flag.set("", "dirty", value);
  return flag.save(getFlagPath(path));
}

bool readStaticData(const std::string& path, LeafEntries& leaves) {
  if (IniFile(getFlagPath(path)).get("", "dirty") == "1") return false;
  BinaryFile file(path);
  if (!file.isOpen()) return false;
  if (file.read<std::int32_t>() != staticDataVersion) file.markDamaged();
  const auto lists = readListsOfLeaves<StaticRecord>(file);
  const auto isAlike = [](const auto& a, const auto& b) {
    return a.first == b.first && a.second.size() == b.second.size();
  };
  // Lengths are compared as well as cells: a leaf with 3 entries and 2 static records rejects the
  // whole file, before any entry is changed.
  if (!file.isSound() || !std::ranges::equal(lists, leaves, isAlike)) {
    writeLog("Damaged or outdated: " + path + "\n");
    return false;
  }
  // Both maps are sorted by cell and were found alike, so they can be walked in step.
  auto leaf = leaves.begin();
  for (const auto& [cell, records] : lists) {
    std::vector<AreaEntry>& entries = (leaf++)->second;
    for (std::size_t i = 0; i < records.size(); ++i) entries[i].record = records[i];
  }
  return true;
}

void flagStaticData(const std::string& path) { saveFlag(path, "1"); }

void writeStaticData(const std::string& path, const LeafEntries& leaves) {
  std::string bytes;
  appendBinary(bytes, staticDataVersion);
  for (const auto& [leaf, entries] : leaves) {
    appendBinary(bytes, std::int32_t(leaf));
    appendBinary(bytes, std::int32_t(entries.size()));
    for (const AreaEntry& entry : entries) appendBinary(bytes, entry.record);
  }
  // The flag is reset only once the file has been replaced. After a failure it stays at "1", and
  // readStaticData() refuses the file.
  if (!replaceFile(path, bytes) || !saveFlag(path, "0")) writeLog("Can't write " + path + "\n");
}
